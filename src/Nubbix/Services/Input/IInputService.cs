using System.Numerics;

namespace Nubbix.Services.Input;

/// <summary>What the player does in the play field; what began over the interface stays there.</summary>
public interface IInputService
{
    Event<InputPointer> PointerDown { get; }

    /// <summary>Every frame while a pointer is held, also at rest.</summary>
    Event<InputPointer> PointerMove { get; }

    Event<InputPointer> PointerUp { get; }
}

/// <summary>Screen units, 720 x 1280. The mouse is -1.</summary>
public readonly record struct InputPointer(Vector2 Position, Vector2 Delta, int Id);
