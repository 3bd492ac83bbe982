using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>Picks a random reward for a harvest: one of the plant kind's configured rewards, or an egg.</summary>
public sealed class GardenRewardManager(
    ILevelsRewardsService levelsRewards, IExperienceService experience, IGifts gifts, GardenTuning tuning, Random random, Log log, Waits waits)
{
    /// <summary>
    /// An egg's relative probability, on the same scale as a reward tier's Weight. An egg is possible only if EggWeight and the Weights of the plant's tiers total
    /// less than 100.
    /// </summary>
    private const int EggWeight = 25;

    /// <summary>Maximum number of random picks to find a reward that is useful to the player.</summary>
    private const int Tries = 20;

    private static readonly LootBoxType[] Eggs = [LootBoxType.ChinAndTeeth, LootBoxType.HatAndBrows, LootBoxType.NoseAndEye];

    /// <summary>Picks a random reward and queues it, so that the player keeps it even if it isn't shown now.</summary>
    public void GetReward(int plantIndex)
    {
        var tiers = tuning.Kind(plantIndex)?.RewardTiers ?? [];
        if (Enumerable.Range(0, Tries).Select(_ => Draw(tiers)).FirstOrDefault(IsOfUse) is { } reward)
            levelsRewards.EnqueueRewardConfigFromCustomRewards(reward);
    }

    /// <summary>Waits for the harvest's dust effect, then shows the queued rewards. Harvests in quick succession are shown together.</summary>
    public async Task Present()
    {
        await waits.Delay(0.8);
        await waits.Await(gifts.Show());
    }

    /// <summary>Whether a reward is useful. One that gives only experience is useless once the player has reached the maximum level.</summary>
    private bool IsOfUse(LevelRewards? reward) => experience.IsGathering || reward?.Rewards.Exists(gift => gift is not ExperienceLevelReward) != false;

    private LevelRewards? Draw(List<GardenPotRewardTierConfig> tiers)
    {
        var draw = new RandomObjectGenerator<IReadOnlyList<LevelRewards>>(random);
        foreach (var tier in tiers)
            draw.AddRandomObject([.. tier.LevelRewards.Select(Bundle)], tier.Weight);
        if (tiers.Sum(tier => tier.Weight) + EggWeight < 100)
            draw.AddRandomObject([new LevelRewards { Rewards = { new LootBoxLevelReward { LootBoxType = Eggs[random.Next(Eggs.Length)] } } }], EggWeight);
        var bundles = draw.GetRandomObject();
        return bundles.Count == 0 ? null : bundles[random.Next(bundles.Count)];
    }

    private LevelRewards Bundle(LevelRewardsConfig config)
    {
        var bundle = new LevelRewards();
        bundle.Rewards.AddRange(config.Rewards.Select(reward => reward.ToLevelReward(log)).OfType<LevelReward>());
        return bundle;
    }
}
