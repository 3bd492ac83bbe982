/*
 * Builds a tile with a game's name and best score, and starts that game when the tile is clicked.
 * Template puts the Button and this component on the same node, which lets OnWake find the button
 * there and attach the handler.
 */
using System.Numerics;
using Nubbix.Game.Services.MiniGames;

namespace Nubbix.UI.MiniGames;

/// <summary>One game to choose, with the player's best score.</summary>
public sealed class MiniGameItem : Component
{
    [Inject] private readonly IMiniGamesService _games = null!;

    public required MiniGameType MiniGameType { get; init; }

    public static RectNode Template(MiniGameType game, int bestScore)
    {
        var best = Caption.Template("play/best", new Label { Size = 28, Color = Look.Ink }, new { score = bestScore });
        (best.Anchor, best.AnchoredPosition, best.SizeDelta) = (new Vector2(0.5f, 0), new Vector2(0, 40), new Vector2(300, 40));
        var name = Caption.Template(new MiniGameConfig(game).GameNameLocalizationKey, new Label { Size = 38, Color = Look.Ink, Fits = true });
        name.SizeDelta = new Vector2(300, 60);
        return new RectNode(game.ToString(), new Button(), new ButtonSound(), new MiniGameItem { MiniGameType = game },
            new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 40 }, name, best);
    }

    /// <summary>
    /// The multiplier is asked for at the click, not when the tile is built, so the load gets the
    /// value valid at that moment.
    /// </summary>
    protected override void OnWake() => Node.Get<Button>()!.Clicked += () =>
        Command.Create<MiniGameLoadCommand>(Container).WithParams(new(MiniGameType, _games.GetMultiplierForGame(MiniGameType))).Execute();
}
