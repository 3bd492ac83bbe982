using System.Numerics;

namespace Nubbix.Services.Input;

/// What the player does in the play field; what began over the interface stays there.
public interface IInputService
{
    Event<InputPointer> PointerDown { get; }

    /// Every frame while a pointer is held, also at rest.
    Event<InputPointer> PointerMove { get; }

    Event<InputPointer> PointerUp { get; }
}

/// Screen units, 720 x 1280. The mouse is -1.
public readonly record struct InputPointer(Vector2 Position, Vector2 Delta, int Id);
