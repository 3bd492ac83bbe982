using Nubbix.Configs.RemoteConfig;
using Nubbix.Game.LevelMap;
using Nubbix.Game.Services.Bootstrap;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Services.RemoteConfig;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;

namespace Nubbix.Tests.Rewards;

public class RewardQueueTests
{
    [Theory]
    [InlineData("""{"type": 1, "value": "Cake"}""", "Food Cake")]
    [InlineData("""{"type": "Soap", "value": 3}""", "Soap Yellow")]
    [InlineData("""{"type": 4, "value": 150}""", "Experience 150")]
    [InlineData("""{"type": 4}""", "Experience 0")]
    [InlineData("""{"type": 8, "value": "Color", "inQueue": true}""", "LootBox Color")]
    [InlineData("""{"type": 8, "value": "color"}""", "LootBox AllReward", "\"color\" is not a valid LootBox reward")]
    [InlineData("""{"type": 1, "value": "99"}""", "Food Apple", "\"99\" is not a valid Food reward")]
    [InlineData("""{"type": 7, "value": "Chess"}""", "MiniGame ")]
    [InlineData("""{"type": 0, "value": "5"}""", null, "Reward config on unknown type!")]
    [InlineData("""{"type": 99, "value": "5"}""", null, "Reward config on unknown type!")]
    [InlineData("""{"value": "5"}""", null, "Reward config on unknown type!")]
    public void A_reward_config_is_parsed_and_invalid_values_are_logged(string json, string? expected, params string[] messages)
    {
        var log = new Log();
        var logged = new List<string>();
        log.Written += entry => logged.Add(entry.Text);

        var config = ParameterVariant.Read<LevelRewardConfig>(json)!;
        var reward = config.ToLevelReward(log);

        Assert.False(config.InQueue);
        Assert.Equal(expected, reward is null ? null : $"{reward.Type} {new LevelRewardConfig(reward).Value}");
        Assert.Equal(messages, logged);
    }

    [Fact]
    public void Each_level_rewards_once_and_rewards_configured_later_are_caught_up()
    {
        using var folder = new TemporaryFolder();
        const string one = """{"rewards": [{"type": "Food", "value": "Cake"}, {"type": "Experience", "value": 5}, {"type": "LootBox", "value": "Color"}]}""";
        Assert.Equal(1, Given($"[{one}]"));
        Assert.Equal(2, Given($"[{one}, {one}]"));
        Assert.Equal(2, Given($"[{one}, {one}, {one}]"));

        int Given(string levels)
        {
            using var game = new PetGame(folder.Path, tuning: [("levelsRewards", levels), PetGame.FiftyCakes]);
            var rewards = game.Resolve<ILevelsRewardsService>();
            game.Host.Do(() => game.Experience.AddExperience(game.Experience.Level == 1 ? game.Experience.TargetXP + 1 : 0));
            game.Host.Do(rewards.EnqueueRewardConfigFromLevelRewards);
            game.Host.Do(rewards.EnqueueRewardConfigFromLevelRewards);
            game.Host.Do(rewards.ApplyRewardConfigQueue);
            Assert.Equal(1, game.Experience.CurrentXP);
            return game.Foods.GetFoodRecordByType(FoodType.Cake).Count - 50;
        }
    }

    [Fact]
    public void Levels_give_nothing_while_the_list_from_the_server_is_unreadable()
    {
        using var game = new PetGame(hasLevels: true, change: container => container.Value<ISplitwell>(new Experiments(("levelsRewards", "?"))));
        Assert.Empty(game.Resolve<ILevelsRewardsService>().Rewards);
        Assert.Empty(game.Resolve<ILevelsRewardsService>().RewardConfigsQueue);
    }

    [Fact]
    public void Garments_given_by_levels_are_otherwise_found_only_in_eggs()
    {
        var levels = ParameterVariant.Read<List<LevelRewardsConfig>>(new RemoteConfigDefaults().GetDefaults()["levelsRewards"]!.ToJsonString())!;
        var gifts = levels.SelectMany(level => level.Rewards).Where(reward => reward.Type == RewardType.Customization).ToList();
        Assert.NotEmpty(gifts);
        Assert.All(gifts, gift => Assert.Equal(CustomizationAccessType.LootBox, WardrobeStock.All.Garments.Single(garment => garment.Item.Id == gift.Value).Access));
    }

    /// <summary>Otherwise the player would get clothes that the pet already wears.</summary>
    [Fact]
    public void A_level_gives_food_or_soap_for_a_garment_that_the_player_owns_or_is_about_to_get()
    {
        const string hat = """{"rewards": [{"type": "Customization", "value": "owl_hat"}]}""";
        using var game = new PetGame(tuning: ("levelsRewards", $"[{{\"rewards\": []}}, {hat}, {hat}]"));
        var rewards = game.Resolve<ILevelsRewardsService>();
        game.Host.Do(() =>
        {
            foreach (var expected in new[] { RewardType.Customization, RewardType.DuplicateCustomization })
            {
                game.Experience.AddExperience(game.Experience.TargetXP + 1);
                rewards.EnqueueRewardConfigFromLevelRewards();
                Assert.Equal(expected, rewards.RewardConfigsQueue.Last().Type);
            }
        });
    }

    [Fact]
    public void A_levels_garment_that_is_caught_up_at_the_start_is_replaced_if_the_player_owns_it()
    {
        using var folder = new TemporaryFolder();
        using (var game = new PetGame(folder.Path))
        {
            var customization = game.Resolve<ICustomizationService>();
            Assert.True(customization.ActualItemsSetConfig.TryGetItemById("owl_hat", out var hat));
            game.Host.Do(() => customization.ForceUnlock(hat, isNewItem: false));
        }
        RewardType[] queued = [];
        using var next = new PetGame(folder.Path, tuning: ("levelsRewards", """[{"rewards": [{"type": "Customization", "value": "owl_hat"}, {"type": "Customization", "value": "cat_hat"}]}]"""), change: container =>
            container.Resolve<SignalBus>().Subscribe<GameBootstrappedSignal>(() => queued = [.. container.Resolve<ILevelsRewardsService>().RewardConfigsQueue.Select(reward => reward.Type)]));
        Assert.Equal([RewardType.Customization, RewardType.DuplicateCustomization], queued);
    }

    /// <summary>For an owned garment, which the level replaces, both show a gift box.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_map_and_the_tasks_announce_the_same_reward_of_each_level(bool isEverythingOwned)
    {
        using var game = new PetGame(hasLevels: true);
        var (levels, customization) = (game.Resolve<ILevelsRewardsService>(), game.Resolve<ICustomizationService>());
        foreach (var item in customization.ActualItemsSetConfig.Items.Where(_ => isEverythingOwned))
            game.Host.Do(() => customization.ForceUnlock(item, isNewItem: false));
        var container = game.Host.Game.Container;
        var signs = container.Create<RewardRewardSpriteLoader>(container.Create<RewardsRewardsConfigProvider>());
        Assert.All(levels.Rewards.Select((_, index) => levels.GetPreview(index + 1)!), level =>
        {
            var first = level.Rewards.Find(reward => reward is CustomizationLevelReward) ?? level.Rewards[0];
            var hasSeveralEggs = level.Rewards.OfType<LootBoxLevelReward>().DistinctBy(egg => egg.LootBoxType).Count() > 1;
            Task<string?> sign = null!;
            game.Host.Do(() => sign = signs.LoadLevelSprite(level));
            Assert.True(game.Host.RunUntil(() => sign.IsCompleted));
            Assert.Equal(first is LootBoxLevelReward && hasSeveralEggs ? "pictures/eggs/bowl" : first.View(container)?.Picture ?? "pictures/things/gift", sign.Result);
            Assert.False(isEverythingOwned && first is CustomizationLevelReward);
        });
    }

    [Fact]
    public void A_failing_reward_does_not_block_the_others()
    {
        using var game = new PetGame(tuning: PetGame.FiftyCakes);
        var rewards = game.Resolve<ILevelsRewardsService>();
        game.Host.Do(() =>
        {
            rewards.EnqueueRewardConfigFromCustomRewards(new LevelRewards
            {
                Rewards = { new ExperienceLevelReward { Experience = -1 }, new DuplicateCustomizationLevelReward { Config = new("cat_hat", new Dictionary<RewardType, string> { [RewardType.Food] = "?" }) } },
            });
            rewards.EnqueueRewardConfigFromCustomRewards(new LevelRewards { Rewards = { new GardenToolLevelReward(), new FoodLevelReward { FoodType = FoodType.Cake } } });
            rewards.ApplyRewardConfigQueue();
        });
        Assert.Empty(rewards.RewardConfigsQueue);
        Assert.Equal(51, game.Foods.GetFoodRecordByType(FoodType.Cake).Count);
        Assert.Equal(2, game.Host.Log.Count(entry => entry.Level == LogLevel.Error && entry.Text.StartsWith("The player didn't get")));
    }
}
