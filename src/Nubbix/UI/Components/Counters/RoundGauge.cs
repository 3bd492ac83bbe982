/*
 * Draws a level as a partly filled ring over a full track, with a small disc at each end of the
 * arc to round it off. Template builds the nodes and shows a full ring, and OnWake supplies the
 * sprites. MoveTo animates by calling Show at each step, so fill, colour and caps change together.
 */
using System.Numerics;

namespace Nubbix.UI;

/// <summary>A ring-shaped gauge with round caps. It turns red at a low level.</summary>
public sealed class RoundGauge(float diameter, Color color) : Component
{
    private const float AlarmLevel = 0.25f, MoveTime = 0.2f;

    private readonly Image _track = new() { Color = Look.Track };
    private readonly Image _fill = new() { Kind = ImageKind.Filled };
    private readonly Image _start = new();
    private readonly Image _end = new();

    [Inject] private readonly Paintings _paintings = null!;
    [Inject] private readonly Tweens _tweens = null!;

    public float Thickness { get; init; } = 9;

    /// <summary>Whether the ring turns red at a low level.</summary>
    public bool HasAlarm { get; init; } = true;

    public RectNode Template()
    {
        var node = new RectNode("Gauge", this, Part("Track", diameter, _track), Part("Level", diameter, _fill), Part("Start", Thickness, _start), Part("End", Thickness, _end));
        Show(1);
        return node;

        static RectNode Part(string name, float size, Image image) => new(name, image) { SizeDelta = new Vector2(size) };
    }

    /// <summary>Animates to a level from 0 to 1.</summary>
    public void MoveTo(float level)
    {
        // The tween is keyed to the fill image, so a new move replaces the running one and
        // continues from the level now displayed.
        _tweens.Kill(_fill);
        _tweens.To(_fill, _fill.FillAmount, level, MoveTime, Show);
    }

    public void Show(float level)
    {
        _fill.FillAmount = level;
        _fill.Color = _start.Color = _end.Color = HasAlarm && level < AlarmLevel ? Look.Alarm : color;
        // At level 0 the caps would remain as a dot at the top, so they are hidden.
        _start.Enabled = _end.Enabled = level > 0;
        _start.Node.AnchoredPosition = OnRing(0);
        _end.Node.AnchoredPosition = OnRing(level);
    }

    protected override void OnWake()
    {
        _track.Sprite = _fill.Sprite = _paintings.Ring(diameter, Thickness);
        _start.Sprite = _end.Sprite = _paintings.Ring(Thickness, Thickness);
    }

    private Vector2 OnRing(float turn)
    {
        // Sine gives x and cosine y, so 0 is the top and turns run clockwise: 0.25 is the right.
        var (x, y) = MathF.SinCos(turn * MathF.Tau);
        return new Vector2(x, y) * (diameter - Thickness) / 2;
    }
}
