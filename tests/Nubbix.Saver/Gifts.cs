using System.Text.Json.Nodes;
using Corvadel.Navigation.Stack;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.Saving;
using Nubbix.UI;
using Nubbix.UI.Vivarok;

/// <summary>Takes gifts by clicking through the reward screens.</summary>
public static class Gifts
{
    internal const string OneOfEach = """{"rewards": [{"type": "Food", "value": "Worm"}, {"type": "Soap", "value": "Turtle"}, {"type": "LootBox", "value": "Color"}]}""";

    /// <summary>Clicks the last button of the screen that covers the pet. Returns false if there is no such screen.</summary>
    public static bool TryTake(HeadlessHost host)
    {
        if (host.Game.Container.Resolve<StackNavigator>(NavigatorId.RootScreens).Current is not { } screen || screen is VivarokScreen)
            return false;
        if (screen.Node.GetInChildren<Button>().LastOrDefault() is { } button)
            host.Click(button.Rect.MiddleOnScreen);
        return true;
    }

    internal static string CountOfEach(Container game)
    {
        var eggs = game.Resolve<ILootBoxService>().GetLootBoxRecordByType(LootBoxType.Color).Count;
        return $"{game.Resolve<IFoodService>().GetFoodRecordByType(FoodType.Worm).Count} {game.Resolve<IWashingService>().GetSoapRecordByType(SoapType.Turtle).Count} {eggs}";
    }

    /// <summary>
    /// Queues and takes five rewards per round until the process is killed. Prints the round's number once it is saved, and the item counts once all rewards are
    /// taken.
    /// </summary>
    internal static void TakeForEver(string home)
    {
        // no initial food, so the counts come from gifts alone
        using var host = PetHome.Enter(home, tuning => tuning["initialFoods"] = new JsonArray());
        Console.WriteLine("home");

        var game = host.Game.Container;
        var rounds = game.Resolve<ISavingService>().GetPackage("ROUNDS", 0);
        var foods = game.Resolve<IFoodService>();
        while (true)
        {
            while (TryTake(host))
                host.Step();
            Console.WriteLine($"taken {rounds.Item} {foods.GetFoodRecordByType(FoodType.Cake).Count} {foods.GetSubstanceRecordByType(FoodType.Worm).Count} {CountOfEach(game)}");

            host.Do(() =>
            {
                rounds.Item++;
                game.Resolve<ILevelsRewardsService>().EnqueueRewardConfigFromCustomRewards(new LevelRewards
                {
                    Rewards =
                    {
                        new FoodLevelReward { FoodType = FoodType.Cake }, new FoodLevelReward { FoodType = FoodType.Worm }, new SubstanceLevelReward { FoodType = FoodType.Worm },
                        new SoapLevelReward { SoapType = SoapType.Turtle }, new LootBoxLevelReward { LootBoxType = LootBoxType.Color },
                    },
                });
            });
            game.Resolve<DataFolder>().Finish();
            Console.WriteLine($"promised {rounds.Item}");
            host.Do(() => _ = game.Resolve<IGifts>().Show());
        }
    }
}
