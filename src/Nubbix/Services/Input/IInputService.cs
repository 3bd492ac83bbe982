using System.Numerics;

namespace Nubbix.Services.Input;

/// <summary>Pointer input for the game world. A press that starts over the UI is ignored, unless the UI passes that pointer on to the world.</summary>
public interface IInputService
{
    /// <summary>Raised on a press. A listener that wants the press for itself calls Claim in its handler.</summary>
    Event<InputPointer> PointerDown { get; }

    /// <summary>Raised after PointerDown if no listener claimed the press. Squishing the pet listens to this, so that care tools get the press first.</summary>
    Event<InputPointer> UnclaimedDown { get; }

    /// <summary>Raised every frame while a pointer is held, even at rest, and for its last movement before release.</summary>
    Event<InputPointer> PointerMove { get; }

    Event<InputPointer> PointerUp { get; }

    /// <summary>Subscribes to PointerDown, PointerMove and PointerUp until the lifetime ends.</summary>
    void Listen(Action<InputPointer> down, Action<InputPointer> move, Action<InputPointer> up, Lifetime life)
    {
        PointerDown.AddListener(down, life);
        PointerMove.AddListener(move, life);
        PointerUp.AddListener(up, life);
    }

    /// <summary>Assigns a pressed pointer to an owner until the pointer is released. False if the pointer has another owner or is no longer pressed.</summary>
    bool Claim(int pointerId, object owner);
}

/// <summary>Position and Delta are in UI units (720 x 1280). The mouse has id -1.</summary>
public readonly record struct InputPointer(Vector2 Position, Vector2 Delta, int Id)
{
    /// <summary>Closely spaced positions along the pointer's path since the last frame, for hit testing fast strokes. Valid only during the event.</summary>
    public IReadOnlyList<Vector2> Path { get; init; } = [];
}
