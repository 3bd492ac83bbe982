using System.Numerics;

namespace Nubbix.UI.LevelMap;

/// <summary>Detects short presses. A quick flick that scrolls the map counts as well, at the point where it ends.</summary>
public sealed class MapTouch : Component, IPointerDown
{
    private const float ClickDelay = 0.3f;

    private (int Id, double Time)? _press;

    [Inject] private readonly Input _input = null!;

    /// <summary>Raised with the screen position at which the press ended.</summary>
    public event Action<Vector2>? Tapped;

    void IPointerDown.OnPointerDown(PointerEvent pointer) => _press = (pointer.Id, Clock.Time);

    protected override void OnUpdate()
    {
        // the scroll list takes over a dragged pointer, so its release isn't reported to this component
        if (_press is not { } press || _input.Pointers.FirstOrDefault(pointer => pointer.Id == press.Id) is not { Phase: PointerPhase.Up } released)
            return;
        _press = null;
        if (!released.IsLost && Clock.Time - press.Time < ClickDelay)
            Tapped?.Invoke(released.Position);
    }
}
