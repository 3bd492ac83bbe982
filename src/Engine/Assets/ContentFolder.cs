namespace Engine;

/// <summary>Finds the folder of baked assets: next to the program, or at the root of the source tree it was built in.</summary>
public static class ContentFolder
{
    public static string Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            var baked = Path.Combine(folder.FullName, "baked");
            if (Directory.Exists(baked))
                return baked;
        }
        return Path.Combine(AppContext.BaseDirectory, "baked");
    }
}
