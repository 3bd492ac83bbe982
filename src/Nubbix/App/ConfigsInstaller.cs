namespace Nubbix.App;

/// What the game's features are set up with.
public static class ConfigsInstaller
{
    public static void Install(Container container)
    {
    }
}
