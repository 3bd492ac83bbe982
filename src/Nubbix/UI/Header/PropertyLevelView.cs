using System.Numerics;
using Nubbix.Game.Services.Properties;

namespace Nubbix.UI;

/// A round gauge that shows how well one of the pet's needs is met.
public sealed class PropertyLevelView : Component
{
    private const float Diameter = 84;
    private const float Thickness = 9;

    private readonly Image _track = new() { Color = Look.Track, IsTouchable = false };
    private readonly Image _fill = new() { Kind = ImageKind.Filled, IsTouchable = false };
    private readonly Image _start = new() { IsTouchable = false };
    private readonly Image _end = new() { IsTouchable = false };

    [Inject] private readonly Paintings _paintings = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private AbstractProperty? _property;
    private int _prevValue = -1;

    public required PropertyType Type { get; init; }
    public required Color Color { get; init; }
    public Button Button { get; } = new();

    public static RectNode Template(PropertyType type, string icon, Color color)
    {
        var view = new PropertyLevelView { Type = type, Color = color };
        return new RectNode(type.ToString(), view, view.Button, new ButtonSound(),
            Centered("Disc", Diameter, new Surface { Color = Look.Panel, Radius = Diameter / 2, LipHeight = 0, HasShine = false }),
            Centered("Track", Diameter - 6, view._track),
            Centered("Level", Diameter - 6, view._fill),
            Centered("Start", Thickness, view._start),
            Centered("End", Thickness, view._end),
            Icon.Template(icon, color, 46)) { SizeDelta = new Vector2(88) };
    }

    /// Follows one property for good.
    public void SetProperty(AbstractProperty property)
    {
        if (_property is not null)
            return;
        _property = property;
        Refresh();
        property.Level.AddOnChangeListener(Refresh);
    }

    protected override void OnWake()
    {
        _track.Sprite = _fill.Sprite = _paintings.Ring(Diameter - 6, Thickness);
        _start.Sprite = _end.Sprite = _paintings.Ring(Thickness, Thickness);
        _fill.Color = _start.Color = _end.Color = Color;
        Show(1);
    }

    protected override void OnDestroy() => _property?.Level.RemoveOnChangeListener(Refresh);

    private void Refresh(float newValue = 0, float oldValue = 0)
    {
        // levels fall a little in every frame: only whole percents are worth a move
        var percent = (int)MathF.Ceiling(_property!.Progress * 100);
        if (percent == _prevValue)
            return;
        _prevValue = percent;
        _tweens.Kill(_fill);
        _tweens.To(_fill, _fill.FillAmount, percent / 100f, 0.2f, Show);
    }

    private void Show(float level)
    {
        _fill.FillAmount = level;
        _start.Enabled = _end.Enabled = level > 0;
        _start.Node.AnchoredPosition = OnRing(0);
        _end.Node.AnchoredPosition = OnRing(level);
    }

    private static Vector2 OnRing(float turn)
    {
        var (x, y) = MathF.SinCos(turn * MathF.Tau);
        return new Vector2(x, y) * (Diameter - 6 - Thickness) / 2;
    }

    private static RectNode Centered(string name, float size, Graphic graphic) => new(name, graphic) { SizeDelta = new Vector2(size) };
}
