/*
 * Binds the config set as a value, and the games service and energy check as singles.
 */
namespace Nubbix.Game.Services.MiniGames;

public static class MiniGamesServiceInstaller
{
    public static void Install(Container container)
    {
        container.Value(MiniGameConfigsSet.All);
        container.Single<MiniGamesService>();
        container.Single<EnergyCheck>();
    }
}
