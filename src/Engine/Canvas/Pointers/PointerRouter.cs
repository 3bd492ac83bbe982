using System.Numerics;

namespace Engine;

/// <summary>Dispatches pointer events to UI elements. It runs before the game's own input handling, which can then ask whether the UI has taken a pointer.</summary>
public sealed class PointerRouter(Input input, Canvases canvases, Clock clock, Log log)
{
    /// <summary>Distance in screen units that a pointer must move to start a drag.</summary>
    public const float DragDistance = 12;

    /// <summary>Maximum time (seconds) and distance (screen units) between the taps of a double tap.</summary>
    private const float DoubleTapTime = 0.3f, DoubleTapDistance = 30;

    private readonly List<Press> _presses = [];

    /// <summary>The most recent tap. Its target is a weak reference, as a strong one to a destroyed button would keep the button's whole scene in memory.</summary>
    private (WeakReference? Target, Vector2 Place, double Time) _lastTap;

    /// <summary>The element pressed last, or null if it isn't selectable.</summary>
    public Node? Selected { get; private set; }

    /// <summary>Returns whether the pointer was pressed over the UI or, for a mouse that isn't pressed, hovers over it.</summary>
    public bool IsOverInterface(int pointerId)
    {
        foreach (var press in _presses)
        {
            if (press.Id == pointerId)
                return press.Element is not null;
        }
        return pointerId == Input.Mouse && canvases.Hit(input.Hover) is not null;
    }

    /// <summary>Ends a component's drag as if the pointer had been released. It gets no further drag events from that press.</summary>
    public void EndDrag(Component component)
    {
        foreach (var press in _presses)
        {
            if (press.Drag == component)
                End(press, press.Last);
        }
    }

    /// <summary>Ends a component's drag and passes the pointer on to the game world, for example when an item is dragged out of a shelf.</summary>
    public void HandOver(Component component)
    {
        foreach (var press in _presses)
        {
            if (press.Drag != component)
                continue;
            End(press, press.Last);
            (press.Element, press.Hold) = (null, null);
            Selected = null;
        }
    }

    internal void Route()
    {
        if (Selected is { IsActiveInTree: false })
            Selected = null;
        _presses.RemoveAll(static press => press.IsOver);
        foreach (var pointer in input.Pointers)
        {
            if (pointer.Phase == PointerPhase.Down)
                Begin(pointer);
            else if (_presses.Find(press => press.Id == pointer.Id) is { } press)
                Continue(press, pointer);
        }
        if (input.Wheel != Vector2.Zero)
            Dispatch(Handler<IWheel>(canvases.Hit(input.Hover)), new(Input.Mouse, input.Hover, input.Wheel, input.Hover), static (IWheel it, PointerEvent e) => it.OnWheel(e.Delta));
    }

    private void Begin(Pointer pointer)
    {
        var element = canvases.Hit(pointer.Position);
        var click = Handler<IPointerClick>(element);
        if (click is not null && IsStrayDoubleTap(click, pointer.Position))
        {
            _presses.Add(new Press(pointer.Id, element));
            return;
        }
        var press = new Press(pointer.Id, element)
        {
            Up = Handler<IPointerUp>(element), Hold = Handler<IHold>(element), Click = click, Drag = Handler<IDrag>(element),
            Last = new(pointer.Id, pointer.Position, pointer.Delta, pointer.Position),
        };
        _presses.Add(press);
        Selected = Handler<ISelectable>(element)?.Node;
        Dispatch(Handler<IPointerDown>(element), press.Last, static (IPointerDown it, PointerEvent e) => it.OnPointerDown(e));
    }

    private void Continue(Press press, Pointer pointer)
    {
        press.Last = new(pointer.Id, pointer.Position, pointer.Delta, press.Last.PressedAt);
        if (!press.IsDragging && press.Drag is not null && Vector2.Distance(pointer.Position, press.Last.PressedAt) > DragDistance)
            BeginDrag(press);
        if (press.IsDragging && pointer.Delta != Vector2.Zero)
            Dispatch(press.Drag, press.Last, static (IDrag it, PointerEvent e) => it.OnDrag(e));
        if (pointer.Phase != PointerPhase.Up)
        {
            Dispatch(press.Hold, press.Last, static (IHold it, PointerEvent e) => it.OnHold(e));
            return;
        }

        press.IsOver = true;
        var isClick = !press.HasDragged && !pointer.IsLost && press.Click is not null && Handler<IPointerClick>(canvases.Hit(pointer.Position)) == press.Click;
        End(press, press.Last);
        if (!isClick)
            return;
        _lastTap = (new WeakReference(press.Click), pointer.Position, clock.Time);
        Dispatch(press.Click, press.Last, static (IPointerClick it, PointerEvent e) => it.OnPointerClick(e));
    }

    /// <summary>Detects the second tap of a double tap that lands on a different element, such as a button that the first tap revealed. Such taps are ignored.</summary>
    private bool IsStrayDoubleTap(Component click, Vector2 place) =>
        _lastTap.Target is { } last && last.Target != click && clock.Time - _lastTap.Time < DoubleTapTime && Vector2.Distance(place, _lastTap.Place) < DoubleTapDistance;

    private void BeginDrag(Press press)
    {
        press.IsDragging = press.HasDragged = true;
        if (press.Up != press.Drag)
            Lift(press);
        Dispatch(press.Drag, press.Last, static (IBeginDrag it, PointerEvent e) => it.OnBeginDrag(e));
    }

    private void End(Press press, PointerEvent pointer)
    {
        Lift(press);
        if (press.IsDragging)
            Dispatch(press.Drag, pointer, static (IEndDrag it, PointerEvent e) => it.OnEndDrag(e));
        press.IsDragging = false;
        press.Drag = null;
    }

    private void Lift(Press press)
    {
        var up = press.Up;
        press.Up = null;
        Dispatch(up, press.Last, static (IPointerUp it, PointerEvent e) => it.OnPointerUp(e));
    }

    private void Dispatch<T>(Component? component, PointerEvent pointer, Action<T, PointerEvent> call) where T : class
    {
        if (component is not T { } handler || !component.IsRunning)
            return;
        try
        {
            call(handler, pointer);
        }
        catch (Exception exception)
        {
            log.Error($"{component.Node.Path}: {component.GetType().Name} failed in a pointer handler", exception);
        }
    }

    private static Component? Handler<T>(Node? element) where T : class
    {
        for (var node = element; node is not null; node = node.Parent)
        {
            foreach (var component in node.ComponentSpan)
            {
                if (component.IsRunning && component is T)
                    return component;
            }
        }
        return null;
    }

    private sealed class Press(int id, Node? element)
    {
        public int Id => id;
        public Node? Element { get; set; } = element;
        public Component? Up { get; set; }
        public Component? Hold { get; set; }
        public Component? Click { get; init; }
        public Component? Drag { get; set; }
        public PointerEvent Last { get; set; }
        public bool IsDragging { get; set; }
        public bool HasDragged { get; set; }
        public bool IsOver { get; set; }
    }
}
