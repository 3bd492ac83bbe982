namespace Nubbix.UI;

/// Fills a round image by how far a value has come.
public sealed class ProgressBar : Component
{
    private Tween? _valueTween;
    private float _target;

    [Inject] private readonly Tweens _tweens = null!;

    public required Image Fill { get; init; }

    /// Fills from the other end.
    public bool IsReversed { get; init; }
    public float AnimationDefaultLength { get; init; } = 0.2f;
    public Ease AnimationEase { get; init; } = Ease.InOutCubic;

    public float Maximum { get; set; } = 100;
    public float Minimum { get; set; }
    public float Current { get; set; }

    public void ChangeAnimated(float newCurrent, float min, float max)
    {
        (Minimum, Maximum) = (min, max);
        ChangeAnimated(newCurrent);
    }

    public void ChangeAnimated(float newCurrent)
    {
        if (_valueTween is { IsRunning: true })
        {
            _valueTween.Kill();
            Current = _target;
        }
        _target = newCurrent;
        _valueTween = _tweens.To(this, Current, newCurrent, AnimationDefaultLength, value => Current = value).Ease(AnimationEase);
    }

    protected override void OnLateUpdate()
    {
        var range = Maximum - Minimum;
        var fraction = Math.Clamp((Current - Minimum) / (range == 0 ? 0.001f : range), 0, 1);
        Fill.FillAmount = IsReversed ? 1 - fraction : fraction;
    }
}
