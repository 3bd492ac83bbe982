namespace Nubbix.Services.Input;

/// <summary>Speaks when the interface has taken its share.</summary>
public sealed class InputService(Engine.Input input, PointerRouter router) : IInputService, ITickable
{
    private readonly InvokableEvent<InputPointer> _pointerDown = new();
    private readonly InvokableEvent<InputPointer> _pointerMove = new();
    private readonly InvokableEvent<InputPointer> _pointerUp = new();

    public Event<InputPointer> PointerDown => _pointerDown;
    public Event<InputPointer> PointerMove => _pointerMove;
    public Event<InputPointer> PointerUp => _pointerUp;

    public void Tick()
    {
        foreach (var pointer in input.Pointers)
        {
            if (router.IsOverInterface(pointer.Id))
                continue;
            var (raised, delta) = pointer.Phase switch
            {
                PointerPhase.Down => (_pointerDown, default),
                PointerPhase.Move => (_pointerMove, pointer.Delta),
                _ => (_pointerUp, default),
            };
            raised.Invoke(new InputPointer(pointer.Position, delta, pointer.Id));
        }
    }
}
