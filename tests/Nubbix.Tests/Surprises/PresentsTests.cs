using System.Numerics;
using Nubbix.Game.Activities;
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Presents;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.Vivarok;
using Nubbix.Services.Ads;
using Nubbix.Services.Saving;
using Nubbix.Tests.Adverts;
using Nubbix.Tests.Home;
using Nubbix.Tests.Pet;
using Nubbix.UI.FortuneWheel;
using Nubbix.UI.Garden;
using Nubbix.UI.Presents;
using Nubbix.UI.Rewards;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Surprises;

public sealed class PresentsTests : IDisposable
{
    private PetGame? _game;

    public void Dispose() => _game?.Dispose();

    private StackScreen? Screen => _game!.Resolve<StackNavigator>(NavigatorId.RootScreens).Current;

    [Fact]
    public void The_present_under_the_balloon_leads_to_the_wheel_and_another_comes_only_once_the_home_is_loaded_again()
    {
        var game = Start();
        var flying = Fly(game);
        game.Host.Click(((RectNode)flying.Find("Present")!).MiddleOnScreen);
        Assert.True(game.Host.RunUntil(() => Screen is FortuneWheelScreen, mostSeconds: 3));
        Spin(game);
        Assert.False(game.Host.RunUntil(() => flying.IsActive, mostSeconds: 120, frame: 0.1f));
        GoToGardenAndBack(game);
        Fly(game);
    }

    [Fact]
    public void The_balloon_returns_at_once_after_a_cancelled_video_and_if_tuned_so_after_each_present()
    {
        var game = Start(("presentOncePerSession", "false"));
        var network = (InstantNetwork)game.Resolve<IAdNetwork>();
        foreach (var isWatched in new[] { false, true, true })
        {
            network.ShowEvents = isWatched ? new InstantNetwork().ShowEvents : [AdEventType.Displayed, AdEventType.Dismissed];
            game.Host.Click(((RectNode)Fly(game).Find("Present")!).MiddleOnScreen);
            game.Host.Run(1.5);
            Assert.Equal(isWatched, Screen is FortuneWheelScreen);
            if (isWatched)
                Spin(game);
        }
    }

    [Fact]
    public void A_new_player_gets_a_balloon_after_the_first_mini_game()
    {
        var game = _game = new PetGame(hasLevels: true, hasSurprises: true, tuning: ("skipTutorial", "false"));
        new Newcomer(game).FollowUntil(TutorialStep.EnergyContext);
        game.Host.Run(3);
        game.TakeGifts();
        Assert.False(game.Host.RunUntil(HasBalloon, mostSeconds: 10));
        new Player(game).Click("Side panel/MiniGames");
        game.Host.Run(2);
        new Newcomer(game).Follow();
        Assert.True(game.Host.RunUntil(() => game.Host.Game.Scenes.Find("StairMaster") is not null && Screen is null));
        game.Host.Run(3);
        new Player(game).ComeHome();
        Assert.True(game.Host.RunUntil(HasBalloon, mostSeconds: 60, frame: 0.1f));

        bool HasBalloon() => game.Home.Root.Find("Flying")!.IsActive;
    }

    [Fact]
    public void The_balloon_stays_and_holds_back_no_suggestion_hand_or_other_present()
    {
        var game = Start();
        var (flying, player, presents) = (Fly(game), new Player(game), game.Resolve<IPresentService>());
        FillNeeds(game);
        var hand = (RectNode)game.Home.Root.Add(HelpingHand.Template(priority: PromptPriority.Hint));
        Assert.True(game.Host.RunUntil(() => player.Wish != GameActivityType.None, mostSeconds: 5));
        hand.Get<HelpingHand>()!.Tap(() => Camera.Screen / 2);
        Assert.True(game.Host.RunUntil(() => hand.Get<HelpingHand>()!.IsShown, mostSeconds: 5));
        hand.Destroy();
        Assert.True(game.Host.RunUntil(() => presents.LevelRewards is not null, mostSeconds: 300, frame: 0.1f));
        Assert.True(flying.IsActive);
    }

    [Fact]
    public void The_side_present_waits_while_the_pet_is_hungry()
    {
        var game = Start();
        var player = new Player(game);
        FillNeeds(game);
        game.Set(PropertyType.Satiety, 0.05f);
        Assert.True(game.Host.RunUntil(() => player.Wish == GameActivityType.Satiety, mostSeconds: 5));
        game.Host.Run(1);
        game.Resolve<PresentService>().EndRest();
        Assert.False(game.Host.RunUntil(() => game.Resolve<IPresentService>().LevelRewards is not null || player.Wish != GameActivityType.Satiety, mostSeconds: 20));
    }

    [Fact]
    public void The_side_present_makes_room_for_the_hand_at_the_light_bulb_and_then_returns()
    {
        var game = Start();
        var player = new Player(game);
        FillNeeds(game);
        player.GoTo("Satiety");
        game.Resolve<PresentService>().EndRest();
        var drawer = (RectNode)game.Home.Root.Find("Side present")!;
        Assert.True(game.Host.RunUntil(() => drawer.IsActive, mostSeconds: 5));
        player.GoTo("Energy");
        Assert.True(game.Host.RunUntil(() => player.CareScreens.Current is EnergyScreen { Pointer.IsShown: true }, mostSeconds: 1));
        Assert.False(drawer.IsActive);
        game.Host.Run(12);
        player.GoTo("Satiety");
        Assert.True(drawer.IsActive, "the present's time ran out while it was hidden");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Neither_the_balloon_nor_a_toast_covers_the_header(bool hasTabs)
    {
        var game = _game = new PetGame(hasTabs: hasTabs, hasSurprises: true, tuning: ("dailyRewardConfig", "[]"));
        var (flying, header, toasts) = (Fly(game), game.Resolve<Header>(), game.Resolve<QueueNavigator>(NavigatorId.RootGameNotifications));
        game.Host.Do(() => game.Resolve<SignalBus>().Fire(new TopLevelContextChangeRequestSignal(ContextType.Satiety)));
        game.Host.Run(5);
        var tasks = header.TasksButton.Button;
        RectNode[] buttons = [(RectNode)tasks.Find("Face")!, (RectNode)tasks.Find("Badge")!, header.LootBoxAmountPanel.RectTransform, header.CloseButton.Rect];
        var presents = new[] { "Balloon", "Present" }.Select(name => (RectNode)flying.Find(name)!).ToList();
        // one swing of the balloon takes 6 seconds
        Assert.False(game.Host.RunUntil(() => presents.Any(IsOverHeader), mostSeconds: 6));

        game.Set(PropertyType.Satiety, 0.5f);
        game.Set(PropertyType.Satiety, 0.95f);
        Assert.True(game.Host.RunUntil(() => toasts.Current is not null, mostSeconds: 3));
        game.Host.Run(1.5);
        Assert.False(IsOverHeader((RectNode)toasts.Current!.Node.Find("Panel")!));

        bool IsOverHeader(RectNode node) => buttons.Any(button =>
        {
            var (distance, reach) = (Vector2.Abs(node.MiddleOnScreen - button.MiddleOnScreen), (node.Size * node.Parent!.Scale.X + button.Size) / 2);
            return distance.X < reach.X && distance.Y < reach.Y;
        });
    }

    [Fact]
    public void A_spin_paid_by_a_video_survives_a_kill_and_is_given_once()
    {
        using var folder = new TemporaryFolder();
        var killed = new PetGame(folder.Path, hasSurprises: true, tuning: ("dailyRewardConfig", "[]"));
        // dispose only the host, which skips the save on quit
        using (killed.Host)
        {
            killed.Host.Click(((RectNode)Fly(killed).Find("Present")!).MiddleOnScreen);
            Assert.True(killed.Host.RunUntil(() => IsAtWheel(killed), mostSeconds: 3));
        }
        using (var game = new PetGame(folder.Path))
        {
            Assert.True(game.Host.RunUntil(() => IsAtWheel(game), mostSeconds: 10));
            var before = Things(game);
            Spin(game);
            Assert.True(Things(game) > before);
        }
        using var last = new PetGame(folder.Path);
        Assert.False(last.Host.RunUntil(() => IsAtWheel(last), mostSeconds: 10));
    }

    [Fact]
    public void The_balloon_stays_during_feeding_and_bursts_without_a_gift()
    {
        var game = Start();
        var flying = Fly(game);
        game.Host.Do(() => game.Resolve<SignalBus>().Fire(new TopLevelContextChangeRequestSignal(ContextType.Satiety)));
        game.Host.Run(1);
        Assert.True(flying.IsActive);
        game.Host.Click(((RectNode)flying.Find("Balloon")!).MiddleOnScreen);
        Assert.True(game.Host.RunUntil(() => !flying.IsActive, mostSeconds: 7));
        Assert.IsType<VivarokScreen>(Screen);
        Assert.Empty(game.Resolve<ILevelsRewardsService>().RewardConfigsQueue);
        Assert.False(game.Host.RunUntil(() => flying.IsActive, mostSeconds: 10));
    }

    [Fact]
    public void The_balloon_leaves_with_the_care_screens_and_returns_two_seconds_after_them()
    {
        var game = Start();
        var (flying, player) = (Fly(game), new Player(game));
        player.GoTo("Hygiene");
        Assert.True(game.Host.RunUntil(() => !flying.IsActive, mostSeconds: 2));
        Assert.True(game.Host.RunUntil(() => player.CareScreens.Current is WashingScreen, mostSeconds: 2));
        game.Host.Run(3);
        player.Click("Bottom panel/Satiety");
        Assert.True(game.Host.RunUntil(() => player.CareScreens.Current is SatietyScreen, mostSeconds: 2));
        Assert.False(game.Host.RunUntil(() => flying.IsActive, mostSeconds: 1.9));
        Assert.True(game.Host.RunUntil(() => flying.IsActive, mostSeconds: 0.2));
    }

    [Fact]
    public void A_side_present_times_out_and_a_later_one_gives_its_rewards_once()
    {
        var game = Start();
        var (presents, tasks) = (game.Resolve<IPresentService>(), game.Resolve<IGameTasksService>());
        game.Host.Do(() => game.Resolve<SignalBus>().Fire(new TopLevelContextChangeRequestSignal(ContextType.Satiety)));
        Assert.True(game.Host.RunUntil(() => presents.LevelRewards is not null, mostSeconds: 300, frame: 0.1f));
        var drawer = (RectNode)game.Home.Root.Find("Side present")!;
        game.Host.Run(5);
        Assert.True(drawer.IsActive);
        Assert.InRange(presents.DisappearTimer!.TimeLeft, 4, 6);
        Assert.True(game.Host.RunUntil(() => !drawer.IsActive, mostSeconds: 7));
        Assert.Null(presents.LevelRewards);

        Assert.True(game.Host.RunUntil(() => presents.LevelRewards is not null, mostSeconds: 300, frame: 0.1f));

        // the present is still there after a short trip
        GoToGardenAndBack(game);
        drawer = (RectNode)game.Home.Root.Find("Side present")!;
        game.Host.Run(1);
        var (promised, before) = (presents.LevelRewards!.Rewards.Count, Things(game));
        game.Host.Click(drawer.MiddleOnScreen);
        game.Host.Click(drawer.MiddleOnScreen);
        game.Host.Run(1);
        game.TakeGifts();
        game.Host.Run(1);
        Assert.Equal(before + promised, Things(game));
        Assert.False(drawer.IsActive);
        Assert.False(game.Host.RunUntil(() => presents.LevelRewards is not null, mostSeconds: 175, frame: 0.1f));
        Assert.True(game.Host.RunUntil(() => presents.LevelRewards is not null, mostSeconds: 6, frame: 0.1f));
    }

    [Fact]
    public void Filling_every_need_shows_progress_toasts_and_gives_one_egg_a_day()
    {
        var game = Start();
        var toasts = game.Resolve<QueueNavigator>(NavigatorId.RootGameNotifications);
        var sinceLastReward = game.Host.Game.Clock.UtcNow.ToUnixTimeMilliseconds() - game.Resolve<ISavingService>().GetPackage("PROPERTY_FILL_REWARD/LAST_TIME", 0L).Item;
        Assert.InRange(sinceLastReward, TimeSpan.MillisecondsPerDay, TimeSpan.MillisecondsPerDay + 60_000);
        Fill(PropertyType.Satiety);
        Assert.True(game.Host.RunUntil(() => toasts.Current is GameNotificationPropertyFilledScreen, mostSeconds: 3));
        Fill(PropertyType.Satiety);
        Assert.True(game.Host.RunUntil(() => toasts.Current is null, mostSeconds: 8));
        Fill(PropertyType.Mood);
        Assert.True(game.Host.RunUntil(() => toasts.Current is not null, mostSeconds: 3));
        var eggs = game.Resolve<ILootBoxService>().GetLootBoxesCount();
        for (var day = 1; day <= 2; day++)
        {
            Fill(PropertyType.Washing);
            Fill(PropertyType.Cleaning);
            Assert.True(game.Host.RunUntil(() => Screen is PresenterScreen, mostSeconds: 60));
            game.TakeGifts();
            game.Host.Run(8);
            Assert.Equal(eggs + day, game.Resolve<ILootBoxService>().GetLootBoxesCount());
            FillAll();
            Assert.False(game.Host.RunUntil(() => Screen is PresenterScreen || toasts.Current is GameNotificationPropertyFilledScreen, mostSeconds: 60, frame: 0.1f));
            game.Host.Skip(TimeSpan.FromDays(1));
            Fill(PropertyType.Satiety);
            Fill(PropertyType.Mood);
        }

        void FillAll()
        {
            foreach (var type in new[] { PropertyType.Satiety, PropertyType.Mood, PropertyType.Washing, PropertyType.Cleaning })
                Fill(type);
        }

        void Fill(PropertyType type)
        {
            game.Set(type, 0.5f);
            game.Set(type, 0.95f);
        }
    }

    private PetGame Start(params (string, string)[] tuning) => _game = new PetGame(hasSurprises: true, tuning: [("sidePresentFrequency", "180"), .. tuning]);

    private static RectNode Fly(PetGame game)
    {
        var flying = (RectNode)game.Home.Root.Find("Flying")!;
        Assert.True(game.Host.RunUntil(() => flying.IsActive, mostSeconds: 10));
        game.Host.Run(10);
        return flying;
    }

    private static void GoToGardenAndBack(PetGame game)
    {
        game.Host.Do(() => Command.Launch<GoToGarden>(game.Host.Game.Container));
        Assert.True(game.Host.RunUntil(() => game.Host.Game.Scenes.Find(HomeScene.Name) is null, mostSeconds: 2));
        new Player(game).ComeHome();
    }

    /// <summary>Fills all needs to just below the level that triggers the gift for full needs.</summary>
    private static void FillNeeds(PetGame game)
    {
        foreach (var need in new[] { PropertyType.Satiety, PropertyType.Mood, PropertyType.Washing, PropertyType.Cleaning, PropertyType.Energy })
            game.Set(need, 0.85f);
    }

    private static bool IsAtWheel(PetGame game) => game.Resolve<StackNavigator>(NavigatorId.RootScreens).Current is FortuneWheelScreen;

    /// <summary>Spins once, takes the gift and leaves the wheel.</summary>
    private static void Spin(PetGame game)
    {
        game.Host.Run(1);
        game.Host.Click(Camera.Screen / 2);
        game.Host.Run(7);
        game.TakeGifts();
        game.Host.Run(1);
        game.Host.Game.Input.Press(Key.Back);
        Assert.True(game.Host.RunUntil(() => !IsAtWheel(game), mostSeconds: 3));
    }

    private static int Things(PetGame game) => game.Foods.FoodRecords.Concat(game.Foods.SubstancesRecords).Sum(food => food.Count)
        + Enum.GetValues<SoapType>().Sum(soap => game.Resolve<IWashingService>().GetSoapRecordByType(soap).Count);
}
