namespace Engine.Tests;

public sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("nubbix-test-").FullName;

    public string this[string name] => System.IO.Path.Combine(Path, name);

    /// <summary>Copies the files into a new subfolder, as a game that was killed right now would leave them.</summary>
    public string Copy(string name)
    {
        var copy = Directory.CreateDirectory(this[name]).FullName;
        foreach (var file in Directory.GetFiles(Path).Where(file => System.IO.Path.GetFileName(file) != "lock"))
        {
            try
            {
                File.Copy(file, System.IO.Path.Combine(copy, System.IO.Path.GetFileName(file)));
            }
            catch (FileNotFoundException)
            {
                // the game's writer has just renamed it
            }
        }
        return copy;
    }

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
