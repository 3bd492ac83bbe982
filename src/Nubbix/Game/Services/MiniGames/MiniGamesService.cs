namespace Nubbix.Game.Services.MiniGames;

/// <summary>A game was given to the player.</summary>
public readonly record struct MiniGameApplySignal(MiniGameType? MiniGameType);

/// <summary>A play is over, or one of its stages.</summary>
public readonly record struct MiniGameCompletedEvent(MiniGameType GameType, int TotalScore);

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
    public static void Install(Container container)
    {
        container.Value(MiniGameConfigsSet.All);
        container.Single<MiniGamesService>();
    }
}
