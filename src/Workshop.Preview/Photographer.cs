namespace Workshop.Preview;

internal static class Photographer
{
    private static readonly string Baked = Content.DefaultFolder();

    public static void Model(string name, string file, Shot shot)
    {
        using var studio = new Studio(shot.IsFull);
        studio.Take(Find(name), shot).Save(file);
    }

    public static void Sheet(string file)
    {
        using var sheet = new Sheet(Baked);
        sheet.Save(file);
    }

    private static string Find(string name)
    {
        var file = File.Exists(name) ? name : Path.Combine(Baked, name + ".glb");
        return File.Exists(file) ? file : throw new FileNotFoundException($"There is no model {name}; bake first");
    }
}
