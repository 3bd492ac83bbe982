using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;

namespace Nubbix.Game.MiniGames.Garden;

/// <summary>What a harvest brings: one of the things that its kind may bring, or an egg.</summary>
public sealed class GardenRewardManager(
    ILevelsRewardsService levelsRewards, IExperienceService experience, IGifts gifts, GardenTuning tuning, Random random, Log log, Waits waits)
{
    /// <summary>Percent. There is room for an egg as long as the others leave it this much.</summary>
    private const int EggWeight = 25;

    /// <summary>So often it is drawn anew what would be worth nothing to the player.</summary>
    private const int Tries = 20;

    private static readonly LootBoxType[] Eggs = [LootBoxType.ChinAndTeeth, LootBoxType.HatAndBrows, LootBoxType.NoseAndEye];

    /// <summary>It is the player's from now on, whenever he gets to see it.</summary>
    public void GetReward(int plantIndex)
    {
        var tiers = tuning.Kind(plantIndex)?.RewardTiers ?? [];
        if (Enumerable.Range(0, Tries).Select(_ => Draw(tiers)).FirstOrDefault(IsOfUse) is { } reward)
            levelsRewards.EnqueueRewardConfigFromCustomRewards(reward);
    }

    /// <summary>When the dust has settled. Two harvests in a row are shown together.</summary>
    public async Task Present()
    {
        await waits.Delay(0.8);
        await waits.Await(gifts.Show());
    }

    /// <summary>At the last level nobody digs for experience.</summary>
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
