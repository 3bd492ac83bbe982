using System.Numerics;

namespace Nubbix.UI.LevelMap;

/// <summary>Detects taps, ignoring long presses and drags.</summary>
public sealed class MapTouch : Component, IPointerDown, IPointerClick
{
    private const float ClickDelay = 0.3f;

    private double _pressedAt;

    /// <summary>Raised with the tap's screen position.</summary>
    public event Action<Vector2>? Tapped;

    void IPointerDown.OnPointerDown(PointerEvent pointer) => _pressedAt = Clock.Time;

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (Clock.Time - _pressedAt < ClickDelay)
            Tapped?.Invoke(pointer.Position);
    }
}
