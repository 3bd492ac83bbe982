/*
 * Decides which mini games are open to the player, which one to promote, and which multiplier and
 * best score apply. Bootstrap must run once before the rest: it reads unlock levels from the level
 * rewards, lists the games that have a registered scene and a reached level, and only then
 * subscribes to the unlock signal, which appends games later. The multiplier depends on the
 * promotion choice, so both change with the current tasks and play statistics.
 */
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.GameStats;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.MiniGames;

public sealed class MiniGamesService(
    MiniGameConfigsSet configs, Engine.Scenes scenes, ILevelsRewardsService levelsRewards, IExperienceService experience, IGameStatsService stats, IGameTasksService tasks,
    ITutorialService tutorial, ISavingService saving, IRemoteConfigService remoteConfig, SignalBus signals) : IMiniGamesService
{
    /// <summary>
    /// Maps a game to the level that unlocks it. A game without a reward has no entry and counts as
    /// unlocked.
    /// </summary>
    private readonly Dictionary<MiniGameType, int> _closeGames = [];
    private readonly List<MiniGameType> _activeGames = [];
    private ISaveContainer<Dictionary<string, int>> _bestScores = null!;
    private bool _priorTasksGames;
    private int _xpCap;

    public IReadOnlyList<MiniGameType> ActiveGames => _activeGames;
    public int Multiplier { get; private set; }
    public int XpCapForSession => experience.IsGathering ? _xpCap : 0;

    public void Bootstrap()
    {
        _priorTasksGames = remoteConfig.GetValue("priorTasksGames").BoolValue;
        _bestScores = saving.GetPackage("MiniGamesBestScore", new Dictionary<string, int>());
        Multiplier = (int)remoteConfig.GetValue("miniGameRewardsMultiplier").LongValue;
        // Clamping before the cast turns a negative value into 0 and keeps a very large one from
        // overflowing.
        _xpCap = (int)Math.Clamp(remoteConfig.GetValue("miniGameXPCapForSession").LongValue, 0, int.MaxValue);
        foreach (var (index, level) in levelsRewards.Rewards.Index())
        {
            foreach (var reward in level.Rewards.OfType<MiniGameReward>())
            {
                // The index starts at 0, so a reward at index 4 unlocks its game at level 5. A
                // later reward for the same game replaces the earlier level.
                if (reward.MiniGameId is { } game)
                    _closeGames[game] = index + 1;
            }
        }
        // games missing from "miniGamesOrder" come first, as they are the newest
        var order = remoteConfig.GetValue("miniGamesOrder").WithoutDefault.ParseList<MiniGameType>();
        _activeGames.AddRange(configs.AllConfigs.Select(config => config.Id).Where(IsPlayable).OrderBy(order.IndexOf));
        signals.Subscribe<MiniGameApplySignal>(Unlock);
    }

    public bool IsGameLocked(MiniGameType type, out int lockLevel)
    {
        if (_closeGames.TryGetValue(type, out lockLevel))
            return experience.Level < lockLevel;
        lockLevel = -1;
        return false;
    }

    /// <summary>
    /// Also records the value if it beats the stored score. A game without an entry starts at 0, so
    /// a value of 0 is not stored.
    /// </summary>
    public int GetBestScore(MiniGameType gameName, int value)
    {
        var best = _bestScores.Item.GetValueOrDefault(gameName.ToString());
        if (value > best)
            _bestScores.Item[gameName.ToString()] = best = value;
        return best;
    }

    /// <summary>Returns the game to promote: one with an unfinished task if "priorTasksGames" is set, otherwise the least recently played one.</summary>
    public MiniGameConfig? GetPriorGameConfig()
    {
        var wanted = tasks.Tasks.Where(task => _priorTasksGames && !task.IsCompleted).OfType<IMiniGameTask>().Select(task => task.MiniGameType);
        var tracker = stats.GetTracker<MinigamesStatsTracker>()!;
        // Games last opened in the same session are ordered by how rarely they were opened.
        var games = _activeGames.OrderBy(tracker.GetLastMiniGameLastOpenSessionNumber).ThenBy(tracker.GetNumberOfMiniGameOpening);
        // Task games go before the others. A game without a config is skipped in favour of the
        // next candidate.
        return wanted.Concat(games).Select(game => configs.TryGetConfigById(game, out var config) ? config : null).FirstOrDefault(config => config is not null);
    }

    public int GetMultiplierForGame(MiniGameType type) =>
        tutorial.IsStepCompleted(TutorialStep.MiniGameOpening) && GetPriorGameConfig()?.Id == type ? Multiplier : 1;

    private bool IsPlayable(MiniGameType type) => scenes.IsRegistered(type.ToString()) && !IsGameLocked(type, out _);

    private void Unlock(MiniGameApplySignal unlocked)
    {
        // Appends at the end, regardless of the configured order. The Contains check stops a
        // repeated signal from listing a game twice.
        if (unlocked.MiniGameType is { } game && scenes.IsRegistered(game.ToString()) && !_activeGames.Contains(game))
            _activeGames.Add(game);
    }
}
