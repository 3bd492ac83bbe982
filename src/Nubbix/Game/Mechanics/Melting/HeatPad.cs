using System.Numerics;

namespace Nubbix.Game.Mechanics.Melting;

/// <summary>Tracks the pointer that applies heat on the melting screen. Further pointers are ignored.</summary>
public sealed class HeatPad : Component, IPointerDown, IHold, IPointerUp
{
    private int? _holder;

    /// <summary>The pointer's screen position; null while none is down.</summary>
    public Vector2? Finger { get; private set; }

    void IPointerDown.OnPointerDown(PointerEvent pointer)
    {
        _holder ??= pointer.Id;
        Follow(pointer);
    }

    void IHold.OnHold(PointerEvent pointer) => Follow(pointer);

    void IPointerUp.OnPointerUp(PointerEvent pointer)
    {
        if (pointer.Id == _holder)
            (_holder, Finger) = (null, null);
    }

    private void Follow(PointerEvent pointer)
    {
        if (pointer.Id == _holder)
            Finger = pointer.Position;
    }
}
