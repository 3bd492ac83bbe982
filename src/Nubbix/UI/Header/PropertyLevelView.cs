using System.Numerics;

namespace Nubbix.UI;

/// A round gauge that shows how well one of the pet's needs is met.
public sealed class PropertyLevelView : Component
{
    private const float Diameter = 84;
    private const float Thickness = 10;

    private readonly Image _track = new() { Color = Look.Track, IsTouchable = false };
    private readonly Image _fill = new() { Kind = ImageKind.Filled, IsTouchable = false };

    [Inject] private readonly Paintings _paintings = null!;
    [Inject] private readonly Tweens _tweens = null!;

    public required Color Color { get; init; }
    public Button Button { get; } = new();

    public static RectNode Template(string name, string icon, Color color)
    {
        var view = new PropertyLevelView { Color = color };
        return new RectNode(name, view, view.Button,
            Centered("Disc", Diameter, new Surface { Color = Look.Panel, Radius = Diameter / 2, LipHeight = 0, HasShine = false }),
            Centered("Track", Diameter - 8, view._track),
            Centered("Level", Diameter - 8, view._fill),
            Icon.Template(icon, color, 46)) { SizeDelta = new Vector2(96) };
    }

    /// From 0 to 1. It moves there.
    public void SetLevel(float level) => _tweens.Fill(_fill, level, 0.2f);

    protected override void OnWake()
    {
        _track.Sprite = _fill.Sprite = _paintings.Ring(Diameter - 8, Thickness);
        _fill.Color = Color;
    }

    private static RectNode Centered(string name, float size, Graphic graphic) => new(name, graphic) { SizeDelta = new Vector2(size) };
}
