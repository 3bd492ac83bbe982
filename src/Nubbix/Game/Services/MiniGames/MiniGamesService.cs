namespace Nubbix.Game.Services.MiniGames;

public interface IMiniGamesService
{
    void Bootstrap();
}

/// <summary>There are no mini games yet.</summary>
public sealed class MiniGamesService : IMiniGamesService
{
    public void Bootstrap() { }
}

public static class MiniGamesServiceInstaller
{
    public static void Install(Container container) => container.Single<MiniGamesService>();
}
