using System.Numerics;
using System.Text.Json.Nodes;
using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.MiniGames.EggsRoom;
using Nubbix.Game.MiniGames.Garden;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok;
using Nubbix.Services.Saving;
using Nubbix.Tests.Pet;
using Nubbix.UI.Garden;
using Nubbix.UI.Rewards;
using Nubbix.UI.Vivarok;
using static Nubbix.Game.MiniGames.Garden.PlantState;

namespace Nubbix.Tests.Garden;

public sealed class GardenTests : IDisposable
{
    /// <summary>Tuning in which every harvest gives one cake.</summary>
    private static readonly (string, string) Cakes = ("gardenPotConfigs", """[{"growTime": 10, "rewardTiers": [{"weight": 100, "levelRewards": [{"rewards": [{"type": "Food", "value": "Cake"}]}]}]}]""");

    private static readonly (string, string)[] FourKinds =
    [
        ("gardenPotConfigs", $"[{string.Join(',', new[] { 10, 45, 120, 300 }.Select(minutes => $$"""{"growTime": {{minutes}}, "rewardTiers": [{"weight": 100, "levelRewards": [{"rewards": [{"type": "Food", "value": "Cake"}]}]}]}"""))}]"),
        ("plantFertilizeCoefNew", "10"),
    ];

    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void All_four_kinds_are_planted_cared_for_and_harvested_by_hand_and_stay_so_after_a_restart()
    {
        DateTimeOffset left;
        PlantGrowth[] growth;
        using (var game = new PetGame(_folder.Path, tuning: FourKinds))
        {
            var gardener = new Gardener(game);
            gardener.PlantAll();
            Assert.All(gardener.States, state => Assert.Equal(SproutState, state));
            Assert.Equal([0, 1, 2, 3], gardener.Plants.Select(plant => plant.PlantIndex));
            gardener.CareForAll();
            Assert.All(gardener.States.Skip(1), state => Assert.Equal(FloweringState, state));
            game.Host.Skip(TimeSpan.FromHours(1));
            game.Host.Run(0.5);
            Assert.All(gardener.States, state => Assert.Equal(HarvestState, state));

            for (var pot = 0; pot < 3; pot++)
            {
                gardener.Use(GardenToolType.Shovel, pot);
                Assert.IsType<PresenterScreen>(gardener.Screens.Current);
                gardener.Collect();
                game.Host.Run(1);
            }
            gardener.Use(GardenToolType.Seeds, 1);
            growth = [.. gardener.Plants.Select(plant => plant.Growth)];
            Assert.Equal([EmptyState, SproutState, EmptyState, HarvestState], gardener.States);
            Assert.DoesNotContain(game.Host.Log, entry => entry.Level == LogLevel.Error);
            left = game.Host.UtcNow;
        }
        using var next = new PetGame(_folder.Path, left, tuning: FourKinds);
        Assert.Equal(growth, new Gardener(next).Plants.Select(plant => plant.Growth));
    }

    [Fact]
    public void Taps_on_several_ripe_plants_harvest_them_all_before_the_gifts_come()
    {
        using var game = new PetGame(_folder.Path, tuning: FourKinds);
        var gardener = new Gardener(game);
        gardener.PlantAll();
        game.Host.Skip(TimeSpan.FromHours(6));
        game.Host.Run(0.5);
        foreach (var pot in new[] { 0, 1, 2, 3 })
        {
            game.Host.Click(gardener.PlaceOf(pot));
            game.Host.Run(0.2);
        }
        Assert.True(game.Host.RunUntil(() => gardener.Screens.Current is PresenterScreen, mostSeconds: 8));
        Assert.All(gardener.States, state => Assert.Equal(EmptyState, state));
        Assert.Equal(4, Assert.Single(gardener.Screens.Current!.Node.GetInChildren<CollectableObject>()).Gifts.Count);
    }

    [Fact]
    public void A_tool_picked_up_during_a_harvest_does_not_hold_up_the_gift()
    {
        using var game = new PetGame(tuning: FourKinds);
        var gardener = new Gardener(game);
        gardener.PlantAll();
        game.Host.Skip(TimeSpan.FromHours(6));
        game.Host.Run(0.5);
        foreach (var place in new[] { gardener.PlaceOf(0), gardener.PlaceOf(1), gardener.PlaceOf(GardenToolType.Seeds) })
        {
            game.Host.Click(place);
            game.Host.Run(0.2);
        }
        Assert.True(game.Host.RunUntil(() => gardener.Screens.Current is PresenterScreen, mostSeconds: 8));
        gardener.Collect();
        game.Host.Run(1);

        // the second plant is harvested once the seeds are sown
        game.Host.Click(gardener.PlaceOf(0));
        Assert.True(game.Host.RunUntil(() => gardener.Plants[1].Growth.State == EmptyState, mostSeconds: 8));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_harvest_that_the_player_did_not_wait_for_is_shown_elsewhere(bool isInEggRoom)
    {
        using var game = new PetGame(tuning: Cakes);
        var gardener = new Gardener(game);
        gardener.Use(GardenToolType.Seeds, 0);
        game.Host.Skip(TimeSpan.FromHours(1));
        game.Host.Run(1);
        game.Host.Click(gardener.PlaceOf(0));
        Assert.True(game.Host.RunUntil(() => gardener.Plants[0].Growth.State == EmptyState));
        if (isInEggRoom)
            game.Host.Do(() => Command.Launch<GoToEggRoom>(game.Host.Game.Container));
        else
            game.Host.Click(game.Resolve<Header>().CloseButton.Rect.MiddleOnScreen);
        Assert.True(game.Host.RunUntil(() => game.Host.Game.Scenes.Find(GardenScene.Name) is null));
        Assert.True(game.Host.RunUntil(() => gardener.Screens.Current is PresenterScreen));
    }

    [Fact]
    public void At_the_last_level_a_harvest_is_never_just_experience()
    {
        const string kind = """{"growTime": 10, "rewardTiers": [{"weight": 50, "levelRewards": [{"rewards": [{"type": "Experience", "value": 3}]}]}, {"weight": 50, "levelRewards": [{"rewards": [{"type": "Food", "value": "Cake"}]}]}]}""";
        using var game = new PetGame(_folder.Path, tuning: ("gardenPotConfigs", $"[{kind}, {kind}, {kind}, {kind}]"));
        game.Resolve<ISavingService>().GetPackage(ExperienceService.LevelKey, 0).Item = 25;
        var gardener = new Gardener(game);
        gardener.PlantAll();
        game.Host.Skip(TimeSpan.FromHours(6));
        game.Host.Run(0.5);
        var cakes = game.Foods.GetFoodRecordByType(FoodType.Cake).Count;
        for (var pot = 0; pot < 4; pot++)
        {
            gardener.Use(GardenToolType.Shovel, pot);
            gardener.Collect();
            game.Host.Run(1);
        }
        Assert.Equal(cakes + 4, game.Foods.GetFoodRecordByType(FoodType.Cake).Count);
    }

    [Fact]
    public void A_plant_without_configured_rewards_gives_an_egg()
    {
        using var game = new PetGame(tuning: ("gardenPotConfigs", """[{"growTime": 30}]"""));
        var gardener = new Gardener(game);
        gardener.Use(GardenToolType.Seeds, 0);
        Assert.Equal(30, (gardener.Plants[0].Growth.End - gardener.Plants[0].Growth.Start).TotalMinutes);
        game.Host.Skip(TimeSpan.FromHours(1));
        game.Host.Run(0.5);
        var eggs = game.Resolve<ILootBoxService>().GetLootBoxesCount();
        gardener.Use(GardenToolType.Shovel, 0);
        gardener.Collect();
        Assert.Equal(eggs + 1, game.Resolve<ILootBoxService>().GetLootBoxesCount());
    }

    /// <summary>The four kinds of plant ripen in 10, 45, 120 and 300 minutes. Fertilizer cuts that to a tenth, and watering shortens it further.</summary>
    [Theory]
    [InlineData(false, """
        1 min: Sprout Sprout Sprout Sprout
        15 min: Harvest Flowering Sprout Sprout
        60 min: Harvest Harvest Flowering Sprout
        100 min: Harvest Harvest Growth Flowering
        240 min: Harvest Harvest Harvest Growth
        1620 min: Harvest Harvest Harvest Harvest
        1740 min: Dead Dead Dead Dead
        43200 min: Dead Dead Dead Dead
        """)]
    [InlineData(true, """
        1 min: Harvest Flowering Flowering Flowering
        3 min: Harvest Growth Flowering Flowering
        10 min: Harvest Harvest Growth Flowering
        22 min: Harvest Harvest Harvest Growth
        60 min: Harvest Harvest Harvest Harvest
        1620 min: Harvest Harvest Harvest Harvest
        1740 min: Dead Dead Dead Dead
        43200 min: Dead Dead Dead Dead
        """)]
    public void Plants_keep_growing_during_an_absence(bool isCaredFor, string absences)
    {
        using var game = new PetGame(tuning: FourKinds);
        var gardener = new Gardener(game);
        gardener.PlantAll();
        if (isCaredFor)
            gardener.CareForAll();
        var left = game.Host.UtcNow;

        foreach (var absence in absences.Split('\n'))
        {
            game.Host.Do(() => _ = Command.Create<ApplyMainGameState>(game.Host.Game.Container).Execute());
            Assert.True(game.Host.RunUntil(() => gardener.Screens.Current is VivarokScreen));
            game.Host.Skip(left + TimeSpan.FromMinutes(int.Parse(absence.Split(' ')[0])) - game.Host.UtcNow);
            gardener = new Gardener(game);
            Assert.Equal(absence, $"{absence.Split(':')[0]}: {string.Join(' ', gardener.States.Select(state => $"{state}"[..^"State".Length]))}");
        }
    }

    [Fact]
    public void Every_kind_of_plant_can_be_harvested_a_day_after_planting_without_any_care()
    {
        using var game = new PetGame();
        var gardener = new Gardener(game);
        gardener.PlantAll();
        game.Host.Skip(TimeSpan.FromHours(24));
        game.Host.Run(0.5);
        Assert.All(gardener.States, state => Assert.Equal(HarvestState, state));
    }

    [Fact]
    public void A_clock_that_is_set_back_stops_neither_plants_nor_refills()
    {
        DateTimeOffset left;
        using (var game = new PetGame(_folder.Path))
        {
            var gardener = new Gardener(game);
            gardener.Use(GardenToolType.Seeds, 0);
            gardener.Water(0, 11);
            Assert.True(gardener.Can.IsRefilling);
            left = game.Host.UtcNow;
        }
        using var next = new PetGame(_folder.Path, left - TimeSpan.FromDays(400));
        var later = new Gardener(next);
        next.Host.Run(61, frame: 0.1f);
        Assert.True(later.Can.IsAvailable);
        next.Host.Skip(TimeSpan.FromMinutes(10));
        next.Host.Run(0.5);
        Assert.Equal(HarvestState, later.Plants[0].Growth.State);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{")]
    [InlineData("null")]
    [InlineData("""{"plantState":"Game.MiniGames.Garden.State.RocketState, X","startedGrowth":true,"plantIndex":0}""")]
    [InlineData("""{"plantState":"Game.MiniGames.Garden.State.SproutState","startedGrowth":true}""")]
    public void A_pot_that_can_t_be_read_is_empty_and_the_others_are_as_they_were(string text)
    {
        using var game = new PetGame();
        var pots = game.Resolve<ISavingService>().GetPackage(GardenCareTaker.Package, new Dictionary<string, string>()).Item;
        pots["0"] = text;
        pots["2"] = """
            {"plantState":"Game.MiniGames.Garden.State.GrowthState, Module, Version=1.0.0.0","stateStartDate":"2026-06-01T10:30:00.5+02:00","stateEndDate":"2026-06-01T16:00:00+02:00","fertilizeCount":1,"startedGrowth":true,"plantIndex":3}
            """;
        var gardener = new Gardener(game);
        Assert.Equal([EmptyState, EmptyState, GrowthState, EmptyState], gardener.States);
        game.Host.Do(game.Resolve<ISavingService>().Save);
        Assert.Equal(new DateTimeOffset(2026, 6, 1, 14, 0, 0, TimeSpan.Zero), (DateTimeOffset)JsonNode.Parse(pots["HARVEST_TIME"])!["targetTime"]!);
    }

    [Fact]
    public void The_can_waters_as_long_as_it_is_held_refills_once_and_loses_nothing_over_a_pot_that_refuses()
    {
        using var game = new PetGame();
        var gardener = new Gardener(game);
        gardener.Water(1, 5);
        Assert.Equal(1, gardener.Can.Progress);

        gardener.Use(GardenToolType.Seeds, 1);
        var end = gardener.Plants[1].Growth.End;
        gardener.Water(1, 3);
        Assert.Equal(60, (end - gardener.Plants[1].Growth.End).TotalSeconds, 1.0);
        gardener.Water(1, 8);
        Assert.Equal(200, (end - gardener.Plants[1].Growth.End).TotalSeconds, 1.0);

        for (var i = 0; i < 10; i++)
        {
            game.Host.Game.SetFocus(i % 2 == 1);
            game.Host.Run(5);
        }
        Assert.False(gardener.Can.IsAvailable);
        game.Host.Run(15);
        Assert.Equal((0, 1), (gardener.Can.AmountValue, gardener.Can.Progress));
        gardener.Water(1, 5);
        game.Host.Run(60);
        Assert.Equal(0.5f, gardener.Can.Progress, 0.02f);
    }

    /// <summary>Simulates each kill by copying the data folder while the game runs.</summary>
    [Fact]
    public void After_a_kill_at_any_moment_a_harvest_is_either_in_its_pot_or_was_given()
    {
        var copies = new List<string>();
        int cakes;
        DateTimeOffset left;
        using (var game = new PetGame(_folder.Path, tuning: Cakes))
        {
            cakes = game.Foods.GetFoodRecordByType(FoodType.Cake).Count;
            var gardener = new Gardener(game);
            gardener.Use(GardenToolType.Seeds, 0);
            game.Host.Skip(TimeSpan.FromHours(1));
            game.Host.Run(1);
            game.Host.Do(game.Resolve<ISavingService>().Save);
            game.Host.Drag(gardener.PlaceOf(GardenToolType.Shovel), gardener.PlaceOf(0));
            for (var i = 0; i < 8; i++)
            {
                // wait for pending writes, because simulated time runs much faster than the disk
                game.Resolve<DataFolder>().Finish();
                copies.Add(_folder.Copy($"killed-{i}"));
                game.Host.Run(0.35);
            }
            left = game.Host.UtcNow;
        }
        var isGiven = copies.ConvertAll(folder =>
        {
            using var next = new PetGame(folder, left, tuning: Cakes);
            next.Host.Do(next.Resolve<ILevelsRewardsService>().ApplyRewardConfigQueue);
            var given = next.Foods.GetFoodRecordByType(FoodType.Cake).Count - cakes;
            Assert.Equal(given == 1 ? EmptyState : HarvestState, new Gardener(next).Plants[0].Growth.State);
            return given == 1;
        });
        Assert.Equal([true, false], isGiven.Distinct().OrderDescending());
    }

    [Fact]
    public void A_tapped_tool_stays_in_hand_until_a_tapped_pot_can_use_it()
    {
        using var game = new PetGame();
        var gardener = new Gardener(game);
        gardener.Use(GardenToolType.Seeds, 0);
        gardener.Use(GardenToolType.Fertilizer, 0);

        var sky = new Vector2(360, 1000);
        foreach (var place in new[] { gardener.PlaceOf(GardenToolType.Seeds), sky, gardener.PlaceOf(0), gardener.PlaceOf(2) })
        {
            game.Host.Click(place);
            game.Host.Run(2);
        }
        Assert.Equal([FloweringState, EmptyState, SproutState, EmptyState], gardener.States);

        // a tap on a plant that can only be watered takes the can for just that tap
        game.Host.Click(gardener.PlaceOf(0));
        Assert.InRange(gardener.Can.Progress, 0.9f, 0.999f);
        game.Host.Run(1);
        game.Host.Click(gardener.PlaceOf(1));
        game.Host.Run(2);
        Assert.Equal(SproutState, gardener.Plants[1].Growth.State);
    }

    [Fact]
    public void Only_the_selected_tool_is_half_as_large_again()
    {
        using var game = new PetGame();
        var gardener = new Gardener(game);
        var sizes = gardener.ToolSizes.ToArray();
        foreach (var tool in Enum.GetValues<GardenToolType>().Where(gardener.Shelf.Contains))
        {
            game.Host.Click(gardener.PlaceOf(tool));
            game.Host.Run(1);
            Assert.Equal(sizes.Select((size, index) => index == (int)tool ? 1.5f * size : size), gardener.ToolSizes);
        }
    }

    [Fact]
    public void A_press_that_finds_the_can_empty_still_counts_as_a_tap()
    {
        using var game = new PetGame();
        var tools = game.Resolve<IGardenToolService>();
        var gardener = new Gardener(game);
        gardener.Use(GardenToolType.Seeds, 1);
        (tools.GetToolRecord(GardenToolType.Fertilizer)!.AmountValue, gardener.Can.AmountValue, gardener.Can.Progress) = (0, 0, 0);
        game.Host.Game.Input.Down(Input.Mouse, gardener.PlaceOf(1));
        game.Host.Step();
        tools.AddTool(GardenToolType.Fertilizer);
        gardener.Release(1);
        game.Host.Run(1);
        Assert.Equal(1, gardener.Plants[1].Growth.FertilizeCount);
    }

    [Fact]
    public void A_unit_won_during_a_refill_can_be_used_at_once_and_does_not_stop_the_refill()
    {
        using var game = new PetGame();
        var gardener = new Gardener(game);
        gardener.Use(GardenToolType.Seeds, 3);
        gardener.Water(3, 11);
        Assert.False(gardener.Can.IsAvailable);

        game.Resolve<IGardenToolService>().AddTool(GardenToolType.WateringCan);
        gardener.Water(3, 5);
        Assert.Equal(0.5f, gardener.Can.Progress, 0.02f);
        game.Host.Run(60);
        Assert.Equal((1, 1), (gardener.Can.AmountValue, gardener.Can.Progress));
    }

    [Fact]
    public void The_number_of_cans_is_hidden_until_the_can_is_back_on_the_shelf()
    {
        using var game = new PetGame();
        game.Resolve<IGardenToolService>().AddTool(GardenToolType.WateringCan);
        var gardener = new Gardener(game);
        var numbers = game.Host.Game.Scenes.Find(GardenScene.Name)!.Root.GetInChildren<Counter>().ToList();
        Assert.True(IsShown());
        gardener.Press(GardenToolType.WateringCan, 1);
        Assert.False(IsShown());
        game.Host.Game.Input.Up(Input.Mouse, gardener.PlaceOf(1));
        game.Host.Run(0.3);
        Assert.False(IsShown());
        game.Host.Run(0.2);
        Assert.True(IsShown());

        bool IsShown() => numbers.Exists(number => number.CountText is { Enabled: true, Text: "2" });
    }

    [Fact]
    public void Leaving_while_a_tool_works_does_not_use_it_up()
    {
        using var game = new PetGame(tuning: ("gardenTools", """[{"type": 0, "amountValue": 1}, {"type": 3, "amountValue": -1}]"""));
        var gardener = new Gardener(game);
        game.Host.Drag(gardener.PlaceOf(GardenToolType.Seeds), gardener.PlaceOf(0));
        game.Host.Run(0.3);
        game.Host.Do(() => Command.Launch<ApplyMainGameState>(game.Host.Game.Container));
        Assert.True(game.Host.RunUntil(() => game.Host.Game.Scenes.Find(HomeScene.Name) is not null));
        gardener = new Gardener(game);
        Assert.Equal((1, EmptyState), (game.Resolve<IGardenToolService>().GetToolRecord(GardenToolType.Seeds)!.AmountValue, gardener.Plants[0].Growth.State));
    }

    [Fact]
    public void Watering_allocates_nothing()
    {
        using var game = new PetGame();
        var gardener = new Gardener(game);
        gardener.Use(GardenToolType.Seeds, 1);
        game.Host.Game.Input.Down(Input.Mouse, Camera.Screen / 2);
        var idle = Allocated();
        gardener.Release(1);
        gardener.Press(GardenToolType.WateringCan, 1);
        Assert.Equal(idle, Allocated());
        Assert.True(gardener.Can.Progress < 0.5f);

        // uses the median of the bytes allocated per frame, because the occasional frame that saves the game allocates more
        long Allocated()
        {
            game.Host.Run(1);
            return Allocations.Of(301, () => game.Host.Step())[150];
        }
    }

    [Theory]
    [InlineData("1")]
    [InlineData("2")]
    public void The_tutorial_leads_from_the_first_seeds_to_the_first_harvest(string fertilizeCountLimit)
    {
        using var game = new PetGame(tuning: [("skipTutorial", "false"), ("fertilizeCountLimit", fertilizeCountLimit)]);
        var gardener = new Gardener(game);
        var hand = game.Host.Game.Scenes.Find(GardenScene.Name)!.Root.GetInChildren<HelpingHand>().Single();
        foreach (var tool in (GardenToolType[])[GardenToolType.Seeds, GardenToolType.Fertilizer, GardenToolType.WateringCan, GardenToolType.Shovel])
        {
            Assert.Equal(Enum.GetValues<GardenToolType>()[..((int)tool + 1)], gardener.Shelf);
            Assert.True(game.Host.RunUntil(() => hand.IsShown, mostSeconds: 2));
            // only one pot is shown; the others ignore tools
            gardener.Use(tool, 3);
            Assert.Equal((1, EmptyState), (gardener.Plants.Count(plant => plant.Node.IsActive), gardener.States.Last()));
            if (tool == GardenToolType.WateringCan)
                gardener.Water(0, 10.5);
            else
                gardener.Use(tool, 0);
        }
        Assert.True(game.Resolve<ITutorialService>().IsStepCompleted(TutorialStep.GardenTutorial));
        Assert.All(gardener.Plants, plant => Assert.True(plant.Node.IsActive));
        Assert.True(game.Resolve<IGardenToolService>().IsToolAvailableToUse(GardenToolType.WateringCan));
    }

    [Fact]
    public void The_tutorial_continues_with_the_plant_of_the_last_visit_and_shows_it_with_the_hand()
    {
        var tuning = ("skipTutorial", "false");
        using (var game = new PetGame(_folder.Path, tuning: tuning))
        {
            var gardener = new Gardener(game);
            Assert.True(game.Host.RunUntil(() => gardener.Plants[0].Node.IsActive));
            gardener.Use(GardenToolType.Seeds, 0);
            Assert.Equal(SproutState, gardener.Plants[0].Growth.State);
        }
        using var next = new PetGame(_folder.Path, tuning: tuning);
        next.Host.Do(() => _ = Command.Create<GoToGarden>(next.Host.Game.Container).Execute());
        Assert.True(next.Host.RunUntil(() => next.Host.Game.Scenes.Find(GardenScene.Name) is not null));
        var plants = next.Host.Game.Scenes.Find(GardenScene.Name)!.Container.Resolve<IReadOnlyList<GardenPlantBehaviour>>();
        Assert.All(plants, plant => Assert.False(plant.Node.IsActive));
        var again = new Gardener(next, isAlreadyLoading: true);
        Assert.True(next.Host.RunUntil(() => plants[0].Node.IsActive));
        Assert.Equal([GardenToolType.Seeds, GardenToolType.Fertilizer], again.Shelf);
        again.Use(GardenToolType.Fertilizer, 0);
        Assert.Equal((1, 1), (plants.Count(plant => plant.Node.IsActive), plants[0].Growth.FertilizeCount));
    }

    [Fact]
    public void A_dead_plant_ripens_anew_on_demand_and_a_pot_shrinks_before_it_is_hidden()
    {
        using var game = new PetGame();
        var gardener = new Gardener(game);
        gardener.Use(GardenToolType.Seeds, 0);
        var plant = gardener.Plants[0];
        game.Host.Do(() => plant.Restore(plant.Growth.Age(TimeSpan.FromDays(3))));
        Assert.Equal(DeadState, plant.Growth.State);
        game.Host.Do(plant.ForceSetHarvest);
        game.Host.Run(0.1);
        Assert.Equal((HarvestState, 0), (plant.Growth.State, plant.PlantIndex));

        game.Host.Do(() => plant.SwitchVisibility(false));
        game.Host.Run(0.2);
        Assert.True(plant.Node.IsActive);
        game.Host.Run(0.5);
        Assert.False(plant.Node.IsActive);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void A_tap_on_the_check_mark_harvests_the_plant_below_it(int pot)
    {
        using var game = new PetGame(tuning: Cakes);
        var gardener = new Gardener(game);
        gardener.PlantAll();
        game.Host.Skip(TimeSpan.FromHours(1));
        game.Host.Run(1);
        var timer = game.Host.Game.Scenes.Find(GardenScene.Name)!.Root.GetInChildren<GardenPlantTimer>().ElementAt(pot);
        game.Host.Click(((RectNode)timer.Node.Find("Ready")!).MiddleOnScreen + new Vector2(0, 25));
        game.Host.Run(2);
        Assert.Equal(Enumerable.Range(0, 4).Select(one => one == pot ? EmptyState : HarvestState), gardener.States);
    }

    [Theory]
    [InlineData("Watch", true)]
    [InlineData("Close", false)]
    public void Moves_are_earned_by_a_video(string button, bool areEarned)
    {
        using var game = new PetGame();
        var modals = game.Resolve<QueueNavigator>(NavigatorId.RootModals);
        GardenMovesModal modal = null!;
        game.Host.Do(() => modal = modals.Enqueue<GardenMovesModal>(GardenMovesModal.GetContextDecorator("test")));
        game.Host.Run(1);
        bool? answer = null;
        game.Host.Do(() => game.Resolve<Waits>().Forget(async () => answer = await modal.GetUserInputResult()));
        game.Host.Click(((RectNode)modal.Node.Find(button)!).MiddleOnScreen);
        game.Host.Run(2);
        Assert.Equal(areEarned, answer);
        Assert.Null(modals.Current);
    }
}
