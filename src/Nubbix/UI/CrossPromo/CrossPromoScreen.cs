/*
 * Builds a scrolling two-column grid with one tile per promoted game, reading the promotions once,
 * when the template is built.
 */
using Nubbix.Game.Services.CrossPromo;
using Nubbix.UI.MiniGames;

namespace Nubbix.UI.CrossPromo;

/// <summary>Lists all promoted games.</summary>
public sealed class CrossPromoScreen : FadingStackScreen
{
    private const float HeaderHeight = 143;

    public static RectNode Template(Container scope)
    {
        // HugsContent sizes the grid to its tiles; the top anchor and pivot make it grow
        // downwards, so the first row stays in place.
        var grid = new RectNode("Games", [new GridLayout { Columns = 2, CellSize = MiniGameItem.Size, Spacing = 20, Padding = new(0, 24, 0, HeaderHeight), HugsContent = true },
            .. scope.Resolve<ICrossPromoService>().GetCrossPromoDataSet().Select(CrossPromoItem.Template)]) { Anchor = new(0.5f, 1), Pivot = new(0.5f, 1) };
        return new RectNode("Promotions", new CrossPromoScreen(), new CanvasGroup(),
            new RectNode("View", new Image { Picture = "pictures/games/ground", IsTouchable = true }, new ScrollList { Content = grid }, grid).Stretch()).Stretch();
    }
}
