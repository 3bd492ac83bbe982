namespace Nubbix.UI;

/// <summary>A panel that can be dragged vertically and snaps to the nearer of its two heights.</summary>
public sealed class SwipePanel(float topY, float bottomY) : Component, IBeginDrag, IDrag, IEndDrag
{
    private const float RiseTime = 0.4f, RestTime = 0.1f;

    private bool _canDrag = true;

    /// <summary>How far the pointer has been dragged beyond the panel's range. The panel moves again once the pointer has come back.</summary>
    private float _beyond;

    [Inject] private readonly Tweens _tweens = null!;

    /// <summary>If set, the panel starts at the bottom and rises after this many seconds. It can't be dragged until then.</summary>
    public float? ShowAfterDelay { get; init; }

    void IBeginDrag.OnBeginDrag(PointerEvent pointer)
    {
        _beyond = 0;
        if (_canDrag)
            _tweens.Kill(Rect);
    }

    void IDrag.OnDrag(PointerEvent pointer)
    {
        if (!_canDrag)
            return;
        var wanted = Rect.AnchoredPosition.Y + _beyond + pointer.Delta.Y;
        var y = Math.Clamp(wanted, bottomY, topY);
        _beyond = wanted - y;
        Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = y };
    }

    void IEndDrag.OnEndDrag(PointerEvent pointer)
    {
        if (_canDrag)
            MoveTo(Rect.AnchoredPosition.Y > (topY + bottomY) / 2 ? topY : bottomY, RestTime);
    }

    protected override void OnStart()
    {
        if (ShowAfterDelay is not { } delay)
            return;
        _canDrag = false;
        Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = bottomY };
        Waits.Forget(async () =>
        {
            await Waits.Delay(delay);
            await MoveTo(topY, RiseTime).Ease(Ease.OutCubic);
            _canDrag = true;
        });
    }

    private Tween MoveTo(float y, float seconds) => _tweens.MoveTo(Rect, Rect.AnchoredPosition with { Y = y }, seconds);
}
