using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.LootBoxes.Tasks;

/// <summary>Awards a loot box per mini game for reaching a total score over any number of rounds.</summary>
public sealed class ReachTotalScoresPerMiniGameTask : BaseLootBoxTask
{
    private readonly Dictionary<MiniGameType, LootBoxTaskProgress> _progresses;
    private readonly Clock _clock;
    private readonly Config _config;

    public ReachTotalScoresPerMiniGameTask(
        Dictionary<MiniGameType, LootBoxTaskProgress> progresses, IRemoteConfigService remoteConfig, SignalBus signals, Clock clock, IGifts gifts) : base(gifts)
    {
        (_progresses, _clock) = (progresses, clock);
        _config = remoteConfig.GetValue("lootBoxForTotalScorePerGameConfig").Parse<Config>()!;
        TargetScoresMap = _config.TargetScores.DistinctBy(target => target.Type).ToDictionary(target => target.Type, target => target.Target);
        foreach (var game in TargetScoresMap.Keys)
            progresses.TryAdd(game, new LootBoxTaskProgress());
        // a mini game without a target score loses its progress, so it starts from 0 if it gets a target later
        foreach (var (_, progress) in progresses.Where(one => !HasTarget(one.Key)))
            (progress.Count, progress.CountDownMS) = (0, 0);
        signals.Subscribe<MiniGameCompletedEvent>(AddScore);
    }

    public IReadOnlyDictionary<MiniGameType, int> TargetScoresMap { get; }

    public bool HasTarget(MiniGameType game) => TargetScoresMap.ContainsKey(game);
    public int CurrentScore(MiniGameType game) => _progresses[game].Count;
    public long CountDownMS(MiniGameType game) => _progresses[game].CountDownMS;
    public bool IsCompleted(MiniGameType game) => _progresses.GetValueOrDefault(game) is { IsCompleted: true };
    public bool IsCountDown(MiniGameType game) => _progresses[game].IsCountDown(_clock, _config.CountDownHours);
    public bool IsInProgress(MiniGameType game) => !IsCompleted(game) && !IsCountDown(game);

    public Task ClaimReward(MiniGameType game) =>
        _progresses[game].Claim(_clock, _config.CountDownHours) ? ClaimRewardWithPresenter() : Task.CompletedTask;

    private void AddScore(MiniGameCompletedEvent play)
    {
        if (TargetScoresMap.TryGetValue(play.GameType, out var target) && IsInProgress(play.GameType) && _progresses[play.GameType].Add(play.TotalScore, target))
            Complete();
    }

    private sealed record Config(float CountDownHours, List<TargetScoreConfig> TargetScores);

    private readonly record struct TargetScoreConfig(MiniGameType Type, int Target);
}
