/*
 * Checks the screen that presents rewards card by card: which cards appear and in what order, when
 * a reward is really given, and what happens on interruptions, restarts and unreadable data. Give
 * hands rewards to IGifts, which queues them and opens the screen, and its task completes when the
 * presentation is over. Collect then plays the part of the player. Tests compare the cards with
 * the stocks and with the reward queue, which must be empty once everything is taken. A second
 * PetGame on the same folder stands for a restart.
 */
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Washing;
using Nubbix.Tests.Pet;
using Nubbix.UI.Rewards;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Rewards;

public sealed class PresenterTests : IDisposable
{
    /// <summary>
    /// Other tests use entries by index, 0 for the cake and 6 for an egg, so new rewards belong at
    /// the end. The two equal eggs are there to share a card, and the duplicate brings a second
    /// cake and a second soap.
    /// </summary>
    private static readonly LevelReward[] Everything =
    [
        new FoodLevelReward { FoodType = FoodType.Cake }, new SoapLevelReward { SoapType = SoapType.Turtle }, new ExperienceLevelReward { Experience = 10 },
        new GardenActionReward { Amount = 5 }, new SubstanceLevelReward { FoodType = FoodType.Worm }, new MiniGameReward { MiniGameId = MiniGameType.Snake },
        new LootBoxLevelReward { LootBoxType = LootBoxType.Color }, new LootBoxLevelReward { LootBoxType = LootBoxType.Color },
        new CustomizationLevelReward { ItemId = "owl_hat" }, new GardenToolLevelReward { ToolType = GardenToolType.WateringCan },
        new DuplicateCustomizationLevelReward { Config = new("cat_hat", new FoodLevelReward { FoodType = FoodType.Cake }, new SoapLevelReward { SoapType = SoapType.Turtle }) },
    ];

    /// <summary>
    /// xUnit creates a new instance for each test case, so profiles are shared only between the
    /// games of one test.
    /// </summary>
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    private static StackNavigator Screens(PetGame game) => game.Resolve<StackNavigator>(NavigatorId.RootScreens);

    /// <summary>
    /// Starts the presentation without waiting for it. The returned task is still running while
    /// cards wait for the player, and is already complete if there was nothing to show.
    /// </summary>
    private static Task Give(PetGame game, params IEnumerable<LevelReward> rewards)
    {
        var shown = Task.CompletedTask;
        game.Host.Do(() => shown = game.Resolve<IGifts>().Give(rewards));
        return shown;
    }

    /// <summary>Clicks through all reward screens and returns the names of the cards in order.</summary>
    private static List<string> Collect(PetGame game)
    {
        // Keeps the card objects rather than their names, so that two successive cards of the same
        // name are counted as two.
        var cards = new List<CollectableObject>();
        Assert.True(game.Host.RunUntil(() =>
        {
            // Runs again and again while a card is on screen, so a card is added only when it
            // differs from the last one. Between two cards there may be none, but two at once make
            // SingleOrDefault throw.
            if (Screens(game).Current!.Node.GetInChildren<CollectableObject>().SingleOrDefault() is { } card && cards.LastOrDefault() != card)
                cards.Add(card);
            // Ends as soon as there is nothing left to take; otherwise TryTake has clicked, and
            // the game continues.
            return !Gifts.TryTake(game.Host);
        }, mostSeconds: 60), $"stuck at {cards.LastOrDefault()?.Node.Name}");
        return [.. cards.Select(card => card.Node.Name)];
    }

    private static void AssertStocks(PetGame game)
    {
        // Fifty cakes from the start, one given directly and one as a substitute for the duplicate
        // hat. The second soap below comes from the same duplicate.
        Assert.Equal((52, 1), (game.Foods.GetFoodRecordByType(FoodType.Cake).Count, game.Foods.GetSubstanceRecordByType(FoodType.Worm).Count));
        Assert.Equal(2, game.Resolve<IWashingService>().GetSoapRecordByType(SoapType.Turtle).Count);
        Assert.Equal(2, game.Resolve<ILootBoxService>().LootBoxRecords.Single(box => box.Type == LootBoxType.Color).Count);
        Assert.True(game.Resolve<ICustomizationService>().IsItemOwned("owl_hat"));
        Assert.Equal(10, game.Experience.CurrentXP);
    }

    [Fact]
    public void One_of_everything_is_collected_card_by_card_and_is_there_after_a_restart()
    {
        using (var game = new PetGame(_folder.Path, tuning: PetGame.FiftyCakes))
        {
            var games = new List<MiniGameType?>();
            // A mini game leaves nothing in the stocks, so its signal is the only sign that it was
            // given.
            game.Resolve<SignalBus>().Subscribe<MiniGameApplySignal>(signal => games.Add(signal.MiniGameType));
            var shown = Give(game, Everything);
            // Eleven rewards make ten cards, as both eggs share one. The order is that of the
            // presenter, not of the list, with experience at the end.
            Assert.Equal(["food", "soap", "garden_tools", "customization", "garden_action", "substance", "mini_game", "loot_box", "custom_duplicate", "exp"], Collect(game));
            Assert.True(shown.IsCompletedSuccessfully);
            Assert.Equal([MiniGameType.Snake], games);
            Assert.DoesNotContain(game.Host.Log, entry => entry.Level == LogLevel.Error);
            AssertStocks(game);
        }
        // Starts without the tuning for fifty cakes, so the stocks can only come from the saved
        // profile.
        using var next = new PetGame(_folder.Path);
        AssertStocks(next);
    }

    [Fact]
    public void Queued_rewards_are_shown_at_the_next_start_but_not_in_the_first_session()
    {
        using (var game = new PetGame(_folder.Path, hasLevels: true))
        {
            // The first start already queues rewards, yet the player stays on the home screen.
            Assert.NotEmpty(game.Resolve<ILevelsRewardsService>().RewardConfigsQueue);
            game.Host.Run(1);
            Assert.IsType<VivarokScreen>(Screens(game).Current);
        }
        using var next = new PetGame(_folder.Path, hasLevels: true);
        // The second start goes straight to the presenter, before any time has passed.
        Assert.IsType<PresenterScreen>(Screens(next).Current);
        Assert.NotEmpty(Collect(next));
        Assert.Empty(next.Resolve<ILevelsRewardsService>().RewardConfigsQueue);
    }

    [Theory]
    [InlineData("true")]
    [InlineData("false")]
    public void A_garment_can_be_tried_on_and_kept_with_or_without_a_box(string withoutBox)
    {
        using var game = new PetGame(_folder.Path, tuning: ("skipChestOnRewardScreen", withoutBox));
        var unlocks = 0;
        game.Resolve<SignalBus>().Subscribe<NewCustomizationUnlockedEvent>(_ => unlocks++);
        var shown = Give(game, new CustomizationLevelReward { ItemId = "owl_hat" });
        game.Host.Run(1);
        // Without a box the garment is visible from the start, so there is nothing to open.
        if (withoutBox == "false")
            Click("Visual");
        Assert.True(game.Host.RunUntil(() => Screens(game).Current!.Node.Find("Try on")!.IsActive));
        // Only the box brings the row of seven items with it.
        Assert.Equal(withoutBox == "false" ? 7 : 0, Screens(game).Current!.Node.GetInChildren<CustomizationCollectableSliderItem>().Count());
        // The garment is unlocked, and announced once, before the player decides whether to wear
        // it.
        Assert.Equal(1, unlocks);

        Click("Try on");
        // Trying on changes only the preview; the current profile takes over the hat after Accept.
        Assert.True(game.Host.RunUntil(() => game.Resolve<ICustomizationPreviewService>().CurrentPreviewProfile.Hat?.Id == "owl_hat"));
        game.Host.Run(1);
        Click("Accept");
        Assert.True(game.Host.RunUntil(() => shown.IsCompleted && Screens(game).Current is VivarokScreen));
        Assert.Equal("owl_hat", game.Resolve<ICustomizationService>().CurrentProfile.Hat?.Id);

        void Click(string button)
        {
            game.Host.Click(((RectNode)Screens(game).Current!.Node.Find(button)!).MiddleOnScreen);
            game.Host.Run(0.5);
        }
    }

    [Fact]
    public void A_tap_anywhere_bursts_a_garments_box_and_then_tries_it_on()
    {
        using var game = new PetGame(tuning: ("skipChestOnRewardScreen", "false"));
        Give(game, new CustomizationLevelReward { ItemId = "owl_hat" });
        game.Host.Run(1);
        game.Host.Click(new(40, 1100));
        Assert.True(game.Host.RunUntil(() => Screens(game).Current!.Node.Find("Try on")!.IsActive));
        // The same point first bursts the box and then acts as the button, so neither tap needs to
        // hit a control.
        game.Host.Click(new(40, 1100));
        Assert.True(game.Host.RunUntil(() => game.Resolve<ICustomizationPreviewService>().CurrentPreviewProfile.Hat?.Id == "owl_hat"));

        // a level-up waits until all gifts are taken
        var screen = Screens(game).Current;
        game.Host.Do(() => game.Experience.AddExperience(801));
        game.Host.Run(3);
        // The presenter must still be in front after three seconds, with the level-up waiting
        // behind it.
        Assert.Same(screen, Screens(game).Current);
    }

    [Fact]
    public void A_garment_can_be_collected_before_its_whole_outfit_was_shown()
    {
        using var game = new PetGame(tuning: ("skipChestOnRewardScreen", "false"));
        var shown = Give(game, new CustomizationLevelReward { ItemId = "owl_hat" });
        game.Host.Run(1);
        game.Host.Click(new(40, 1100));
        // The button can be active while one of its parents is not, so the whole branch is checked
        // before clicking.
        Assert.True(game.Host.RunUntil(() => Screens(game).Current!.Node.Find("Collect")!.IsActiveInTree));
        game.Host.Run(0.5);
        game.Host.Click(((RectNode)Screens(game).Current!.Node.Find("Collect")!).MiddleOnScreen);
        // The short limit is the point of the test: a presenter that first showed the rest of the
        // outfit would exceed it.
        Assert.True(game.Host.RunUntil(() => shown.IsCompleted, mostSeconds: 1));
    }

    [Theory]
    [InlineData("owl_hat", true)]
    [InlineData("cat_hat", false)]
    public void A_duplicate_waits_in_a_box_only_if_it_belongs_to_a_look_and_is_never_new(string item, bool isBoxed)
    {
        using var game = new PetGame();
        var wardrobe = game.Resolve<ICustomizationService>();
        // Happens before the subscription below, so an event from this unlock would not be
        // counted.
        wardrobe.ForceUnlock(wardrobe.ActualItemsSetConfig.Items.First(one => one.Id == item), isNewItem: false);
        var unlocks = 0;
        game.Resolve<SignalBus>().Subscribe<NewCustomizationUnlockedEvent>(_ => unlocks++);
        var shown = Give(game, new DuplicateCustomizationLevelReward { Config = new(item, new FoodLevelReward { FoodType = FoodType.Cake }) });
        game.Host.Run(5);
        var card = Screens(game).Current!.Node;
        // Either the box or the button is there at first: owl_hat belongs to a look and is boxed,
        // cat_hat does not and can be collected directly.
        Assert.Equal((isBoxed, !isBoxed), (card.Find("Box")!.IsActive, card.Find("Collect")!.IsActive));
        game.TakeGifts();
        Assert.True(shown.IsCompletedSuccessfully);
        Assert.Equal(0, unlocks);
    }

    [Theory]
    [InlineData("owl_hat")]
    [InlineData("cat_hat")]
    public void Escape_opens_and_collects_a_duplicate_but_only_once_its_substitute_is_visible(string item)
    {
        using var game = new PetGame();
        var shown = Give(game, new DuplicateCustomizationLevelReward { Config = new(item, new FoodLevelReward { FoodType = FoodType.Cake }) });
        var visible = 0f;
        Assert.True(game.Host.RunUntil(() =>
        {
            // Pressed on each pass, like an impatient player, so a press that is accepted too
            // early would be noticed.
            game.Host.Game.Input.Press(Key.Back);
            // Records the highest opacity of the card while it could be collected. If Escape
            // skipped the substitute, this would stay near zero and fail the range below.
            if (Screens(game).Current!.Node.Find("Card") is { } card && card.Find("Collect")!.IsActiveInTree)
                visible = Math.Max(visible, card.Get<CanvasGroup>()!.Alpha);
            return shown.IsCompleted;
        }, mostSeconds: 8));
        Assert.InRange(visible, 0.5f, 1);
    }

    /// <summary>
    /// One gift is named, equal gifts are named and counted, and different ones share a general
    /// word with a count. Tools show their count even for a single one.
    /// </summary>
    [Theory]
    [InlineData("Cake", RewardType.Food, "Cake")]
    [InlineData("Cake × 2", RewardType.Food, "Cake", "Cake")]
    [InlineData("2 treats", RewardType.Food, "Cake", "Burger")]
    [InlineData("Cake in jelly", RewardType.Substance, "Cake")]
    [InlineData("Cake in jelly × 2", RewardType.Substance, "Cake", "Cake")]
    [InlineData("2 treats in jelly", RewardType.Substance, "Cake", "Burger")]
    [InlineData("Colour egg", RewardType.LootBox, "Color")]
    [InlineData("Colour egg × 2", RewardType.LootBox, "Color", "Color")]
    [InlineData("2 eggs", RewardType.LootBox, "Color", "AllReward")]
    [InlineData("Shovel × 1", RewardType.GardenTools, "Shovel")]
    [InlineData("Shovel × 2", RewardType.GardenTools, "Shovel", "Shovel")]
    public void A_cards_title_names_and_counts_its_gifts(string title, RewardType type, params string[] values)
    {
        using var game = new PetGame();
        Give(game, values.Select(value => new LevelRewardConfig(type, value).ToLevelReward(game.Resolve<Log>())!));
        // One step is enough to build the card, and Single confirms that all gifts of one type
        // share it.
        game.Host.Step();
        Assert.Contains(title, Screens(game).Current!.Node.GetInChildren<CollectableObject>().Single().Node.GetInChildren<Label>().Select(label => label.Text));
    }

    [Fact]
    public void An_item_that_no_longer_exists_counts_as_collected_without_a_card()
    {
        using (var game = new PetGame(_folder.Path))
        {
            // Neither item exists and the mini game has no valid id, so no card is shown and the
            // task is complete when Give returns.
            Assert.True(Give(game, new CustomizationLevelReward { ItemId = "gone" }, new DuplicateCustomizationLevelReward { Config = new("gone", new FoodLevelReward()) }, new MiniGameReward()).IsCompletedSuccessfully);
            Assert.Empty(game.Resolve<ILevelsRewardsService>().RewardConfigsQueue);
        }
        // The log is read after the game has been disposed, so that all its events are in the
        // file.
        var events = File.ReadLines(Path.Combine(_folder.Path, "events.log")).Where(line => line.Contains("presenter_screen")).ToArray();
        Assert.Equal(3, events.Length);
        // Each of the three is reported once as collected, not as closed by the player.
        Assert.All(["customization", "mini_game", "custom_duplicate"], type => Assert.Single(events, line => line.Contains($"type={type}") && line.Contains("by_close=False")));
    }

    [Fact]
    public void A_card_ignores_clicks_until_it_has_appeared()
    {
        using var game = new PetGame(_folder.Path);
        var shown = Give(game, Everything[0]);
        game.Host.Step();
        // This click comes one step after the card was created and must be lost. The two seconds
        // that follow show that it was not merely delayed.
        Gifts.TryTake(game.Host);
        game.Host.Run(2);
        Assert.False(shown.IsCompleted);
        Gifts.TryTake(game.Host);
        Assert.True(game.Host.RunUntil(() => shown.IsCompletedSuccessfully));
    }

    [Fact]
    public void A_presenter_without_anything_to_show_leaves_at_once()
    {
        using var game = new PetGame(_folder.Path);
        Assert.True(Give(game).IsCompletedSuccessfully);
        Assert.IsType<VivarokScreen>(Screens(game).Current);
        game.Host.Step();
        // A mini game without a valid id is dropped, which leaves the presenter as empty as in the
        // first call.
        Assert.True(Give(game, new MiniGameReward()).IsCompletedSuccessfully);
        Assert.IsType<VivarokScreen>(Screens(game).Current);
    }

    [Fact]
    public void Rewards_added_during_a_presentation_are_each_shown_and_given_once()
    {
        using var game = new PetGame(_folder.Path, tuning: PetGame.FiftyCakes);
        var first = Give(game, Everything[0], Everything[6]);
        game.Host.Run(0.2);
        // The first cake's card is already on screen, so the new cakes cannot join it and get a
        // card of their own.
        var second = Give(game, Everything[0], Everything[0]);
        // Four rewards make three cards: one cake, the egg, and then the two later cakes together.
        Assert.Equal(["food", "loot_box", "food"], Collect(game));
        Assert.True(first.IsCompletedSuccessfully && second.IsCompletedSuccessfully);
        // 50 + 1 + 2: a cake given again with the second call would raise this.
        Assert.Equal(53, game.Foods.GetFoodRecordByType(FoodType.Cake).Count);
    }

    /// <summary>An unreadable reward can come from a damaged profile or from a version of the game with other foods.</summary>
    [Fact]
    public void An_unreadable_reward_blocks_neither_other_rewards_nor_the_return_home()
    {
        using var game = new PetGame(_folder.Path);
        // No food is called Moon, so the substitute cannot be created, although the hat itself
        // exists.
        var unknown = new DuplicateCustomizationConfig("cat_hat", new Dictionary<RewardType, string> { [RewardType.Food] = """{"foodType": "Moon"}""" });
        Give(game, new DuplicateCustomizationLevelReward { Config = unknown }, Everything[0]);
        Assert.Equal(["food"], Collect(game));
        // The unreadable reward must leave the queue as well, or it would return at the next
        // start.
        Assert.Empty(game.Resolve<ILevelsRewardsService>().RewardConfigsQueue);
        Assert.IsType<VivarokScreen>(Screens(game).Current);
        Assert.Contains(game.Host.Log, entry => entry.Level == LogLevel.Error);
    }

    /// <summary>The egg card shows the new total, so the eggs must be added before it appears.</summary>
    [Fact]
    public void Each_card_gives_what_it_shows()
    {
        using var game = new PetGame(_folder.Path);
        var eggs = game.Resolve<ILootBoxService>().GetLootBoxesCount();
        Give(game, new CustomizationLevelReward { ItemId = "owl_hat" }, new LootBoxLevelReward(), new LootBoxLevelReward());
        // The egg card comes first although the hat was handed over first, and it already exists
        // when Give returns.
        Assert.IsType<LootBoxCollectable>(Assert.Single(Screens(game).Current!.Node.GetInChildren<CollectableObject>()));
        Assert.Equal(eggs + 2, game.Resolve<ILootBoxService>().GetLootBoxesCount());
    }

    [Fact]
    public void An_interrupted_presenter_leaves_the_remaining_rewards_queued()
    {
        using var game = new PetGame(_folder.Path, tuning: PetGame.FiftyCakes);
        var shown = Give(game, Everything[0], Everything[6]);
        game.Host.Run(0.5);
        // Removes the presenter while the cake's card is shown and the egg is still waiting.
        game.Host.Do(() => Screens(game).ResetTo<VivarokScreen>());
        game.Host.Run(0.5);
        // The task must complete even so, since code that awaits Give would otherwise wait
        // forever.
        Assert.True(shown.IsCompleted);
        Assert.True(game.Resolve<ILevelsRewardsService>().HasRewards);
        // Adds nothing new, but opens the presenter for what is still queued.
        Give(game);
        Assert.Equal(["loot_box"], Collect(game));
        // The cake counted as given once its card was shown, and the second presentation did not
        // give it again.
        Assert.Equal(51, game.Foods.GetFoodRecordByType(FoodType.Cake).Count);
    }

    [Fact]
    public void A_level_reached_through_a_gift_is_celebrated_after_it_and_brings_gifts_of_its_own()
    {
        using var game = new PetGame(_folder.Path, hasLevels: true);
        Give(game, new ExperienceLevelReward { Experience = 90 });
        Assert.Contains("exp", Collect(game));
        Assert.True(game.Host.RunUntil(() => Screens(game).Current is LevelUpScreen));
        // The 90 points lead to level 3 in one go, so a single celebration covers two levels.
        Assert.Equal(3, game.Experience.Level);
        // the rewards of the two new levels include a mini game
        Assert.Contains("mini_game", Collect(game));
        Assert.Empty(game.Resolve<ILevelsRewardsService>().RewardConfigsQueue);
        // Leaves time for another celebration or card to appear; the game must have settled on the
        // home screen instead.
        game.Host.Run(2);
        Assert.IsType<VivarokScreen>(Screens(game).Current);
    }
}
