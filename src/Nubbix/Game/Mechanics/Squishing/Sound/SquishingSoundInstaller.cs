namespace Nubbix.Game.Mechanics.Squishing.Sound;

public static class SquishingSoundInstaller
{
    public static void Install(Container container, Node sounds, SquishingSoundConfig config) =>
        container.Single<SquishingSoundPlayer>(config, sounds);
}
