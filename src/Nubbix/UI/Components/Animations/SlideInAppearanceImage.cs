using System.Numerics;

namespace Nubbix.UI;

/// <summary>Fades and slides in the image on its node whenever it is enabled.</summary>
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

    /// <summary>Restores the rest position; otherwise an interrupted slide would shift it for the next time.</summary>
    protected override void OnDisable()
    {
        _tweens.Kill(this);
        Rect.AnchoredPosition = _restPosition!.Value;
        _restPosition = null;
    }
}
