/*
 * Builds the practice banner, a strip along the top edge on a canvas of its own. PracticeNetwork
 * creates it on first show, then switches it on and off.
 */
using System.Numerics;

namespace Nubbix.UI.Adverts;

/// <summary>A placeholder banner at the top of the screen, labelled as a practice advert.</summary>
public static class PracticeBanner
{
    public const float Height = 90;

    public static RectNode Template(Color background)
    {
        var line = Caption.Template("advert/title", new Label { Size = 30, Color = Look.Ink, Fits = true });
        line.SizeDelta = new Vector2(640, 60);
        // The width of 0 is relative to the anchors below, which span the parent.
        var strip = new RectNode("Strip", new Image { Color = background, IsTouchable = true }, line) { SizeDelta = new Vector2(0, Height) };
        (strip.AnchorMin, strip.AnchorMax, strip.Pivot) = (new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1));
        return new RectNode("Banner", new Canvas { Order = CanvasOrder.Banner }, strip);
    }
}
