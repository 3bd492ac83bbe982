using System.Numerics;

namespace Nubbix.UI.MiniGames;

/// <summary>A background that fades in as the list of mini games scrolls under the header, to keep the header readable.</summary>
public sealed class HeaderBackground : Component
{
    private const float OpacityThreshold = 160;

    private static readonly Color Ground = Color.Hex("DCCBFF");

    private readonly Image _image = new();

    public required ScrollList List { get; init; }

    public static RectNode Template(ScrollList list, float height)
    {
        var background = new HeaderBackground { List = list };
        var node = new RectNode("Header", background, background._image) { SizeDelta = new Vector2(0, height) };
        (node.AnchorMin, node.AnchorMax, node.Pivot) = (new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1));
        return node;
    }

    protected override void OnWake()
    {
        List.Scrolled += Follow;
        Follow();
    }

    private void Follow()
    {
        var hidden = (1 - List.Part.Y) * (List.Content.Size.Y - List.Rect.Size.Y);
        _image.Color = Ground.WithAlpha(Math.Clamp(hidden / OpacityThreshold, 0, 1));
    }
}
