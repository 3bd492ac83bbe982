/*
 * Builds a two-column grid with a tile for each active game, in the order the service gives them;
 * best scores are read once, on building.
 */
using System.Numerics;
using Nubbix.Game.Services.MiniGames;

namespace Nubbix.UI.MiniGames;

/// <summary>All games that the player can choose from.</summary>
public sealed class MiniGamesScreen : FadingStackScreen
{
    public static RectNode Template(Container scope)
    {
        var games = scope.Resolve<IMiniGamesService>();
        // Two cells of 326 and a gap of 20 make the width of 672; three rows need 3 * 256 + 2 * 20
        // = 808 of the 900 in height.
        var grid = new RectNode("Games", new GridLayout { Columns = 2, CellSize = new(326, 256), Spacing = 20 }) { SizeDelta = new Vector2(672, 900) };
        foreach (var game in games.ActiveGames)
            grid.Add(MiniGameItem.Template(game, games.GetBestScore(game, 0)));
        var node = new RectNode("Games", new MiniGamesScreen(), new CanvasGroup(), new Image { Color = Look.Wall }, grid);
        node.Stretch();
        return node;
    }
}
