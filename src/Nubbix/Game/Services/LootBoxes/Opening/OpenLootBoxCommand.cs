using Nubbix.Game.Services.LevelsRewards;

namespace Nubbix.Game.Services.LootBoxes.Opening;

/// <summary>Queues a loot box's rewards: at most one from each reward provider, and at least one in total.</summary>
public sealed class OpenLootBoxCommand(ILevelsRewardsService levelsRewards) : Command
{
    /// <summary>Maximum number of attempts to roll at least one reward. Reaching it means that the rarity probabilities are misconfigured.</summary>
    private const int MaxAttempts = 100;

    private readonly List<LootBoxRewardsProviderBase> _providers = [];

    public OpenLootBoxCommand AddRewardProvider(LootBoxRewardsProviderBase provider)
    {
        _providers.Add(provider);
        return this;
    }

    public OpenLootBoxCommand RemoveRewardProvider(LootBoxRewardsProviderBase provider)
    {
        _providers.Remove(provider);
        return this;
    }

    public override Task Execute()
    {
        var rewards = new LevelRewards();
        for (var pass = 0; pass < MaxAttempts && rewards.Rewards.Count == 0; pass++)
            rewards.Rewards.AddRange(_providers.Select(provider => provider.GetReward()).OfType<LevelReward>());
        if (rewards.Rewards.Count == 0)
            rewards.Rewards.AddRange(_providers.Select(provider => provider.GetCommonestReward()).OfType<LevelReward>().Take(1));
        levelsRewards.EnqueueRewardConfigFromCustomRewards(rewards);
        return Task.CompletedTask;
    }
}
