namespace Nubbix.UI;

/// <summary>Can be drawn down and up again by whatever lies on it, and comes to rest at the nearer of its two heights.</summary>
public sealed class SwipePanel(float topY, float bottomY) : Component, IBeginDrag, IDrag, IEndDrag
{
    private const float RiseTime = 0.4f, RestTime = 0.1f;

    private bool _canDrag = true;

    [Inject] private readonly Tweens _tweens = null!;

    /// <summary>Rises by itself after so many seconds. Until then it can't be moved.</summary>
    public float? ShowAfterDelay { get; init; }

    void IBeginDrag.OnBeginDrag(PointerEvent pointer)
    {
        if (_canDrag)
            _tweens.Kill(Rect);
    }

    void IDrag.OnDrag(PointerEvent pointer)
    {
        if (_canDrag)
            Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = Math.Clamp(Rect.AnchoredPosition.Y + pointer.Delta.Y, bottomY, topY) };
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
