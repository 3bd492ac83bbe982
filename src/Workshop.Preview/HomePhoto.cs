namespace Workshop.Preview;

/// <summary>
/// Takes a screenshot of the game some seconds after running setup commands (see HomeStudio.Do). It also accepts "pull", which drags the pet's cheek, and "debug",
/// which shows the debug panel.
/// </summary>
internal static class HomePhoto
{
    public static void Save(string file, double seconds, string[] commands)
    {
        using var home = new HomeStudio(commands.Contains("debug"));
        home.Do(commands.Except(["pull", "debug"]));
        home.Run(seconds);
        if (commands.Contains("pull"))
            home.Pull();
        home.Host.TakePhoto().Save(file);
    }
}
