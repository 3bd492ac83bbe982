/*
 * Plays the way from the grill through the fridge to the melting screen and checks what becomes of
 * the substances. The constructor brings the game to the fridge, so a test begins by opening a
 * substance by its name. Open, Melt, Hold and Click act on whatever screen is current, so they
 * must be called in the order in which a player would go. Dispose ends the game and then checks
 * the errors collected on the way.
 */
using System.Numerics;
using Nubbix.Game.Mechanics.Melting;
using Nubbix.Game.Services.Foods;
using Nubbix.Tests.Home;
using Nubbix.Tests.Pet;
using Nubbix.UI.Fridge;
using Nubbix.UI.Melting;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.Melting;

/// <summary>Tests the flow from the food shelf through the fridge to the melting screen and back.</summary>
public sealed class GrillTests : IDisposable
{
    /// <summary>
    /// One cake and one worm: after the first is melted the fridge still has something to show,
    /// after the second it is empty.
    /// </summary>
    private readonly PetGame _game = new(tuning: ("initialSubstances", """[{"type": "Cake", "count": 1}, {"type": "Worm", "count": 1}]"""));
    private readonly Player _player;

    public GrillTests()
    {
        _player = new Player(_game);
        _player.GoTo("Satiety");
        _player.Click("Grill");
        _player.Host.Run(1);
    }

    private StackNavigator Screens => _game.Resolve<StackNavigator>(NavigatorId.RootScreens);

    public void Dispose()
    {
        _game.Dispose();
        // Checked after the game is disposed, so that errors raised while it shuts down can fail
        // the test as well.
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void Each_substance_becomes_food_once_and_the_last_one_returns_home()
    {
        var cakes = _player.Count(FoodType.Cake);
        Open("Cake");
        Melt();
        // The cake has become one more food, and the single substance record left is the worm's.
        Assert.Equal((cakes + 1, 1), (_player.Count(FoodType.Cake), _game.Foods.GetSubstanceRecordsCount()));
        Assert.NotNull(_game.Host.Game.Scenes.Find(MeltingScene.Name)!.Root.Find("Shine"));
        Click("Done");
        Assert.IsType<FridgeScreen>(Screens.Current);
        Assert.Null(Screens.Current!.Node.Find("Cake"));

        Open("Worm");
        Melt();
        Click("Done");
        // With no substance left, Done leads past the fridge straight home.
        Assert.IsType<VivarokScreen>(Screens.Current);
    }

    [Fact]
    public void Leaving_halfway_keeps_the_substance_for_another_try()
    {
        // The second pass proves that the substance can be opened again after it was left half
        // melted.
        for (var visit = 0; visit < 2; visit++)
        {
            Open("Cake");
            Hold(seconds: 1.5f);
            _player.Host.Game.Input.Press(Key.Back);
            _player.Host.Run(1.2);
            Assert.IsType<FridgeScreen>(Screens.Current);
        }
        Assert.Equal(1, _game.Foods.GetSubstanceRecordByType(FoodType.Cake).Count);
        Assert.Null(_game.Host.Game.Scenes.Find(MeltingScene.Name));
    }

    /// <summary>Double-taps a substance, which must open only one melting screen.</summary>
    private void Open(string substance)
    {
        // The place is read once before both clicks, because after the first click another screen
        // may be current.
        var place = ((RectNode)Screens.Current!.Node.Find(substance)!).MiddleOnScreen;
        _player.Host.Click(place);
        _player.Host.Click(place);
        _player.Host.Run(1.2);
        Assert.IsType<MeltingScreen>(Screens.Current);
    }

    private void Melt()
    {
        // Melts in holds of 1.5 seconds until the praise appears. The limit of 12 keeps a melting
        // that never ends from looping forever, and the assertions of the caller then fail.
        for (var pass = 0; pass < 12 && !Screens.Current!.Node.Find("Praise")!.IsActive; pass++)
            Hold(seconds: 1.5f);
        _player.Host.Run(1);
    }

    private void Hold(float seconds)
    {
        // Moves the finger along a looping curve around (360, 600), from 230 to 490 across and
        // from 500 to 700 down, so that it covers an area instead of one spot. 1.5 seconds make
        // about 90 moves.
        _player.Press(new Vector2(360, 600));
        for (var time = 0f; time < seconds; time += 1 / 60f)
            _player.Move(new Vector2(360 + 130 * MathF.Sin(4 * time), 600 + 100 * MathF.Sin(6 * time)));
        _player.Release(new Vector2(360, 600));
    }

    private void Click(string name)
    {
        _player.Host.Click(((RectNode)Screens.Current!.Node.Find(name)!).MiddleOnScreen);
        _player.Host.Run(1.5);
    }
}
