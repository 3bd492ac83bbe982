/*
 * Moves a cursor over seven multipliers and reports each one it is seen to enter. Sweep starts a
 * tween to one end and, when that is done, calls itself for the other end, until StopRoll kills
 * the tween. OnUpdate works out the segment from the cursor's position alone, raises the event and
 * enlarges that segment's number.
 */
using System.Globalization;

namespace Nubbix.UI.FortuneWheel;

/// <summary>A bar of multipliers, with a cursor that sweeps to and fro until it is stopped.</summary>
public sealed class WheelOfFortune : Component
{
    private const float Width = 616, Height = 104, Indent = 0.9f, RaisedSize = 1.4f, RaiseTime = 0.2f;

    private static readonly float[] SegmentsData = [1.5f, 2, 2.5f, 3, 2.5f, 2, 1.5f];
    private static readonly float SegmentWidth = Width / SegmentsData.Length;

    private readonly InvokableEvent<float> _onChangeSegment = new();
    private readonly RectNode _cursor = new RectNode("Cursor", new Image { Picture = "pictures/fair/pointer", KeepsAspect = true }).Sized(84, 84).In(0, 76);
    private readonly RectNode[] _numbers = [.. SegmentsData.Select(Number)];

    [Inject] private readonly Tweens _tweens = null!;

    private int _currentSegment;

    /// <summary>Seconds for one sweep.</summary>
    public float AnimationTime { get; init; } = 1.2f;

    /// <summary>Raised with the multiplier of the segment that the cursor has entered.</summary>
    public Event<float> OnChangeSegment => _onChangeSegment;

    public RectNode Template() => new RectNode("Multipliers", [this, .. SegmentsData.Select(Segment), .. _numbers, _cursor]).Sized(Width, Height);

    public void StartRoll() => Sweep(1);
    public void StopRoll() => _tweens.Kill(_cursor);

    protected override void OnStart() => StartRoll();

    protected override void OnUpdate()
    {
        // Segments are 88 wide and the cursor stays within 277.2 of the middle, so the index runs
        // from (int)0.35 = 0 to (int)6.65 = 6. An Indent above 1 would take it out of the array.
        // The cursor starts in segment 3 while _currentSegment is 0, so the first update already
        // raises the event.
        var segment = (int)((Width / 2 + _cursor.AnchoredPosition.X) / SegmentWidth);
        if (segment == _currentSegment)
            return;
        _onChangeSegment.Invoke(SegmentsData[segment]);
        Resize(_numbers[segment], RaisedSize);
        Resize(_numbers[_currentSegment], 1);
        _currentSegment = segment;
    }

    private void Sweep(int side)
    {
        // Ends a sweep still in progress, so that calling StartRoll twice doesn't leave two tweens
        // pulling at the cursor.
        StopRoll();
        _tweens.MoveTo(_cursor, _cursor.AnchoredPosition with { X = side * Indent * Width / 2 }, AnimationTime).Ease(Ease.InOutSine).OnDone(() => Sweep(-side));
    }

    private void Resize(RectNode number, float size)
    {
        _tweens.Kill(number);
        _tweens.ScaleTo(number, size, RaiseTime);
    }

    /// <summary>
    /// The arms must go from high to low, because the first match wins.
    /// </summary>
    private static Color ColorOf(float value) => value switch { >= 3 => Look.Food, >= 2.5f => Look.Mood, >= 2 => Look.Energy, _ => Look.Water };

    private static RectNode Segment(float value, int index) => Place(new RectNode("Segment", new Surface { Color = ColorOf(value), Radius = 24, IsTouchable = false }), index);

    /// <summary>
    /// The invariant culture keeps the point in x1.5 where the player's language would write a
    /// comma.
    /// </summary>
    private static RectNode Number(float value, int index) =>
        Place(new RectNode("Number", new Label { Text = string.Create(CultureInfo.InvariantCulture, $"x{value}"), Size = 28, Color = Color.White, Outline = ColorOf(value).Shade(2) }), index);

    /// <summary>
    /// Centres the node in its segment: index 0 lands at 44 - 308 = -264 and index 3 at 0. The 4
    /// taken off the width leaves a gap between neighbours.
    /// </summary>
    private static RectNode Place(RectNode node, int index) => node.Sized(SegmentWidth - 4, Height).In((index + 0.5f) * SegmentWidth - Width / 2, 0);
}
