using System.Numerics;

namespace Nubbix.UI;

/// <summary>Fades and slides the image beside it in, whenever it is switched on.</summary>
public sealed class SlideInAppearanceImage : Component
{
    [Inject] private readonly Tweens _tweens = null!;

    private Vector2? _restPosition;

    public float Duration { get; init; } = 0.2f;
    public Vector2 InitialOffset { get; init; }

    protected override void OnEnable()
    {
        var graphic = Node.Get<Graphic>()!;
        var rest = _restPosition ??= Rect.AnchoredPosition;
        _tweens.To(this, 0, 1, Duration, part =>
        {
            graphic.Color = graphic.Color.WithAlpha(part);
            Rect.AnchoredPosition = rest + InitialOffset * (1 - part);
        });
    }

    /// <summary>Left half way, it would take the wrong place for its own the next time.</summary>
    protected override void OnDisable()
    {
        _tweens.Kill(this);
        Rect.AnchoredPosition = _restPosition!.Value;
        _restPosition = null;
    }
}
