namespace Workshop.Preview;

/// <summary>The whole game, some seconds after something was done to the pet. "pull" drags a cheek, "debug" shows the panel.</summary>
internal static class HomePhoto
{
    public static void Save(string file, double seconds, string[] deeds)
    {
        using var home = new HomeStudio(deeds.Contains("debug"));
        home.Do(deeds.Except(["pull", "debug"]));
        home.Run(seconds);
        if (deeds.Contains("pull"))
            home.Pull();
        home.Host.TakePhoto().Save(file);
    }
}
