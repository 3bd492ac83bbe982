using System.Numerics;

namespace Nubbix.Services.Input;

/// <summary>Raises the pointer events each frame, after the UI has handled its input.</summary>
public sealed class InputService(Engine.Input input, PointerRouter router) : IInputService, ITickable
{
    private readonly InvokableEvent<InputPointer> _pointerDown = new();
    private readonly InvokableEvent<InputPointer> _unclaimedDown = new();
    private readonly InvokableEvent<InputPointer> _pointerMove = new();
    private readonly InvokableEvent<InputPointer> _pointerUp = new();
    private readonly HashSet<int> _pressed = [];
    private readonly Dictionary<int, object> _owners = [];

    public Event<InputPointer> PointerDown => _pointerDown;
    public Event<InputPointer> UnclaimedDown => _unclaimedDown;
    public Event<InputPointer> PointerMove => _pointerMove;
    public Event<InputPointer> PointerUp => _pointerUp;

    public bool Claim(int pointerId, object owner)
    {
        if (!input.Pointers.Any(pointer => pointer.Id == pointerId && pointer.Phase != PointerPhase.Up))
            return false;
        return _owners.TryAdd(pointerId, owner) || _owners[pointerId] == owner;
    }

    public void Tick()
    {
        foreach (var pointer in input.Pointers)
        {
            try
            {
                if (!router.IsOverInterface(pointer.Id))
                    Raise(pointer);
            }
            finally
            {
                if (pointer.Phase == PointerPhase.Up)
                {
                    _pressed.Remove(pointer.Id);
                    _owners.Remove(pointer.Id);
                }
            }
        }
    }

    private void Raise(Pointer pointer)
    {
        var still = new InputPointer(pointer.Position, Vector2.Zero, pointer.Id) { Path = input.PathOf(pointer.Id) };
        if (_pressed.Add(pointer.Id))
        {
            // a pointer that the UI passes on to the world in mid-drag also counts as a new press
            _pointerDown.Invoke(still);
            if (!_owners.ContainsKey(pointer.Id))
                _unclaimedDown.Invoke(still);
        }
        else if (pointer.Phase == PointerPhase.Move || pointer.Delta != Vector2.Zero)
        {
            _pointerMove.Invoke(still with { Delta = pointer.Delta });
        }
        if (pointer.Phase == PointerPhase.Up)
            _pointerUp.Invoke(still);
    }
}
