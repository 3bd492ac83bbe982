using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.RemoteConfig;
using Nubbix.Tests.Pet;

namespace Nubbix.Tests.Rewards;

public class RewardQueueTests
{
    [Theory]
    [InlineData("""{"type": 1, "value": "Cake"}""", "Food Cake")]
    [InlineData("""{"type": "Soap", "value": 3}""", "Soap Yellow")]
    [InlineData("""{"type": 4, "value": 150}""", "Experience 150")]
    [InlineData("""{"type": 4}""", "Experience 0")]
    [InlineData("""{"type": 8, "value": "Color", "inQueue": true}""", "LootBox Color")]
    [InlineData("""{"type": 8, "value": "color"}""", "LootBox AllReward", "\"color\" is no LootBox to give")]
    [InlineData("""{"type": 1, "value": "99"}""", "Food Apple", "\"99\" is no Food to give")]
    [InlineData("""{"type": 7, "value": "Chess"}""", "MiniGame ")]
    [InlineData("""{"type": 0, "value": "5"}""", null, "Reward config on unknown type!")]
    public void A_reward_is_read_as_far_as_it_makes_sense(string json, string? expected, params string[] complaints)
    {
        var log = new Log();
        var told = new List<string>();
        log.Written += entry => told.Add(entry.Text);

        var config = ParameterVariant.Read<LevelRewardConfig>(json)!;
        var reward = config.ToLevelReward(log);

        Assert.False(config.InQueue);
        Assert.Equal(expected, reward is null ? null : $"{reward.Type} {new LevelRewardConfig(reward).Value}");
        Assert.Equal(complaints, told);
    }

    [Fact]
    public void What_still_waits_at_the_end_is_given_at_the_next_start_in_the_order_of_kinds()
    {
        using var folder = new TemporaryFolder();
        using (var game = new PetGame(folder.Path))
            game.Host.Do(() => game.Resolve<ILevelsRewardsService>().EnqueueRewardConfigFromCustomRewards(new LevelRewards
            {
                Rewards =
                {
                    new LootBoxLevelReward { LootBoxType = LootBoxType.Color },
                    new DuplicateCustomizationLevelReward
                    {
                        Config = new("cat_hat", new FoodLevelReward { FoodType = FoodType.Cake }, new SoapLevelReward { SoapType = SoapType.Turtle }),
                    },
                    new SubstanceLevelReward { FoodType = FoodType.Worm },
                    new FoodLevelReward { FoodType = FoodType.Cake },
                    new GardenActionReward { Amount = 5 },
                    new SoapLevelReward { SoapType = SoapType.Turtle },
                    new ExperienceLevelReward { Experience = 10 },
                    new MiniGameReward { MiniGameId = MiniGameType.Snake },
                },
            }));

        using var next = new PetGame(folder.Path);
        var rewards = next.Resolve<ILevelsRewardsService>();
        RewardType[] order =
        [
            RewardType.Food, RewardType.Soap, RewardType.Experience, RewardType.GardenAction, RewardType.Substance, RewardType.MiniGame,
            RewardType.LootBox, RewardType.DuplicateCustomization,
        ];
        Assert.Equal(order, rewards.RewardConfigsQueue.Select(config => config.Type));

        var games = new List<MiniGameType?>();
        next.Resolve<SignalBus>().Subscribe<MiniGameApplySignal>(signal => games.Add(signal.MiniGameType));
        next.Host.Do(rewards.ApplyRewardConfigQueue);
        Assert.Equal((52, 1), (next.Foods.GetFoodRecordByType(FoodType.Cake).Count, next.Foods.GetSubstanceRecordByType(FoodType.Worm).Count));
        Assert.Equal(2, next.Resolve<IWashingService>().GetSoapRecordByType(SoapType.Turtle).Count);
        Assert.Equal(10, next.Experience.CurrentXP);
        Assert.Equal([MiniGameType.Snake], games);
        Assert.DoesNotContain(next.Host.Log, entry => entry.Level == LogLevel.Error);
    }

    [Fact]
    public void Each_level_gives_once_and_a_longer_list_later_what_was_missing()
    {
        using var folder = new TemporaryFolder();
        const string one = """{"rewards": [{"type": "Food", "value": "Cake"}, {"type": "Experience", "value": 5}, {"type": "LootBox", "value": "Color"}]}""";
        using (var game = new PetGame(folder.Path, tuning: ("levelsRewards", $"[{one}]")))
        {
            var rewards = game.Resolve<ILevelsRewardsService>();
            game.Host.Do(() => game.Experience.AddExperience(game.Experience.TargetXP + 1));
            game.Host.Do(rewards.EnqueueRewardConfigFromLevelRewards);
            Assert.Equal(["Cake", "Color"], rewards.RewardConfigsQueue.Select(config => config.Value));
        }
        using var next = new PetGame(folder.Path, tuning: ("levelsRewards", $"[{one}, {one}]"));
        Assert.Equal(["Cake", "Cake", "Color", "Color"], next.Resolve<ILevelsRewardsService>().RewardConfigsQueue.Select(config => config.Value));
    }
}
