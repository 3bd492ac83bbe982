using System.Numerics;
using Nubbix.Game.Activities;
using Nubbix.Game.MiniGames.Garden;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Services.Saving;
using Nubbix.Tests.EggRoom;
using Nubbix.Tests.Garden;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Washing;
using Nubbix.UI.Customization;
using Nubbix.UI.EggRoom;
using Nubbix.UI.Filming;
using Nubbix.UI.Tasks;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Home;

/// <summary>What the bubble beside the pet says, and where it leads.</summary>
public sealed class GuidanceTests
{
    /// <summary>From his first lesson on, with nobody's help. After each wish he leaves the pet alone for half an hour.</summary>
    [Fact]
    public void Whoever_does_what_the_bubble_says_sees_everything_and_the_pet_lacks_nothing()
    {
        using var game = new PetGame(hasLevels: true, tuning: ("skipTutorial", "false"));
        new Newcomer(game).FollowUntil(TutorialStep.EnergyContext);
        var follower = new Follower(game);
        var end = game.Host.UtcNow.AddHours(RandomRun.IsLong ? 96 : 24);
        while (game.Host.UtcNow < end)
        {
            follower.FulfilWish();
            game.Host.Skip(TimeSpan.FromMinutes(30));
        }
        Assert.Equal(
            [GameActivityType.Satiety, GameActivityType.Hygiene, GameActivityType.Energy, GameActivityType.MiniGame, GameActivityType.Customization, GameActivityType.LootBox, GameActivityType.Garden],
            follower.Wishes.Except([GameActivityType.Camera]).Order());
        // the hand at its button may come before the wish
        Assert.True(game.Resolve<ITutorialService>().IsStepCompleted(TutorialStep.VideoRecordingScreenOpen));
        Assert.Empty(follower.Player.Errors);
    }

    [Fact]
    public void The_egg_of_the_first_lesson_is_wished_for_though_it_is_in_no_stock()
    {
        using var game = new PetGame(tuning: ("initialLootBox", "[]"));
        var follower = new Follower(game);
        game.Host.Do(game.Resolve<ITutorialService>().Reopen);
        Assert.Equal(0, game.Resolve<ILootBoxService>().GetLootBoxesCount());
        Assert.Equal(GameActivityType.LootBox, follower.ClickBubble());
        Assert.True(game.Host.RunUntil(() => follower.Screens.Current is EggRoomScreen));
    }

    [Theory]
    [InlineData(0.5f, 1, 0.1f, GameActivityType.Satiety)]
    [InlineData(0.5f, 0.2f, 0.1f, GameActivityType.Hygiene)]
    [InlineData(0.6f, 0.5f, 0.1f, GameActivityType.Hygiene)]
    [InlineData(0.6f, 1, 0.1f, GameActivityType.Energy)]
    [InlineData(0.5f, 1, 0.1f, GameActivityType.Energy, "true")]
    [InlineData(0.5f, 1, 0.3f, GameActivityType.Satiety, "true")]
    public void The_pet_wishes_for_what_it_needs_first(float satiety, float washing, float energy, GameActivityType wish, string hasPlayWall = "false")
    {
        using var game = new PetGame(tuning: ("isPlayWallEnabled", hasPlayWall));
        game.Set(PropertyType.Satiety, satiety);
        game.Set(PropertyType.Washing, washing);
        game.Set(PropertyType.Energy, energy);
        game.Host.Run(4);
        Assert.Equal(wish, new Player(game).Wish);
    }

    [Theory]
    [InlineData(1, 1, GameActivityType.LootBox)]
    [InlineData(0.05f, 1, GameActivityType.Satiety)]
    [InlineData(1, 0.05f, GameActivityType.Energy)]
    public void Nobody_learns_anything_new_while_the_pet_starves_or_falls_asleep(float satiety, float energy, GameActivityType wish)
    {
        using var game = new PetGame();
        game.Host.Do(game.Resolve<ITutorialService>().Reopen);
        game.Set(PropertyType.Satiety, satiety);
        game.Set(PropertyType.Energy, energy);
        game.Host.Run(4);
        Assert.Equal(wish, new Player(game).Wish);
    }

    [Fact]
    public void A_hand_that_points_at_something_new_waits_for_a_hungry_pet_and_goes_when_nobody_follows()
    {
        using var game = new PetGame();
        var (player, tutorial) = (new Player(game), game.Resolve<ITutorialService>());
        game.Host.Do(() =>
        {
            tutorial.Reopen();
            tutorial.SetStepCompleted(TutorialStep.EggRoomTutorialTypeEgg);
            tutorial.SetStepCompleted(TutorialStep.MiniGameOpening);
            tutorial.SetStepCompleted(TutorialStep.GardenOpening);
            tutorial.SetStepCompleted(TutorialStep.SidePanelExpand);
        });
        player.GoTo("Satiety");
        player.GoTo("Mood");
        Assert.True(game.Host.RunUntil(HasHand, 10));
        game.Set(PropertyType.Satiety, 0.05f);
        Assert.True(game.Host.RunUntil(() => player.Wish == GameActivityType.Satiety && !HasHand(), 10));
        game.Set(PropertyType.Satiety, 1);
        Assert.True(game.Host.RunUntil(HasHand, 10));
        game.Host.Run(15);
        Assert.False(HasHand());

        bool HasHand() => game.Home.Root.GetInChildren<HelpingHand>().Any(hand => hand.IsShown);
    }

    [Fact]
    public void The_bubble_is_silent_while_somebody_else_speaks()
    {
        using var game = new PetGame();
        var follower = new Follower(game);
        Assert.True(game.Host.RunUntil(() => follower.Player.Wish != GameActivityType.None, 10));
        game.Host.Do(() => game.Resolve<SignalBus>().Fire(new PropertyLevelRequireSignal(game.Properties.PropertiesSet.Get(PropertyType.Satiety)!)));
        Assert.Equal(GameActivityType.None, follower.Player.Wish);
        Assert.True(game.Host.RunUntil(() => follower.Player.Wish != GameActivityType.None, 10));
    }

    /// <summary>Both stand beside its head.</summary>
    [Fact]
    public void What_the_pet_thinks_of_makes_room_for_the_bubble()
    {
        using var game = new PetGame();
        // at table the bubble is silent
        new Player(game).GoTo("Satiety");
        game.Set(PropertyType.Satiety, 0);
        Assert.True(game.Host.RunUntil(() => game.Home.Root.Find("thought") is not null, 60), "It thinks of nothing");
        game.Host.Do(() => game.Home.Container.Resolve<Attention>().Call(this, Voice.Wish));
        game.Host.Run(0.6);
        Assert.Null(game.Home.Root.Find("thought"));
    }

    [Fact]
    public void An_unreadable_plant_is_one_more_reason_to_go_to_the_garden()
    {
        using var game = new PetGame(tuning: PetGame.CheapLevels);
        game.ReachLevel(3);
        var follower = new Follower(game);
        game.Host.Do(() => game.Resolve<ISavingService>().GetPackage(GardenCareTaker.Package, new Dictionary<string, string>()).Item["0"] = "{weeds");
        Assert.True(game.Host.RunUntil(() => follower.Player.Wish == GameActivityType.Garden, 10));
    }

    [Fact]
    public void Nobody_is_led_to_the_garden_before_he_has_the_energy_for_it()
    {
        using var game = new PetGame(tuning: [PetGame.CheapLevels, ("gardenBubbleNotificationMinEnergy", "5"), ("gardenUserEnergyRestorationSpeed", "10")]);
        var monitor = game.Resolve<TargetGameActivityMonitor>();
        game.ReachLevel(3);
        game.Resolve<ISavingService>().GetPackage("USER_ENERGY", 20).Item = 3;
        game.Host.Run(1);
        Assert.False(monitor.IsAvailable(typeof(GardenAvailabilityChecker)));
        // two an hour
        game.Host.Skip(TimeSpan.FromHours(1));
        game.Host.Run(1);
        Assert.True(monitor.IsAvailable(typeof(GardenAvailabilityChecker)));
    }
}

/// <summary>Somebody who does what the bubble and a hand beside it say, with nothing but the mouse and Escape.</summary>
internal sealed class Follower
{
    private readonly PetGame _game;
    private bool _isPatient;

    public Follower(PetGame game)
    {
        _game = game;
        Player = new Player(game);
        Player.ComeHome();
    }

    public Player Player { get; }
    public List<GameActivityType> Wishes { get; } = [];
    public StackNavigator Screens => _game.Resolve<StackNavigator>(NavigatorId.RootScreens);

    public GameActivityType ClickBubble()
    {
        do
        {
            Assert.True(_game.Host.RunUntil(() => !_game.TakeGift() && !FollowHand() && Player.Wish != GameActivityType.None), "The pet has nothing to say");
            _game.Host.Run(1);
        }
        // a hand may have something to show first
        while (Player.Wish == GameActivityType.None);
        var wish = Player.Wish;
        Player.Click("Bubble/Body");
        return wish;
    }

    public void FulfilWish() => Fulfil(ClickBubble());

    /// <summary>After the click on the bubble.</summary>
    public void Fulfil(GameActivityType wish)
    {
        Wishes.Add(wish);
        Look();
        _game.Host.Run(1);
        switch (wish)
        {
            case GameActivityType.Satiety:
                Eat();
                break;
            case GameActivityType.Hygiene:
                Wash();
                break;
            case GameActivityType.Energy:
                Sleep();
                break;
            case GameActivityType.Customization:
                Assert.IsType<CustomizationItemPreviewScreen>(Screens.Current);
                break;
            case GameActivityType.MiniGame:
                Play();
                break;
            case GameActivityType.LootBox:
                Open(new EggOpener(_game, isAlreadyLoading: true));
                break;
            case GameActivityType.Garden:
                Tend(new Gardener(_game, isAlreadyLoading: true));
                break;
        }
        Look();
        Player.ComeHome();
    }

    /// <summary>False when there is none. The panel that one unfolds he folds again, and at what is to do today and at the mirror he only looks.</summary>
    private bool FollowHand()
    {
        if (_game.Host.Game.Scenes.Find(HomeScene.Name) is null && Screens.Current is not VideoRecordingScreen)
            return true;
        if (Screens.Current is TasksScreen or VideoRecordingScreen)
            Player.ComeHome();
        else if (_game.Home.Container.Resolve<SideButtonsPanel>().IsExpanded)
            Fold();
        else if (_game.Home.Root.GetInChildren<HelpingHand>().Any(hand => hand.IsShown))
            new Newcomer(_game).Follow();
        else
            return false;
        return true;
    }

    private void Fold()
    {
        // the button moves while the panel unfolds
        _game.Host.Run(1);
        Player.Click("Side panel/Expand");
    }

    private void Look() => Assert.All([PropertyType.Satiety, PropertyType.Hygiene, PropertyType.Energy], need =>
        Assert.True(_game.Level(need) > 0, $"{need} is 0 at {_game.Host.SinceStart} after {string.Join(", ", Wishes)}"));

    private void Eat()
    {
        Assert.IsType<SatietyScreen>(Player.CareScreens.Current);
        while (_game.Level(PropertyType.Satiety) < 0.85f)
        {
            Assert.True(_game.Host.RunUntil(() => !_game.TakeGift() && _game.Machine.CurrentState is IdleState), "the pet never stops chewing");
            _game.Host.Run(0.5);
            var level = _game.Level(PropertyType.Satiety);
            Player.Click($"{_game.Foods.FoodRecords[0].Type}");
            Assert.True(_game.Host.RunUntil(() => _game.Level(PropertyType.Satiety) > level + 0.05f, 10), "the pet doesn't eat");
        }
    }

    private void Wash()
    {
        Assert.IsType<WashingScreen>(Player.CareScreens.Current);
        var bather = new Bather(_game);
        bather.RubWithSoap(_game.Resolve<IWashingService>().SoapRecords[0].Type);
        bather.Rinse();
        Assert.True(_game.Level(PropertyType.Hygiene) > 0.9f, "the pet doesn't become clean");
    }

    /// <summary>One night he waits, the next he can't.</summary>
    private void Sleep()
    {
        Assert.IsType<EnergyScreen>(Player.CareScreens.Current);
        Player.Click("Light");
        _game.Host.Run(3);
        _isPatient = !_isPatient;
        if (_isPatient)
        {
            while (_game.Level(PropertyType.Energy) < 1)
            {
                _game.Host.Skip(TimeSpan.FromMinutes(1));
                _game.Host.Step();
            }
        }
        else
        {
            Player.Click("Skip");
            _game.Host.Run(6);
        }
        Assert.True(_game.Level(PropertyType.Energy) > 0.75f, "the pet doesn't sleep");
    }

    /// <summary>As well as one can who taps and looks elsewhere.</summary>
    private void Play()
    {
        Assert.True(_game.Host.RunUntil(() => _game.Host.Game.Scenes.Find(HomeScene.Name) is null), "no game begins");
        for (var tap = 0; tap < 60; tap++)
        {
            _game.Host.Click(new Vector2(360, 300));
            _game.Host.Run(0.5);
        }
    }

    private void Open(EggOpener opener) => Assert.True(_game.Host.RunUntil(() =>
    {
        opener.Play();
        return Player.IsHome || opener.IsFree && opener.Boxes.GetLootBoxesCount() == 0;
    }, 600));

    private void Tend(Gardener gardener)
    {
        for (var pot = 0; pot < gardener.Plants.Count; pot++)
        {
            if (gardener.Plants[pot].Growth.State is PlantState.HarvestState or PlantState.DeadState)
            {
                gardener.Use(GardenToolType.Shovel, pot);
                gardener.Collect();
                _game.Host.Run(1);
            }
            if (gardener.Plants[pot].Growth.State == PlantState.EmptyState)
                gardener.Use(GardenToolType.Seeds, pot);
            if (gardener.Plants[pot].Growth.State == PlantState.SproutState)
                gardener.Use(GardenToolType.Fertilizer, pot);
        }
    }
}
