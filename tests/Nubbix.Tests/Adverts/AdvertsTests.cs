using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Services.Ads;
using Nubbix.Tests.Home;
using Nubbix.Tests.Pet;
using Nubbix.UI.Adverts;
using Nubbix.UI.Offers;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Adverts;

public class AdvertsTests
{
    private static readonly (string, string)[] ShortCooldowns =
    [
        ("interTimeoutInSecondsForInterCountFirstSession", "[100, 200]"), ("interTimeoutInSeconds", "300"), ("interDelayAfterRewardInSeconds", "1000"), ("rewardForInterEnabled", "false"),
    ];

    /// <summary>Tuning that shows an interstitial at every change of screen.</summary>
    internal static readonly (string, string)[] AtEveryChance =
    [
        ("interTimeoutInSecondsForInterCountFirstSession", "[]"), ("interTimeoutInSeconds", "0"), ("interDelayAfterRewardInSeconds", "0"),
        ("firstSessionInterAfterContextsSwitch", "0"), ("interEachContextSwitch", "1"),
    ];

    [Fact]
    public void Interstitials_respect_the_cooldowns_after_adverts_and_rewarded_videos()
    {
        var network = new InstantNetwork();
        using var game = new PetGame(hasAdverts: true, change: container => container.Value<IAdNetwork>(network), tuning: ShortCooldowns);
        // seconds to wait before each request, and whether an advert is shown
        (double Wait, bool IsShown)[] requests = [(90, false), (10, true), (190, false), (10, true), (290, false), (10, true), (290, false), (10, true)];
        Assert.Equal(requests.Select(request => request.IsShown), requests.Select(request =>
        {
            game.Host.Skip(TimeSpan.FromSeconds(request.Wait));
            return Ask(game, ads => ads.TryShowInterstitial("anywhere"));
        }));

        Assert.True(Ask(game, ads => ads.TryShowRewarded("anything")));
        game.Host.Skip(TimeSpan.FromSeconds(900));
        Assert.False(Ask(game, ads => ads.TryShowInterstitial("anywhere")));
        game.Host.Skip(TimeSpan.FromSeconds(100));
        Assert.True(Ask(game, ads => ads.TryShowInterstitial("anywhere")));
        Assert.Equal(6, network.Shown.Count);
    }

    [Fact]
    public void No_interstitial_is_shown_before_the_tutorial_is_finished()
    {
        using var game = new PetGame(hasAdverts: true, tuning: [.. AtEveryChance, ("rewardForInterEnabled", "false"), ("skipTutorial", "false")]);
        Assert.False(Ask(game, ads => ads.TryShowInterstitial("anywhere")));
        var lessons = game.Resolve<ITutorialService>();
        game.Host.Do(() => Array.ForEach(Enum.GetValues<TutorialStep>(), lessons.SetStepCompleted));
        Assert.True(Ask(game, ads => ads.TryShowInterstitial("anywhere")));
    }

    /// <summary>The game's start counts as the first change. The player cares for the pet only between the fourth and the fifth.</summary>
    [Theory]
    [InlineData("false", 3, 5, 7)]
    [InlineData("true", 5)]
    public void Changes_of_care_context_show_an_interstitial_at_the_configured_interval(string afterActivity, params int[] expected)
    {
        var network = new InstantNetwork();
        using var game = new PetGame(hasAdverts: true, change: container => container.Value<IAdNetwork>(network), tuning:
        [
            .. AtEveryChance[..3], ("rewardForInterEnabled", "false"),
            ("firstSessionInterAfterContextsSwitch", "3"), ("interEachContextSwitch", "2"), ("interAfterContextActivity", afterActivity),
        ]);
        game.Host.Run(1);
        var contexts = game.Home.Container.Resolve<ContextControlSystem>();
        Assert.Equal(expected, Enumerable.Range(2, 7).Where(change =>
        {
            if (change == 5)
                game.Host.Do(contexts.ActivateContext);
            var before = network.Shown.Count;
            game.Host.Do(() => _ = contexts.ActivateSpecificContext(change % 2 == 0 ? ContextType.Satiety : ContextType.Mood, byUi: true));
            game.Host.Run(1);
            return network.Shown.Count > before;
        }));
    }

    [Fact]
    public void Ad_free_time_adds_up_and_its_end_does_not_undo_a_permanent_removal()
    {
        using var folder = new TemporaryFolder();
        DateTimeOffset left;
        using (var game = new PetGame(folder.Path, hasAdverts: true, tuning: AtEveryChance))
        {
            Assert.True(Monetization(game).IsAdsEnabled);
            game.Host.Do(() => Monetization(game).DisableAdsTemp(24));
            game.Host.Do(() => Monetization(game).DisableAdsTemp(24));
            game.Host.Skip(TimeSpan.FromHours(47));
            game.Host.Run(1);
            Assert.False(Monetization(game).IsAdsEnabled);
            Assert.True(Ask(game, ads => ads.TryShowRewarded("on request")));
            left = game.Host.UtcNow;
        }
        using (var game = new PetGame(folder.Path, left, hasAdverts: true, tuning: AtEveryChance))
        {
            Assert.False(Monetization(game).IsAdsEnabled);
            game.Host.Skip(TimeSpan.FromHours(1));
            game.Host.Run(1);
            Assert.True(Monetization(game).IsAdsEnabled);

            game.Host.Do(() => Monetization(game).DisableAdsTemp(1));
            game.Host.Do(() => Monetization(game).SetAdsEnabled(false));
            game.Host.Skip(TimeSpan.FromHours(2));
            game.Host.Run(1);
            Assert.False(Monetization(game).IsAdsEnabled);
        }
    }

    [Fact]
    public void A_room_change_announces_an_advert_and_continues_after_it_is_closed()
    {
        using var game = Practice(AtEveryChance);
        var player = new Player(game);
        var (alerts, adverts) = (game.Resolve<QueueNavigator>(NavigatorId.RootAlerts), game.Resolve<QueueNavigator>(NavigatorId.RootAdverts));
        player.Click("Bottom panel/Satiety");
        Assert.True(game.Host.RunUntil(() => alerts.Current is PreInterAlert, 1));
        Assert.True(game.Host.RunUntil(() => adverts.Current is PracticeAdvert, 4));
        // the advert can't be closed early, and pauses while the window has no focus
        game.Host.Game.Input.Press(Key.Back);
        game.Host.Run(4);
        game.Host.Game.SetFocus(false);
        game.Host.Run(20, frame: 0.1f);
        game.Host.Game.SetFocus(true);
        game.Host.Game.Input.Press(Key.Back);
        game.Host.Step();
        Assert.IsType<PracticeAdvert>(adverts.Current);
        game.Host.Run(2);
        game.Host.Game.Input.Press(Key.Back);
        game.Host.Run(1);
        Assert.Null(adverts.Current);
        Assert.IsType<SatietyScreen>(player.CareScreens.Current);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void A_watched_video_saves_one_egg_and_a_cancelled_one_gives_none()
    {
        using var folder = new TemporaryFolder();
        string[] killed;
        int eggs;
        using (var game = Practice([], folder.Path))
        {
            game.Host.Run(1);
            eggs = game.Resolve<ILootBoxService>().LootBoxRecords.Sum(record => record.Count);
            bool? isGiven = null;
            Take();
            game.Host.Run(5);
            // ten clicks in quick succession
            for (var click = 0; click < 10; click++)
                game.Host.Click(Stop());
            game.Host.Run(1);
            Assert.False(isGiven);

            Take();
            game.Host.Run(9.5);
            Assert.Null(isGiven);
            game.Resolve<DataFolder>().Finish();
            var before = folder.Copy("killed before the end");
            Assert.True(game.Host.RunUntil(() => isGiven == true, 2));
            game.Host.Run(0.1);
            game.Resolve<DataFolder>().Finish();
            killed = [before, folder.Copy("killed right after it")];

            void Take()
            {
                isGiven = null;
                game.Host.Do(() => game.Resolve<Waits>().Forget(async () => isGiven = await game.Resolve<RandomEggs>().Take()));
                game.Host.Run(0.5);
            }

            System.Numerics.Vector2 Stop() =>
                game.Resolve<QueueNavigator>(NavigatorId.RootAdverts).Current?.Node.GetInChildren<Button>().FirstOrDefault()?.Rect.MiddleOnScreen ?? new(360, 84);
        }
        Assert.Equal([0, 1], killed.Select(copy =>
        {
            using var game = new PetGame(copy);
            game.TakeGifts();
            return game.Resolve<ILootBoxService>().LootBoxRecords.Sum(record => record.Count) - eggs;
        }));
    }

    [Theory]
    [InlineData("throws", false)]
    [InlineData("never answers", false)]
    [InlineData("is never ready", false)]
    [InlineData("fails", false)]
    [InlineData("forgets the reward", false)]
    [InlineData("closes twice", true)]
    public void The_game_continues_after_any_ad_network_failure(string trouble, bool gives)
    {
        var network = new InstantNetwork
        {
            HasAny = trouble != "is never ready",
            Breaks = trouble == "throws",
            ShowEvents = trouble switch
            {
                "never answers" => [],
                "fails" => [AdEventType.DisplayFailed],
                "forgets the reward" => [AdEventType.Displayed, AdEventType.Dismissed],
                _ => [AdEventType.Displayed, AdEventType.RewardReceived, AdEventType.Dismissed, AdEventType.Dismissed],
            },
        };
        using var game = new PetGame(hasAdverts: true, change: container => container.Value<IAdNetwork>(network), tuning: [.. AtEveryChance, ("rewardForInterEnabled", "false")]);
        // let the home scene's own advert request finish
        game.Host.Run(2);
        var (shows, ends) = (0, 0);
        game.Resolve<SignalBus>().Subscribe<InterstitialShowSignal>(() => shows++);
        game.Resolve<SignalBus>().Subscribe<InterstitialShownSignal>(() => ends++);
        var start = game.Host.SinceStart;
        Ask(game, ads => ads.TryShowInterstitial("anywhere"));
        Assert.InRange((game.Host.SinceStart - start).TotalSeconds, 0, 1.1);
        Assert.Equal(shows, ends);

        Assert.Equal(gives, Ask(game, ads => ads.TryShowRewarded("anything")));
        game.Host.Run(1);
        // an alert says that no video advert is available, unless the advert did play
        Assert.Equal(trouble is "closes twice" or "forgets the reward" ? null : typeof(NoVideoAlert), game.Resolve<QueueNavigator>(NavigatorId.RootAlerts).Current?.GetType());
        Assert.True(game.Host.Listen(1).Max() > 0, "the game stays silent");
        Assert.DoesNotContain(game.Host.Log, entry => entry.Level == LogLevel.Error);
    }

    [Fact]
    public void A_video_skips_the_night_once_and_only_while_the_pet_sleeps()
    {
        var network = new InstantNetwork { ShowEvents = [AdEventType.Displayed] };
        using var game = new PetGame(hasAdverts: true, change: container => container.Value<IAdNetwork>(network));
        var player = new Player(game);
        player.GoTo("Energy");
        player.Click("Light");
        player.Host.Run(2);
        player.Click("Skip");
        player.Host.Run(0.5);
        player.Click("Light");
        player.Click("Skip");
        player.Host.Run(0.5);
        Assert.IsType<SleepState>(game.Machine.CurrentState);

        // the player closed the video early and can try again
        Report(AdEventType.Dismissed);
        Assert.IsType<SleepState>(game.Machine.CurrentState);
        player.Click("Skip");
        player.Host.Run(0.5);
        Report(AdEventType.RewardReceived, AdEventType.Dismissed);
        player.Host.Run(4);
        Assert.IsType<MoodScreen>(player.CareScreens.Current);
        Assert.Equal([AdFormat.Rewarded, AdFormat.Rewarded], network.Shown);

        void Report(params AdEventType[] events)
        {
            foreach (var eventType in events)
                game.Host.Do(() => network.Report(AdFormat.Rewarded, eventType));
            player.Host.Run(0.5);
        }
    }

    /// <summary>The first time skip is the last lesson of the main tutorial.</summary>
    [Theory]
    [InlineData("false", 0)]
    [InlineData("true", 1)]
    public void The_first_time_skip_shows_an_interstitial_only_if_the_tutorial_may_have_adverts(string isAllowed, int expected)
    {
        var network = new InstantNetwork();
        using var game = new PetGame(hasAdverts: true, change: container => container.Value<IAdNetwork>(network), tuning:
            [.. AtEveryChance[..3], ("rewardForInterEnabled", "false"), ("skipTutorial", "false"), ("adsEnabledInTutorial", isAllowed), ("interActivationTutorialStep", "\"TimeSkip\"")]);
        foreach (var step in new[] { TutorialStep.Squishing, TutorialStep.Feeding, TutorialStep.Washing })
            game.Host.Do(() => game.Resolve<ITutorialService>().SetStepCompleted(step));
        var player = new Player(game);
        game.Host.Do(() => game.Resolve<SignalBus>().Fire(new TopLevelContextChangeRequestSignal(ContextType.Energy)));
        player.Host.Run(1);
        player.Click("Light");
        player.Host.Run(2);
        player.Click("Skip");
        player.Host.Run(5);
        Assert.True(game.Resolve<ITutorialService>().IsGameFlowTutorialCompleted());
        Assert.Equal(expected, network.Shown.Count);
    }

    [Fact]
    public void Two_taps_on_the_food_box_give_one_pack_for_one_video()
    {
        var network = new InstantNetwork { ShowEvents = [AdEventType.Displayed] };
        using var game = new PetGame(change: container => container.Value<IAdNetwork>(network), tuning: [("initialFoods", "[]"), ("adsBoxFoods", """[{"type": "Cake", "count": 2}, {"type": "Apple", "count": 1}]""")]);
        var player = new Player(game);
        player.GoTo("Satiety");
        player.Click("Food box");
        player.Click("Food box");
        player.Host.Run(0.5);
        game.Host.Do(() => network.Report(AdFormat.Rewarded, AdEventType.RewardReceived));
        game.Host.Do(() => network.Report(AdFormat.Rewarded, AdEventType.Dismissed));
        player.Host.Run(1);
        game.TakeGifts();
        Assert.Equal((2, 1), (player.Count(FoodType.Cake), player.Count(FoodType.Apple)));
    }

    [Fact]
    public void The_banner_returns_when_every_hide_call_has_been_undone()
    {
        using var game = Practice([("bannerEnabled", "true")]);
        var ads = Monetization(game);
        Assert.True(ads.IsBannerActive);
        Assert.True(game.Resolve<Scene>().Root.Find("Banner")?.IsActive);
        Action[] steps = [ads.HideBanner, ads.HideBanner, ads.ShowBanner, ads.ShowBanner, ads.ShowBanner];
        Assert.Equal([false, false, false, true, true], steps.Select(step =>
        {
            game.Host.Do(step);
            return ads.IsBannerActive;
        }));
        // the side panel makes room for the banner
        var panel = (RectNode)game.Home.Root.Find("Side panel")!;
        game.Host.Run(0.1f);
        var height = panel.MiddleOnScreen.Y;
        game.Host.Do(() => ads.SetAdsEnabled(false));
        Assert.False(ads.IsBannerActive);
        game.Host.Run(0.1f);
        Assert.Equal(height + PracticeBanner.Height, panel.MiddleOnScreen.Y, tolerance: 1);
    }

    [Fact]
    public void The_settings_button_opens_the_no_ads_offer_only_while_it_shows_that_icon()
    {
        using var game = new PetGame(hasAdverts: true);
        var (button, modals) = (game.Host.Game.Scenes.All.SelectMany(scene => scene.Root.GetInChildren<SettingsAdsOfferButton>()).First(), game.Resolve<QueueNavigator>(NavigatorId.RootModals));
        game.Host.Do(button.ShowNoAdsButton);
        game.Host.Do(button.Node.Get<Button>()!.Click);
        Assert.IsType<NoAdsFullscreenModal>(modals.Current);
        game.Host.Run(1);
        game.Host.Game.Input.Press(Key.Back);
        game.Host.Run(6);
        game.Host.Do(button.Node.Get<Button>()!.Click);
        Assert.IsType<SettingsModal>(modals.Current);
    }

    internal static PetGame Practice((string, string)[] tuning, string? folder = null, int seed = 1) =>
        new(folder, seed: seed, hasAdverts: true, change: container => container.Value<IAdNetwork>(container.Resolve<PracticeNetwork>()), tuning: tuning);

    private static IAdsMonetizationService Monetization(PetGame game) => game.Resolve<IAdsMonetizationService>();

    private static bool Ask(PetGame game, Func<IAdsMonetizationService, Task<bool>> ask)
    {
        Task<bool> answer = null!;
        game.Host.Do(() => answer = ask(Monetization(game)));
        Assert.True(game.Host.RunUntil(() => answer.IsCompleted, 20));
        return answer.Result;
    }
}
