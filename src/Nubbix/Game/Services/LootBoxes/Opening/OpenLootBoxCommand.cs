using Nubbix.Game.Services.LevelsRewards;

namespace Nubbix.Game.Services.LootBoxes.Opening;

/// <summary>Puts what a box holds into the queue of rewards: at most one thing of each provider, and at least one of all.</summary>
public sealed class OpenLootBoxCommand(ILevelsRewardsService levelsRewards) : Command
{
    /// <summary>So much bad luck can only be a mistake in the weights.</summary>
    private const int MostPasses = 100;

    private readonly List<LootBoxRewardsProviderBase> _providers = [];

    public OpenLootBoxCommand AddRewardProvider(LootBoxRewardsProviderBase provider)
    {
        _providers.Add(provider);
        return this;
    }

    public override Task Execute()
    {
        var rewards = new LevelRewards();
        for (var pass = 0; pass < MostPasses && rewards.Rewards.Count == 0; pass++)
            rewards.Rewards.AddRange(_providers.Select(provider => provider.GetReward()).OfType<LevelReward>());
        if (rewards.Rewards.Count == 0)
            rewards.Rewards.AddRange(_providers.Select(provider => provider.GetCommonestReward()).OfType<LevelReward>().Take(1));
        levelsRewards.EnqueueRewardConfigFromCustomRewards(rewards);
        return Task.CompletedTask;
    }
}
