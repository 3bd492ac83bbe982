using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames;

/// <summary>A reward tier: a score of at least MinScore gives one random reward from each entry of Configs.</summary>
public sealed record MiniGameRewardConfigsByScore(int MinScore, IReadOnlyList<LevelRewardsConfig> Configs);

/// <summary>Chooses the rewards for a round's score.</summary>
public sealed class MiniGameRewards(IRemoteConfigService remoteConfig, [Inject(MiniGameLoadCommand.MultiplierId)] int multiplier, Random random, Log log)
{
    private int _lastAchievedScore;
    private IReadOnlyList<LevelReward> _gifts = [];

    /// <summary>
    /// Returns the rewards of the highest tier that the score reaches, plus the experience. The most recently chosen tier is skipped; if the score reaches no other
    /// tier, or one without rewards, the rewards that were drawn last are returned again.
    /// </summary>
    public LevelRewards Choose(int score, int experience)
    {
        var tiers = remoteConfig.GetValue("miniGamesRewards").ParseList<MiniGameRewardConfigsByScore>();
        if (tiers.FindLast(tier => tier.MinScore <= score && tier.MinScore != _lastAchievedScore) is { } reached)
        {
            _lastAchievedScore = reached.MinScore;
            if (reached.Configs.Where(group => group.Rewards.Count > 0).SelectMany(Draw).ToArray() is { Length: > 0 } drawn)
                _gifts = drawn;
        }
        var rewards = new LevelRewards();
        rewards.Rewards.AddRange(_gifts);
        if (experience > 0)
            rewards.AddReward(new ExperienceLevelReward { Experience = experience * multiplier });
        return rewards;
    }

    private IEnumerable<LevelReward> Draw(LevelRewardsConfig group)
    {
        var drawn = group.Rewards[random.Next(group.Rewards.Count)];
        return Enumerable.Range(0, multiplier).Select(_ => drawn.ToLevelReward(log)).OfType<LevelReward>();
    }
}
