using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Services.Bootstrap;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.DailyReward;

public interface IDailyRewardService
{
    /// <summary>The seven-day reward sets, in order. May be empty.</summary>
    IReadOnlyList<DailyRewardConfig> DailyRewardConfig { get; }

    bool CurrentRewardTaken { get; }

    /// <summary>Counts down the 24 hours after which a launch of the game begins the next reward day.</summary>
    Timer DailyTimer { get; }

    void Bootstrap();

    /// <summary>Returns today's index in the seven-day reward set, 0 to 6.</summary>
    int GetLastDayIndex();
    int GetConfigIndex();
    void SetCurrentRewardTaken();
}

/// <summary>The rewards of seven consecutive days.</summary>
public sealed record DailyRewardConfig(List<LevelRewardsConfig> RewardsConfig)
{
    public const int Days = 7;

    private static readonly RewardType[] Kinds = [RewardType.Food, RewardType.Soap, RewardType.Customization, RewardType.LootBox];

    /// <summary>True if there are at least seven days and each has a supported reward.</summary>
    public bool IsWhole => RewardsConfig.Count >= Days && RewardsConfig.All(day => day.Rewards is [var first, ..] && Kinds.Contains(first.Type));

    public IReadOnlyList<LevelReward> RewardsOf(int day, Log log) => RewardsConfig[day].GetRewards(log, Kinds);
}

/// <summary>
/// Grants one reward a day. A new reward day begins at a launch at least 24 hours after the previous one began. An unclaimed reward is offered again, so the player
/// misses none.
/// </summary>
public sealed class DailyRewardService(ISavingService saving, IRemoteConfigService remoteConfig, Ticks ticks, Clock clock) : IDailyRewardService
{
    private static readonly TimeSpan Day = TimeSpan.FromDays(1);

    private ISaveContainer<bool> _isTaken = null!;
    private ISaveContainer<DateTimeOffset> _lastTime = null!;
    private ISaveContainer<int> _dayIndex = null!;
    private ISaveContainer<int> _configIndex = null!;

    public IReadOnlyList<DailyRewardConfig> DailyRewardConfig { get; private set; } = [];
    public Timer DailyTimer { get; private set; } = null!;
    public bool CurrentRewardTaken => _isTaken.Item;

    public void Bootstrap()
    {
        _isTaken = saving.GetPackage("DAILY_REWARD/REWARD_TAKEN", false);
        _lastTime = saving.GetPackage("DAILY_REWARD/LAST_TIME", DateTimeOffset.MinValue);
        _dayIndex = saving.GetPackage("DAILY_REWARD/LAST_DAY_INDEX", 0);
        _configIndex = saving.GetPackage("DAILY_REWARD/CONFIG_INDEX", 0);
        DailyRewardConfig = remoteConfig.GetValue("dailyRewardConfig").ParseEach<DailyRewardConfig>(set => set.IsWhole);
        BeginDay();
        DailyTimer = new Timer(clock, _lastTime.Item + Day);
        ticks.Add(DailyTimer);
        DailyTimer.Start();
    }

    public int GetLastDayIndex() => Math.Clamp(_dayIndex.Item, 0, DailyReward.DailyRewardConfig.Days - 1);

    /// <summary>Returns the index of the seven-day set in use; 0 if the saved index is beyond the configured sets.</summary>
    public int GetConfigIndex() => _configIndex.Item >= 0 && _configIndex.Item < DailyRewardConfig.Count ? _configIndex.Item : 0;

    public void SetCurrentRewardTaken() => _isTaken.Item = true;

    private void BeginDay()
    {
        // nothing has been offered before the first launch
        if (_lastTime.Item == DateTimeOffset.MinValue)
            _isTaken.Item = false;
        // it is saved with the offset of the player's time zone
        var now = clock.UtcNow.ToLocalTime();
        var sinceThen = now - _lastTime.Item;
        // the saved time is in the future because the clock was wrong: wait one day, not until that date
        if (sinceThen < -Day)
            _lastTime.Item = now;
        if (sinceThen < Day)
            return;
        _lastTime.Item = now;
        if (!_isTaken.Item)
            return;
        _isTaken.Item = false;
        var next = GetLastDayIndex() + 1;
        (_dayIndex.Item, _configIndex.Item) = next < DailyReward.DailyRewardConfig.Days ? (next, GetConfigIndex()) : (0, (GetConfigIndex() + 1) % Math.Max(1, DailyRewardConfig.Count));
    }
}

public static class DailyRewardServiceInstaller
{
    public static void Install(Container container)
    {
        container.Single<DailyRewardService>();
        container.AddStart<IDailyRewardService>(service => service.Bootstrap());
    }
}
