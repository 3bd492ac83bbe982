using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Services.AppState;
using Nubbix.Services.Saving;

namespace Nubbix.Game.MiniGames;

/// <summary>Saves the best score and applies the accumulated property changes when the window is closed during a round.</summary>
public sealed class UnfinishedPlay(
    MiniGameType type, IMiniGameProgressManager progress, MiniGameImpactAccumulator impact, IMiniGamesService games, ISavingService saving, SignalBus signals, Container container) : IInitializable
{
    public void Initialize() => signals.Subscribe<AppQuitSignal>(Keep);

    private void Keep()
    {
        games.GetBestScore(type, progress.GetScore());
        impact.CollectTotalImpact();
        _ = Command.Create<ApplyPropertiesModifications>(container, impact.TotalImpact).Execute();
        saving.Save();
    }
}
