using Nubbix.Game.Activities;
using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.MiniGames.Garden;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok;
using Nubbix.Services.Saving;
using Nubbix.Tests.EggRoom;
using Nubbix.Tests.Garden;
using Nubbix.Tests.Pet;
using Nubbix.UI.Customization;
using Nubbix.UI.EggRoom;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Home;

/// <summary>What the bubble beside the pet says, and where it leads.</summary>
public sealed class GuidanceTests
{
    /// <summary>Every wish takes him some four minutes.</summary>
    [Fact]
    public void Whoever_does_what_the_bubble_says_sees_everything_and_the_pet_lacks_nothing()
    {
        using var game = new PetGame(tuning: PetGame.CheapLevels);
        game.ReachLevel(3);
        var follower = new Follower(game);
        var isLong = Environment.GetEnvironmentVariable("NUBBIX_LONG") is not null;
        var end = game.Host.UtcNow.AddHours(isLong ? 8 : 1);
        while (game.Host.UtcNow < end)
        {
            follower.FulfilWish();
            game.Host.Skip(TimeSpan.FromMinutes(4));
            game.Host.Run(0.1);
            Assert.All([PropertyType.Satiety, PropertyType.Hygiene, PropertyType.Energy], need => Assert.True(game.Level(need) > 0, $"{need} is 0 after {string.Join(", ", follower.Wishes)}"));
        }
        Assert.Equal(
            [GameActivityType.Satiety, GameActivityType.Hygiene, GameActivityType.Energy, GameActivityType.MiniGame, GameActivityType.Customization, GameActivityType.LootBox, GameActivityType.Garden],
            follower.Wishes.Distinct().Order());
        Assert.DoesNotContain(game.Host.Log, entry => entry.Level == LogLevel.Error);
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

    [Fact]
    public void An_unreadable_plant_is_one_more_reason_to_go_to_the_garden()
    {
        using var game = new PetGame(tuning: PetGame.CheapLevels);
        game.ReachLevel(3);
        var follower = new Follower(game);
        game.Host.Do(() => game.Resolve<ISavingService>().GetPackage(GardenCareTaker.Package, new Dictionary<string, string>()).Item["0"] = "{weeds");
        Assert.True(game.Host.RunUntil(() => follower.Player.Wish == GameActivityType.Garden, 10));
    }
}

/// <summary>Somebody who does what the bubble says.</summary>
internal sealed class Follower
{
    private readonly PetGame _game;

    public Follower(PetGame game)
    {
        _game = game;
        while (game.Experience.TargetXP == 1)
            game.Host.Do(() => game.Experience.AddExperience(1));
        GoHome();
    }

    public Player Player => new(_game);
    public List<GameActivityType> Wishes { get; } = [];
    public StackNavigator Screens => _game.Resolve<StackNavigator>(NavigatorId.RootScreens);

    public GameActivityType ClickBubble()
    {
        Assert.True(_game.Host.RunUntil(() => Player.Wish != GameActivityType.None), "The pet has nothing to say");
        _game.Host.Run(1);
        var wish = Player.Wish;
        Player.Click("Bubble/Body");
        return wish;
    }

    public void FulfilWish()
    {
        var wish = ClickBubble();
        Wishes.Add(wish);
        _game.Host.Run(1);
        switch (wish)
        {
            case GameActivityType.Satiety:
                Assert.IsType<SatietyScreen>(Player.CareScreens.Current);
                Player.Click("Burger");
                _game.Host.Run(5);
                break;
            case GameActivityType.Hygiene:
                Assert.IsType<WashingScreen>(Player.CareScreens.Current);
                _game.Set(PropertyType.Washing, 1);
                _game.Set(PropertyType.Cleaning, 1);
                break;
            case GameActivityType.Energy:
                Assert.IsType<EnergyScreen>(Player.CareScreens.Current);
                _game.Set(PropertyType.Energy, 1);
                break;
            case GameActivityType.Customization:
                Assert.IsType<CustomizationItemPreviewScreen>(Screens.Current);
                _game.Host.Game.Input.Press(Key.Back);
                _game.Host.Run(1);
                break;
            case GameActivityType.MiniGame:
                Assert.True(_game.Host.RunUntil(() => _game.Host.Game.Scenes.Find(HomeScene.Name) is null));
                _game.Host.Run(6);
                _game.Set(PropertyType.Energy, _game.Level(PropertyType.Energy) - 0.1f);
                break;
            case GameActivityType.LootBox:
                var opener = new EggOpener(_game);
                Assert.True(_game.Host.RunUntil(() =>
                {
                    opener.Play();
                    return opener.IsFree && opener.Boxes.GetLootBoxesCount() == 0;
                }, 600));
                break;
            case GameActivityType.Garden:
                Tend(new Gardener(_game));
                break;
        }
        GoHome();
    }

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

    private void GoHome()
    {
        _game.Host.Do(() => _ = Command.Create<ApplyMainGameState>(_game.Host.Game.Container).Execute());
        Assert.True(_game.Host.RunUntil(() => Screens.Current is VivarokScreen && _game.Host.Game.Scenes.Find(HomeScene.Name) is not null));
        _game.Host.Run(1);
        _game.TakeGifts();
    }
}
