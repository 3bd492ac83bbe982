using System.Numerics;

namespace Nubbix.UI;

/// <summary>A large coloured button on the home screen, with a picture and a caption.</summary>
public static class HomeTile
{
    /// <summary>Offset of the tutorial hand's fingertip from the tile's centre, so that picture and caption stay visible. It also fits the side panel's entries, which are only 88 units high.</summary>
    public static readonly Vector2 BelowCaption = new(10, -40);

    public static RectNode Template(string name, string text, Color color, RectNode picture, Component lead, params ReadOnlySpan<IPart> parts)
    {
        var caption = Caption.Template(text, new Label { Size = 22, Color = Color.White, Outline = color.Shade(2) });
        (caption.AnchoredPosition, caption.SizeDelta) = (new Vector2(0, -29), new Vector2(96, 30));
        picture.AnchoredPosition = new Vector2(0, 14);
        return new RectNode(name, [new Button(), new ButtonSound(), lead, new Surface { Color = color, Radius = 32 }, picture, caption, .. parts]) { SizeDelta = new Vector2(100) };
    }
}
