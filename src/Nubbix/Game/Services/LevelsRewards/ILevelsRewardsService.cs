namespace Nubbix.Game.Services.LevelsRewards;

/// <summary>The queue of rewards that are earned but not yet given to the player. It is saved, so they survive a restart. To grant a reward, use <see cref="IGifts"/>.</summary>
public interface ILevelsRewardsService
{
    bool IsBootstrapped { get; }

    /// <summary>What each level gives, beginning with level 1.</summary>
    IReadOnlyList<LevelRewards> Rewards { get; }

    /// <summary>Returns what a level gives, as far as it is known in advance. An owned garment is replaced by an empty substitute, which is drawn when the player reaches the level.</summary>
    LevelRewards? GetPreview(int level);

    IReadOnlyCollection<LevelRewardConfig> RewardConfigsQueue { get; }

    /// <summary>True if the queue holds a reward that no reward screen is showing yet.</summary>
    bool HasRewards { get; }

    Task Bootstrap();

    /// <summary>Queues the rewards of the levels reached since the last call.</summary>
    void EnqueueRewardConfigFromLevelRewards();

    void EnqueueRewardConfigFromCustomRewards(LevelRewards rewards);

    /// <summary>Saves the rewards on a mini game's result, which the player gets on leaving the round. They replace those of the round's previous stage.</summary>
    void Hold(LevelRewards result);

    /// <summary>Queues the held rewards. Bootstrap does the same, in case the game crashed before the player left the round.</summary>
    void EnqueueHeldRewards();

    /// <summary>Removes the first reward from the queue and gives it to the player in one step, so a save can neither lose nor duplicate it.</summary>
    void DequeueRewardConfigAndApply();

    /// <summary>Applies this reward if it is still queued.</summary>
    void Apply(LevelRewardConfig config);

    void ApplyRewardConfigQueue();
}
