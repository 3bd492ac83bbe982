using System.Numerics;

namespace Nubbix.Game.Mechanics.Melting;

/// <summary>Where the player holds the heat, on the picture of the melting scene. A second finger has no second sun.</summary>
public sealed class HeatPad : Component, IPointerDown, IHold, IPointerUp
{
    private int? _holder;

    /// <summary>On the screen; null while nobody holds it.</summary>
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
