using System.Numerics;

namespace Nubbix.UI.MiniGames;

/// <summary>Shows a round's rewards in a row.</summary>
public sealed class MiniGameRewardsPanel(IReadOnlyList<RectNode> gifts, int multiplier) : MiniGameRewardBasePanel
{
    private static readonly Vector2 Cell = new(206, 150);

    /// <summary>The panel's size and position in UI units. The egg panel, which is shown before it, uses them too.</summary>
    public static readonly Vector2 Size = new(640, 190), Place = new(0, 32);

    public override bool IsWanted => gifts.Count > 0;

    public RectNode Template()
    {
        // cells shrink when there are many rewards, so that all fit
        var width = Math.Min(Cell.X, (Size.X - 40) / Math.Max(1, gifts.Count));
        var row = new RectNode("Gifts") { SizeDelta = new Vector2(Size.X, Cell.Y) };
        foreach (var (index, gift) in gifts.Index())
        {
            var place = (index - (gifts.Count - 1) / 2f) * width;
            (gift.SizeDelta, gift.AnchoredPosition, gift.Scale) = (Cell, new Vector2(place, 0), new Vector3(width / Cell.X));
            row.Add(gift);
            if (index > 0)
                row.Add(new RectNode("Separator", new Image { Color = Look.Track, Radius = 2 }) { SizeDelta = new Vector2(4, 110), AnchoredPosition = new Vector2(place - width / 2, 0) });
        }
        var node = new RectNode("Gifts", this, new ComponentScaleAnimation(), new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 48 }, row)
            { SizeDelta = Size, AnchoredPosition = Place, IsActive = false };
        if (multiplier > 1)
            node.Add(Badge());
        return node;
    }

    private RectNode Badge()
    {
        var text = Caption.Template("result/multiplied", new Label { Size = 30, Color = Color.White, Outline = Look.Food.Shade(2) }, new { multiplier }).Stretch(bottom: 6);
        return new RectNode("Multiplied", new Surface { Color = Look.Food }, text) { Anchor = Vector2.One, AnchoredPosition = new Vector2(-92, 2), SizeDelta = new Vector2(200, 58) };
    }
}
