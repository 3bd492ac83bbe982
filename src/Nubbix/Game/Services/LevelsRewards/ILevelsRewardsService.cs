namespace Nubbix.Game.Services.LevelsRewards;

/// <summary>
/// What the player has got and not yet seen. It is saved, and given even if the game ends before it was shown. Who gives something
/// says so to <see cref="IGifts"/>.
/// </summary>
public interface ILevelsRewardsService
{
    bool IsBootstrapped { get; }

    /// <summary>What each level gives, beginning with level 1.</summary>
    IReadOnlyList<LevelRewards> Rewards { get; }

    IReadOnlyCollection<LevelRewardConfig> RewardConfigsQueue { get; }

    /// <summary>There is something to show that no presenter shows yet.</summary>
    bool HasRewards { get; }

    Task Bootstrap();

    /// <summary>Queues what the levels reached since the last time give.</summary>
    void EnqueueRewardConfigFromLevelRewards();

    void EnqueueRewardConfigFromCustomRewards(LevelRewards rewards);

    /// <summary>Gives the first reward of the queue, at once: no save can find it in neither place, or in both.</summary>
    void DequeueRewardConfigAndApply();

    /// <summary>Gives this one, if it still waits.</summary>
    void Apply(LevelRewardConfig config);

    void ApplyRewardConfigQueue();

    /// <summary>At once, for who has seen it already.</summary>
    void Give(IEnumerable<LevelReward> rewards);
}
