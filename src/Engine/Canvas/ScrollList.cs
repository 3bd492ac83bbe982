using System.Numerics;

namespace Engine;

/// <summary>A scroll view with dragging, inertia and elastic edges.</summary>
public sealed class ScrollList : Component, IBeginDrag, IDrag, IEndDrag, IWheel
{
    /// <summary>Fraction of the velocity that remains after one second of inertia.</summary>
    private const float VelocityRetention = 0.135f;
    private const float ReturnSeconds = 0.1f;

    private Vector2 _dragged;
    private Vector2 _reportedOffset = new(float.NaN);

    [Inject] private readonly PointerRouter _pointers = null!;

    /// <summary>The child that scrolls, usually larger than this node.</summary>
    public required RectNode Content { get; init; }
    public bool IsHorizontal { get; set; }
    public bool IsVertical { get; set; } = true;

    /// <summary>If false, scrolling is unbounded.</summary>
    public bool HasEdges { get; set; } = true;

    /// <summary>Whether the content is being dragged.</summary>
    public bool IsHeld { get; private set; }

    /// <summary>Scroll velocity in UI units per second. It can be set at any time.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Normalised scroll position, from 0 at the left and the bottom to 1 at the right and the top.</summary>
    public Vector2 Part
    {
        get => new(PartOf(Offset.X, Room.X, whenAllShows: 0), PartOf(Offset.Y, Room.Y, whenAllShows: 1));
        set => Content.AnchoredPosition += (value * Vector2.Min(Room, Vector2.Zero) - Offset) * Axes;
    }

    /// <summary>Raised when the scroll position has changed, by input or by code.</summary>
    public event Action? Scrolled;

    private Vector2 Axes => new(IsHorizontal ? 1 : 0, IsVertical ? 1 : 0);

    /// <summary>Ends the current drag as if the pointer had been released.</summary>
    public void EndDrag() => _pointers.EndDrag(this);

    public void Stop() => Velocity = Vector2.Zero;

    void IBeginDrag.OnBeginDrag(PointerEvent pointer)
    {
        IsHeld = true;
        _dragged = Vector2.Zero;
    }

    void IDrag.OnDrag(PointerEvent pointer)
    {
        var move = pointer.Delta * Axes;

        // resistance grows with the distance beyond an edge
        if (HasEdges)
        {
            var beyond = Vector2.Abs(Excess());
            move *= Vector2.One / (Vector2.One + beyond * 0.02f);
        }
        Content.AnchoredPosition += move;
        _dragged += move;
    }

    void IEndDrag.OnEndDrag(PointerEvent pointer) => IsHeld = false;

    /// <summary>Scrolls by the mouse wheel. A horizontal list also accepts vertical wheel movement.</summary>
    void IWheel.OnWheel(Vector2 move)
    {
        if (IsHeld)
            return;
        if (!IsVertical && move.X == 0)
            move.X = -move.Y;
        Velocity += move * -MathF.Log(VelocityRetention) * Axes;
    }

    protected override void OnLateUpdate()
    {
        if (Clock.Delta > 0)
            Glide(Clock.Delta);
        if (Offset == _reportedOffset)
            return;
        _reportedOffset = Offset;
        Scrolled?.Invoke();
    }

    private void Glide(float delta)
    {
        if (IsHeld)
        {
            // average the drag velocity over the last few frames; it decays while the pointer rests, so that releasing it then doesn't fling the list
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
        IsHeld = false;
        Stop();
    }

    private static float Slow(float speed, float excess, float delta)
    {
        var left = speed * (excess * speed > 0 ? MathF.Exp(-delta / ReturnSeconds) : MathF.Pow(VelocityRetention, delta));
        return Math.Abs(left) < 5 ? 0 : left;
    }

    /// <summary>The content's lower left corner relative to the view's.</summary>
    private Vector2 Offset => Content.PlaceInParent + Content.Corner - Rect.Corner;

    /// <summary>View size minus content size; negative where the content is larger.</summary>
    private Vector2 Room => Rect.Size - Content.Size;

    /// <summary>Returns the overscroll distance, positive towards the right and the top.</summary>
    private Vector2 Excess() => new Vector2(Excess(Offset.X, Room.X, restsAtEnd: false), Excess(Offset.Y, Room.Y, restsAtEnd: true)) * Axes;

    /// <summary>Returns the overscroll on one axis. Content smaller than the view rests at the left or at the top.</summary>
    private static float Excess(float start, float room, bool restsAtEnd)
    {
        if (room > 0)
            return start - (restsAtEnd ? room : 0);
        return start > 0 ? start : Math.Min(0, start - room);
    }

    private static float PartOf(float start, float room, float whenAllShows) => room < 0 ? Math.Clamp(start / room, 0, 1) : whenAllShows;
}
