using System.Numerics;

namespace Engine;

/// <summary>Moves its content under the finger, lets it glide on, and brings it back when it has left the view.</summary>
public sealed class ScrollList : Component, IBeginDrag, IDrag, IEndDrag, IWheel
{
    /// <summary>What is left of the speed after a second of gliding.</summary>
    private const float Remains = 0.135f;
    private const float ReturnSeconds = 0.1f;

    private bool _isHeld;
    private Vector2 _dragged;
    private Vector2 _toldOffset = new(float.NaN);

    [Inject] private readonly PointerRouter _pointers = null!;

    /// <summary>What moves: a child that is usually larger than this node.</summary>
    public required RectNode Content { get; init; }
    public bool IsHorizontal { get; set; }
    public bool IsVertical { get; set; } = true;

    /// <summary>False lets the content move without end.</summary>
    public bool HasEdges { get; set; } = true;

    /// <summary>Units per second. Writable, also while the content glides.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>How far the list has been scrolled, from 0 at the left and the bottom to 1 at the right and the top.</summary>
    public Vector2 Part
    {
        get => new(PartOf(Offset.X, Room.X, whenAllShows: 0), PartOf(Offset.Y, Room.Y, whenAllShows: 1));
        set => Content.AnchoredPosition += (value * Vector2.Min(Room, Vector2.Zero) - Offset) * Axes;
    }

    /// <summary>The list shows another part, whoever moved it.</summary>
    public event Action? Scrolled;

    private Vector2 Axes => new(IsHorizontal ? 1 : 0, IsVertical ? 1 : 0);

    /// <summary>Lets go of the content as if the finger had been lifted.</summary>
    public void EndDrag() => _pointers.EndDrag(this);

    public void Stop() => Velocity = Vector2.Zero;

    void IBeginDrag.OnBeginDrag(PointerEvent pointer)
    {
        _isHeld = true;
        _dragged = Vector2.Zero;
    }

    void IDrag.OnDrag(PointerEvent pointer)
    {
        var move = pointer.Delta * Axes;

        // beyond an edge the content follows less and less
        if (HasEdges)
        {
            var beyond = Vector2.Abs(Excess());
            move *= Vector2.One / (Vector2.One + beyond * 0.02f);
        }
        Content.AnchoredPosition += move;
        _dragged += move;
    }

    void IEndDrag.OnEndDrag(PointerEvent pointer) => _isHeld = false;

    /// <summary>A list that only moves sideways takes the turning wheel as well.</summary>
    void IWheel.OnWheel(Vector2 move)
    {
        if (_isHeld)
            return;
        if (!IsVertical && move.X == 0)
            move.X = -move.Y;
        Velocity += move * -MathF.Log(Remains) * Axes;
    }

    protected override void OnLateUpdate()
    {
        if (Clock.Delta > 0)
            Glide(Clock.Delta);
        if (Offset == _toldOffset)
            return;
        _toldOffset = Offset;
        Scrolled?.Invoke();
    }

    private void Glide(float delta)
    {
        if (_isHeld)
        {
            // the last frames count, so that a finger at rest throws nothing
            Velocity = Vector2.Lerp(Velocity, _dragged / delta, Math.Min(1, delta * 12));
            _dragged = Vector2.Zero;
            return;
        }

        var excess = HasEdges ? Excess() : Vector2.Zero;
        Velocity = new Vector2(Slow(Velocity.X, excess.X, delta), Slow(Velocity.Y, excess.Y, delta)) * Axes;
        var move = Velocity * delta - excess * (1 - MathF.Exp(-delta / ReturnSeconds));
        if (move != Vector2.Zero)
            Content.AnchoredPosition += move;
    }

    protected override void OnDisable()
    {
        _isHeld = false;
        Stop();
    }

    private static float Slow(float speed, float excess, float delta)
    {
        var left = speed * (excess * speed > 0 ? MathF.Exp(-delta / ReturnSeconds) : MathF.Pow(Remains, delta));
        return Math.Abs(left) < 5 ? 0 : left;
    }

    /// <summary>Where the content begins, seen from the view's lower left corner.</summary>
    private Vector2 Offset => Content.PlaceInParent + Content.Corner - Rect.Corner;

    /// <summary>What the content leaves of the view; negative where it is larger.</summary>
    private Vector2 Room => Rect.Size - Content.Size;

    /// <summary>How far the content has left the view's edges, towards the right and the top.</summary>
    private Vector2 Excess() => new Vector2(Excess(Offset.X, Room.X, restsAtEnd: false), Excess(Offset.Y, Room.Y, restsAtEnd: true)) * Axes;

    /// <summary>Content that is smaller than the view rests where reading starts: left, or at the top.</summary>
    private static float Excess(float start, float room, bool restsAtEnd)
    {
        if (room > 0)
            return start - (restsAtEnd ? room : 0);
        return start > 0 ? start : Math.Min(0, start - room);
    }

    private static float PartOf(float start, float room, float whenAllShows) => room < 0 ? Math.Clamp(start / room, 0, 1) : whenAllShows;
}
