using System.Runtime.InteropServices;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Services.AppSession;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.GameStats;

/// <summary>Tracks how often each mini game was started, and in which session it was last started.</summary>
public sealed class MinigamesStatsTracker(IAppSessionService session, ISavingService saving, SignalBus signals) : IGameStatsTracker
{
    private readonly ISaveContainer<Dictionary<MiniGameType, int>> _openings =
        saving.GetPackage("GAME_STATS/MINIGAMES_STATS/OPENINGS_NUMBER", new Dictionary<MiniGameType, int>());
    private readonly ISaveContainer<Dictionary<MiniGameType, int>> _lastSessions =
        saving.GetPackage("GAME_STATS/MINIGAMES_STATS/LAST_OPEN_SESSION_NUMBER", new Dictionary<MiniGameType, int>());

    public void StartTracking() => signals.Subscribe<MiniGameStartedEvent>(OnStarted);

    // the getters add a missing entry with 0, so that the save lists everything that was asked for
    public int GetNumberOfMiniGameOpening(MiniGameType type) => CollectionsMarshal.GetValueRefOrAddDefault(_openings.Item, type, out _);
    public int GetLastMiniGameLastOpenSessionNumber(MiniGameType type) => CollectionsMarshal.GetValueRefOrAddDefault(_lastSessions.Item, type, out _);

    private void OnStarted(MiniGameStartedEvent started)
    {
        _openings.Item[started.GameType] = GetNumberOfMiniGameOpening(started.GameType) + 1;
        _lastSessions.Item[started.GameType] = session.GetSessionNumber();
    }
}
