using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Services.LootBoxes.Tasks;

/// <summary>Awards a loot box for a number of finished rounds or stages of any mini games, regardless of score.</summary>
public sealed class PlaySeveralGamesTask : BaseLootBoxTask
{
    private readonly LootBoxTaskProgress _progress;
    private readonly Clock _clock;
    private readonly Config _config;
    private readonly InvokableEvent _onCountDownStart = new();

    public PlaySeveralGamesTask(
        LootBoxTaskProgress progress, IRemoteConfigService remoteConfig, SignalBus signals, Clock clock, IGifts gifts) : base(gifts)
    {
        (_progress, _clock) = (progress, clock);
        _config = remoteConfig.GetValue("lootBoxForSeveralGamesConfig").Parse<Config>();
        signals.Subscribe<MiniGameCompletedEvent>(CountGame);
    }

    public int TargetCount => _config.TargetCount;
    public int CurrentCount => _progress.Count;
    public long CountDownMS => _progress.CountDownMS;
    public Event OnCountDownStart => _onCountDownStart;

    public bool IsCompleted() => _progress.IsCompleted;
    public bool IsCountDown() => _progress.IsCountDown(_clock, _config.CountDownHours);
    public bool IsInProgress() => !IsCompleted() && !IsCountDown();

    public Task ClaimReward()
    {
        if (!_progress.Claim(_clock, _config.CountDownHours))
            return Task.CompletedTask;
        _onCountDownStart.Invoke();
        return ClaimRewardWithPresenter();
    }

    private void CountGame()
    {
        if (IsInProgress() && _progress.Add(1, TargetCount))
            Complete();
    }

    private readonly record struct Config(int TargetCount, float CountDownHours);
}
