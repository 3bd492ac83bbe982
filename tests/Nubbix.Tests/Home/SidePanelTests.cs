/*
 * Covers folding and unfolding the side panel and what depends on it: the Back key, the bubble,
 * the badge, the neighbouring buttons and the tutorial lesson. The constructor prepares a game and
 * a player that have already run for a second, and xUnit creates and disposes them anew for each
 * test case. Tests that need other settings build a local game and leave the shared one idle. The
 * Expand button both opens and closes the panel, so the meaning of a click depends on the state
 * that the clicks before it left behind.
 */
using Nubbix.Game.Activities;
using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.Analytics;
using Nubbix.Tests.Pet;
using Nubbix.UI.Offers;
using Nubbix.UI.Shop;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Home;

/// <summary>Tests the collapsible side panel of the home screen.</summary>
public sealed class SidePanelTests : IDisposable
{
    private readonly PetGame _game;
    private readonly Player _player;

    public SidePanelTests()
    {
        _game = new PetGame(tuning: ("initialLootBox", "[]"));
        _player = new Player(_game);
        _game.Host.Run(1);
    }

    private SideButtonsPanel Panel => _game.Home.Container.Resolve<SideButtonsPanel>();
    /// <summary>
    /// Measured anew on each access, so a test has to store the folded height before it expands the
    /// panel.
    /// </summary>
    private float Height => Panel.Rect.Size.Y;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_panel_shows_two_entries_and_expands_to_all()
    {
        // Two active entries show while the panel is folded and the rest are hidden. With five
        // active entries, hidden is 3 and the panel must grow by three times the height of the
        // Settings entry.
        var (folded, entry, hidden) = (Height, _player.Find("Side panel/Settings")!.Size.Y, Panel.Entries.Children.Count(one => one.IsActive) - 2);
        Press("Expand");
        Assert.Equal(folded + hidden * entry, Height, 0.01f);
        Press("Expand");
        Assert.Equal(folded, Height, 0.01f);

        // The second word of a logged line is the event's name. Other events are filtered out, so
        // the check demands exactly one expansion and one collapse, in that order.
        var events = _game.Resolve<CloudAnalyticsModule>().Lines.Select(line => line.Split(' ')[1]).Where(line => line.StartsWith("side_panel", StringComparison.Ordinal));
        Assert.Equal(["side_panel_expand", "side_panel_collapse"], events);
    }

    [Fact]
    public void Escape_collapses_the_panel_before_it_leads_home()
    {
        _player.GoTo("Satiety");
        Press("Expand");
        Escape();
        // The first Back may only fold the panel; the feeding screen has to stay open, which is
        // why the player isn't home yet.
        Assert.Equal((false, false), (Panel.IsExpanded, _player.IsHome));
        Escape();
        Assert.True(_player.IsHome);

        void Escape()
        {
            _game.Host.Game.Input.Press(Key.Back);
            _game.Host.Run(1);
        }
    }

    [Theory]
    [InlineData("true", "Mood")]
    [InlineData("true", "Satiety")]
    [InlineData("true", "Energy")]
    [InlineData("true", "Hygiene")]
    [InlineData("false", "Mood")]
    [InlineData("false", "Hygiene")]
    public void The_expanded_panel_overlaps_no_button(string hasBottomPanel, string need)
    {
        using var game = new PetGame(tuning: ("useBottomTabbar", hasBottomPanel));
        var player = new Player(game);
        if (need != "Mood")
            player.GoTo(need);
        player.Click("Side panel/Expand");
        game.Host.Run(2);
        // Buttons whose middle lies outside the 720 wide screen are left out, as they can't be
        // clicked there.
        var buttons = game.Home.Root.Find("Care")!.GetInChildren<Button>().Where(button => button.IsRunning && button.Rect.MiddleOnScreen.X is > 0 and < 720).ToArray();
        // Assert.All passes on an empty list, so this first proves that the search found the
        // panel's own entries.
        Assert.Contains(buttons, button => button.Node.Name == "Settings");
        // A hit test at the middle of each button must lead back to the same button. If something
        // else covers it, the paths differ, and if nothing is hit, the path is null.
        Assert.All(buttons, button => Assert.Equal(button.Node.Path, game.Resolve<Canvases>().Hit(button.Rect.MiddleOnScreen)?.GetInParents<Button>()?.Node.Path));
    }

    [Fact]
    public void The_bubble_hides_while_the_panel_is_expanded()
    {
        Assert.True(_game.Host.RunUntil(HasWish, 10));
        Press("Expand");
        Assert.False(HasWish());
        _player.GoTo("Satiety");
        // Going to a care screen folds the panel by itself, so the next Press expands it again.
        Assert.False(Panel.IsExpanded);
        Assert.True(_game.Host.RunUntil(HasWish, 10));

        Press("Expand");
        // Twenty seconds are twice the time in which a wish has to appear above, so its absence is
        // due to the panel and not to an unlucky moment.
        _game.Host.Run(20, 0.1f);
        Assert.Equal((true, false), (Panel.IsExpanded, HasWish()));
        Press("Expand");
        Assert.True(HasWish());

        bool HasWish() => _player.Wish != GameActivityType.None;
    }

    [Fact]
    public void A_panel_that_loses_its_third_entry_while_expanded_can_still_be_collapsed()
    {
        using var game = new PetGame(hasTabs: true);
        var player = new Player(game);
        game.Host.Run(1);
        player.Click("Side panel/Expand");
        game.Host.Do(() => game.Resolve<SignalBus>().Fire(new LimitedOfferReceivedSignal()));
        game.Host.Run(1);
        player.Click("Side panel/Expand");
        game.Host.Run(1);
        // An expanded panel suppresses the wish, so a wish here shows that the second click did
        // collapse the panel.
        Assert.NotEqual(GameActivityType.None, player.Wish);
        // With only two entries left nothing is hidden, so the button goes away, but not before
        // the panel is folded.
        Assert.False(player.Find("Side panel/Expand")!.IsActive);
    }

    [Fact]
    public void The_collapsed_panel_shows_a_badge_for_news_in_hidden_entries()
    {
        using var game = new PetGame(tuning: [("initialLootBox", "[]")]);
        var player = new Player(game);
        game.Host.Run(1);
        Assert.False(HasDot());
        game.Host.Do(() => game.Resolve<ILootBoxService>().AddLootBox(LootBoxType.Color, 1));
        game.Host.Run(1);
        Assert.True(HasDot());
        Fold();
        Assert.False(HasDot());
        Fold();
        Assert.True(HasDot());

        bool HasDot() => player.Find("Side panel/Expand/Badge")!.Get<Image>()!.Enabled;

        // Toggles the panel: the first call unfolds it, which reveals the news and removes the
        // badge, and the second folds it again.
        void Fold()
        {
            player.Click("Side panel/Expand");
            game.Host.Run(1);
        }
    }

    [Fact]
    public void The_food_screens_garden_button_makes_room_for_a_long_panel()
    {
        using var game = new PetGame(tuning: ("useBottomTabbar", "false"));
        var player = new Player(game);
        player.ComeHome();
        player.Click("Arrows/right");
        // the button for the look of the day (an outfit offer) is the panel's eighth entry
        game.Host.Do(() => player.Find("Side panel/Gift")!.IsActive = true);
        // The first click expands the panel and must push the garden button off the left edge; the
        // second collapses it and must bring the button back.
        foreach (var isShown in new[] { false, true })
        {
            player.Click("Side panel/Expand");
            game.Host.Run(2);
            Assert.Equal(isShown, player.PlaceOf("Screens/Satiety/Garden").X > 0);
        }
    }

    [Fact]
    public void A_hand_shows_how_to_expand_the_panel()
    {
        ReopenLesson();
        // the timer of the hint to expand the panel pauses while another screen covers the home
        var screens = _game.Resolve<StackNavigator>(NavigatorId.RootScreens);
        _game.Host.Do(() => screens.Push<ShopScreen>());
        _game.Host.Run(1);
        // The hand must stay away for the full five seconds, so this part takes its time even when
        // it succeeds.
        Assert.False(_game.Host.RunUntil(() => _game.Home.Root.GetInChildren<HelpingHand>().Any(hand => hand.IsShown), 5));
        _game.Host.Do(() => screens.Pop());
        _game.Host.Run(1);
        new Newcomer(_game).FollowUntil(TutorialStep.SidePanelExpand);
        Assert.True(Panel.IsExpanded);
    }

    [Fact]
    public void Expanding_the_panel_on_any_care_screen_ends_its_lesson()
    {
        ReopenLesson();
        _player.GoTo("Energy");
        Press("Expand");
        // No hint is followed here, so the step has to be completed by the expansion itself, away
        // from the pet's main screen.
        Assert.True(_game.Resolve<ITutorialService>().IsStepCompleted(TutorialStep.SidePanelExpand));
    }

    private void ReopenLesson()
    {
        _game.Host.Do(() =>
        {
            _game.Resolve<ITutorialService>().Reopen();
            Command.Launch<ApplyMainGameState>(_game.Host.Game.Container);
        });
        _game.Host.Run(3);
        // Guards both lesson tests: if the step still counted as completed, they could pass
        // without the panel teaching anything.
        Assert.False(_game.Resolve<ITutorialService>().IsStepCompleted(TutorialStep.SidePanelExpand));
    }

    /// <summary>
    /// Clicks an entry of the shared game's panel and waits a second, so callers can read the
    /// height, the wish and the state right after it.
    /// </summary>
    private void Press(string name)
    {
        _player.Click($"Side panel/{name}");
        _game.Host.Run(1);
    }
}
