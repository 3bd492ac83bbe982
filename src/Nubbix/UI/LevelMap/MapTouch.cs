using System.Numerics;

namespace Nubbix.UI.LevelMap;

/// <summary>Tells a tap from a press that lasts, and from a drag.</summary>
public sealed class MapTouch : Component, IPointerDown, IPointerClick
{
    private const float ClickDelay = 0.3f;

    private double _pressedAt;

    /// <summary>Where on the screen.</summary>
    public event Action<Vector2>? Tapped;

    void IPointerDown.OnPointerDown(PointerEvent pointer) => _pressedAt = Clock.Time;

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (Clock.Time - _pressedAt < ClickDelay)
            Tapped?.Invoke(pointer.Position);
    }
}
