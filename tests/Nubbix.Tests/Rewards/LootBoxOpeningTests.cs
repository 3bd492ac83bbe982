/*
 * Opens eggs inside a running PetGame and checks which rewards come out, how often, and how
 * settings change them. Most tests go through Open, which lets an egg's strategy fill the reward
 * queue, reads the queue and then applies it, so that the next opening starts from an empty one.
 * Applied garments stay in the wardrobe of the same game, so repeated openings turn more and more
 * garments into duplicates. The statistical test relies on that and compares measured shares with
 * the configured weights; the others fix the settings so that the outcome is certain.
 */
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.LootBoxes.Opening;
using Nubbix.Game.Services.Rarity;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Tests.Pet;

namespace Nubbix.Tests.Rewards;

/// <summary>Checks egg contents against the shipped rarity tables.</summary>
public class LootBoxOpeningTests
{
    /// <summary>
    /// More openings narrow the tolerance used below: 500 rewards of a kind allow a deviation of 2
    /// / √500 ≈ 0.09, and 5000 allow 0.03.
    /// </summary>
    private static readonly int Openings = RandomRun.IsLong ? 5000 : 500;

    [Theory]
    [InlineData(LootBoxType.AllReward)]
    [InlineData(LootBoxType.HatAndBrows)]
    [InlineData(LootBoxType.ChinAndTeeth)]
    [InlineData(LootBoxType.Color)]
    [InlineData(LootBoxType.NoseAndEye)]
    public void Every_egg_gives_a_reward_and_rarities_follow_their_weights(LootBoxType type)
    {
        using var game = new PetGame();
        var rarities = game.Resolve<IRarityService>();
        var gifts = new List<LevelReward>();
        game.Host.Do(() =>
        {
            for (var i = 0; i < Openings; i++)
            {
                var opened = Open(game, type);
                // A count above three would also reveal rewards left in the queue by the previous
                // opening.
                Assert.InRange(opened.Count, 1, 3);
                gifts.AddRange(opened);
            }
        });

        // The possible rarities come from the foods that exist, so a rarity without any food has
        // no weight and must have a share of zero.
        CompareWithWeights(gifts.OfType<SubstanceLevelReward>().Select(gift => rarities.GetFoodRarity(gift.FoodType)), Enum.GetValues<FoodType>().Select(rarities.GetFoodRarity));
        CompareWithWeights(gifts.OfType<SoapLevelReward>().Select(gift => rarities.GetSoapRarity(gift.SoapType)), Enum.GetValues<SoapType>().Select(rarities.GetSoapRarity));

        var items = game.Resolve<ICustomizationService>().ActualItemsSetConfig;
        var places = game.Resolve<ILootBoxService>().GetLootBoxConfigByType(type)!.LootBoxStrategy.CustomizationTypes;
        // ItemOf gives null for foods and soaps, and OfType drops those. Duplicates stay in,
        // because leaving them out would distort the shares as the wardrobe fills.
        CompareWithWeights(gifts.Select(ItemOf).OfType<string>().Select(id =>
        {
            // An empty list of places means that the egg may contain garments for any place.
            Assert.True(items.TryGetItemById(id, out var item) && (places.Count == 0 || places.Contains(item.GetCustomizationTypeByType())), id);
            return rarities.GetCustomizationRarity(id);
        }), Enum.GetValues<RarityType>());
        // each wardrobe item that the player already owns is converted to exactly one other reward; after many eggs, that applies to most items
        Assert.All(gifts.OfType<DuplicateCustomizationLevelReward>(), gift => Assert.Single(gift.Config!.GetLevelRewards().Rewards));

        // a rarity's expected share of the rewards is its relative probability, divided by the sum of those of all rarities that have items
        void CompareWithWeights(IEnumerable<RarityType> drawn, IEnumerable<RarityType> possible)
        {
            // If nothing of this kind was drawn, the share below is 0 / 0, which is NaN and fails
            // the range check, so the kind must turn up.
            var shares = drawn.CountBy(rarity => rarity).ToDictionary();
            // the tolerance is at least four standard deviations of a rarity's measured share
            var tolerance = 2 / MathF.Sqrt(shares.Values.Sum());
            // Several foods can share a rarity, and ToDictionary throws on a repeated key, hence
            // Distinct.
            var weights = possible.Distinct().ToDictionary(rarity => rarity, rarity => rarities.GetRarityWeight(rarity));
            // Goes through all rarities, not only the drawn ones, so that one which should have
            // appeared but did not is noticed. With weights 60 and 10, the first is expected at 60
            // / 70 ≈ 0.86.
            Assert.All(Enum.GetValues<RarityType>(), rarity =>
                Assert.InRange((float)shares.GetValueOrDefault(rarity) / shares.Values.Sum() - weights.GetValueOrDefault(rarity) / weights.Values.Sum(), -tolerance, tolerance));
        }
    }

    [Fact]
    public void The_tutorial_egg_contains_the_first_hat()
    {
        using var game = new PetGame();
        // The exact type matters: a hat that the player already owned would arrive as a
        // DuplicateCustomizationLevelReward.
        game.Host.Do(() => Assert.Equal("cat_hat", Assert.IsType<CustomizationLevelReward>(Assert.Single(Open(game, LootBoxType.TutorialEgg))).ItemId));
    }

    [Theory]
    [InlineData("""{"Rare": ["Cake"]}""", "{}", RewardType.Food)]
    [InlineData("{}", """{"Common": ["Blue"]}""", RewardType.Soap)]
    public void An_owned_item_becomes_a_reward_from_the_configured_lists(string foods, string soaps, RewardType expected)
    {
        // Only one of the two lists has an entry, so a substitute of the other type would mean
        // that the lists are not respected.
        using var game = new PetGame(tuning: [("foodItemsRarity", foods), ("soapItemsRarity", soaps)]);
        game.Host.Do(() =>
        {
            // The query is lazy: the eggs are opened while the assertion below enumerates it,
            // which is still inside Do. Without a single duplicate in 300 eggs, the comparison
            // fails too.
            var duplicates = Enumerable.Range(0, 300).SelectMany(_ => Open(game, LootBoxType.AllReward)).OfType<DuplicateCustomizationLevelReward>();
            Assert.Equal([expected], duplicates.SelectMany(gift => gift.Config!.GetLevelRewards().Rewards).Select(reward => reward.Type).Distinct());
        });
    }

    [Fact]
    public void An_egg_can_be_limited_to_chosen_goods_and_rarities()
    {
        // without a limit, nearly every roll would give no reward
        using var game = new PetGame(tuning: [("rarityWeights", """[{"Rarity": "Common", "Weight": 60}, {"Rarity": "Common", "Weight": 10}]"""), ("emptyWeights", "1000000"),
            ("foodItemsRarity", "{}"), ("soapItemsRarity", "{}")]);
        game.Host.Do(() =>
        {
            var container = game.Host.Game.Container;
            // The configured lists are empty, so Cake and Blue can only come from the types set
            // here.
            var (foods, soaps) = (container.Create<LootBoxFoodRewardProvider>().SetRewardsTypes([FoodType.Cake]), container.Create<LootBoxSoapRewardProvider>().SetRewardsTypes([SoapType.Blue]));
            foods.SetRarityRange([RarityType.Common]);
            soaps.SetRarityRange([RarityType.Common]);
            // Adding the foods and removing them again leaves soap as the only source for the
            // command.
            Command.Create<OpenLootBoxCommand>(container).AddRewardProvider(foods).AddRewardProvider(soaps).RemoveRewardProvider(foods).Execute();

            Assert.Equal(FoodType.Cake, Assert.IsType<SubstanceLevelReward>(foods.GetReward()).FoodType);
            // GetReward above returned a cake without queueing it, so the command's soap is the
            // only entry.
            Assert.Equal("Blue", Assert.Single(game.Resolve<ILevelsRewardsService>().RewardConfigsQueue).Value);
            // Common is listed twice, and both weights count: 60 + 10.
            Assert.Equal(70, game.Resolve<IRarityService>().GetRaritySum());
        });
    }

    private static string? ItemOf(LevelReward gift) =>
        (gift as CustomizationLevelReward)?.ItemId ?? (gift as DuplicateCustomizationLevelReward)?.Config!.ItemId;

    /// <summary>
    /// Call this inside Host.Do and with an empty queue, since whatever is already queued would be
    /// returned as part of this egg. The gifts are copied to an array before the queue is applied,
    /// because applying empties it.
    /// </summary>
    private static IReadOnlyList<LevelReward> Open(PetGame game, LootBoxType type)
    {
        var rewards = game.Resolve<ILevelsRewardsService>();
        game.Resolve<ILootBoxService>().GetLootBoxConfigByType(type)!.LootBoxStrategy.OpenLootBox(game.Host.Game.Container);
        LevelReward[] gifts = [.. rewards.RewardConfigsQueue.Select(config => config.ToLevelReward(game.Resolve<Log>())!)];
        rewards.ApplyRewardConfigQueue();
        return gifts;
    }
}
