/*
 * Turns washing gestures into presses, moves and strokes at screen positions, so that tests can
 * soap and rinse the pet in one call. The members look up the washing scene anew on each use, so
 * the tub has to be open before they are called. A gesture ends with a wait that gives the game
 * time to react, except TakeSoap, which leaves the button held.
 */
using System.Numerics;
using Nubbix.Game.Mechanics.Washing;
using Nubbix.Game.Services.Washing;
using Nubbix.Tests.Home;
using Nubbix.Tests.Pet;

namespace Nubbix.Tests.Washing;

/// <summary>Simulates a player's mouse input in the washing scene.</summary>
internal sealed class Bather(PetGame game)
{
    private static readonly Vector2 Cloud = new(360, 1075);

    private readonly Player _player = new(game);

    private Scene Bath => game.Host.Game.Scenes.Find(WashingScene.Name)!;

    public WashingUI Shelf => Bath.Root.Find("Soaps")!.Get<WashingUI>()!;

    /// <summary>How many bubbles cover the pet.</summary>
    public int Foam => Bath.Container.Resolve<FoamView>().BubbleViews.Count(bubble => bubble.IsActive);

    private Vector2 PlaceOf(SoapType soap) => ((RectNode)Shelf.Node.Find($"{soap}")!).MiddleOnScreen;

    public void Tap(SoapType soap)
    {
        game.Host.Click(PlaceOf(soap));
        game.Host.Run(0.6);
    }

    /// <summary>
    /// Drags the soap up off the shelf in two moves and keeps the button down; the caller has to
    /// release it.
    /// </summary>
    public void TakeSoap(SoapType soap)
    {
        var place = PlaceOf(soap);
        _player.Press(place);
        _player.Move(place + new Vector2(0, 40));
        _player.Move(place + new Vector2(0, 200));
    }

    /// <summary>Takes a soap and rubs it over the whole pet.</summary>
    public void RubWithSoap(SoapType soap)
    {
        TakeSoap(soap);
        for (var row = 0; row < 12; row++)
        {
            // Rows run from 560 up to 1022 and alternate in direction, so each begins on the side
            // where the last one ended and the held soap makes no jump across the pet.
            var y = 560 + 42 * row;
            _player.Stroke(new Vector2(row % 2 == 0 ? 100 : 620, y), new Vector2(row % 2 == 0 ? 620 : 100, y));
        }
        _player.Release(new Vector2(360, 900));
        game.Host.Run(1);
    }

    /// <summary>Sweeps the shower from side to side, calling afterSweep after each sweep.</summary>
    public void Rinse(Action? afterSweep = null)
    {
        _player.Press(Cloud);
        for (var sweep = 0; sweep < 4; sweep++)
        {
            var (from, to) = sweep % 2 == 0 ? (110, 610) : (610, 110);
            _player.Stroke(new Vector2(from, Cloud.Y), new Vector2(to, Cloud.Y), frames: 80);
            // The button is still down here, so the callback sees the state in the middle of
            // rinsing.
            afterSweep?.Invoke();
        }
        _player.Release(Cloud);
        game.Host.Run(2);
    }
}
