using System.Numerics;

namespace Nubbix.Services.Input;

/// <summary>What the player does in the play field; what began over the interface stays there, unless it is handed over.</summary>
public interface IInputService
{
    /// <summary>Whoever wants a press for himself claims it while he hears of it here.</summary>
    Event<InputPointer> PointerDown { get; }

    /// <summary>A press that nobody claimed: the pet's skin takes what the tools leave.</summary>
    Event<InputPointer> UnclaimedDown { get; }

    /// <summary>Every frame while a pointer is held, also at rest, and for its last bit of way before it goes up.</summary>
    Event<InputPointer> PointerMove { get; }

    Event<InputPointer> PointerUp { get; }

    /// <summary>For whoever follows pointers from press to release, as long as he lives.</summary>
    void Listen(Action<InputPointer> down, Action<InputPointer> move, Action<InputPointer> up, Lifetime life)
    {
        PointerDown.AddListener(down, life);
        PointerMove.AddListener(move, life);
        PointerUp.AddListener(up, life);
    }

    /// <summary>Makes a pressed pointer somebody's until it is released. False if it has an owner already, or is no longer pressed.</summary>
    bool Claim(int pointerId, object owner);
}

/// <summary>Screen units, 720 x 1280. The mouse is -1.</summary>
public readonly record struct InputPointer(Vector2 Position, Vector2 Delta, int Id)
{
    /// <summary>The places that it passed since the last frame, close together: a quick stroke touches what lies at any of them. Valid while the event is told.</summary>
    public IReadOnlyList<Vector2> Path { get; init; } = [];
}
