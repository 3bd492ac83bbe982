using System.Numerics;

namespace Nubbix.UI;

/// <summary>Fills an image in proportion to a value. It can emit sparkles at the tip of the fill while it animates.</summary>
public sealed class ProgressBar : Component
{
    /// <summary>Seconds that the sparkles continue after the animation.</summary>
    private const float Afterglow = 0.2f;

    private Tween? _valueTween;
    private float _target;
    private double _sparklesEnd;

    [Inject] private readonly Tweens _tweens = null!;

    public required Image Fill { get; init; }

    /// <summary>Optional sparkles, on a node in the centre of the fill.</summary>
    public ParticleSystem? Sparkles { get; init; }

    /// <summary>Radius of a radial fill, in UI units.</summary>
    public float SparklesRadius { get; init; } = 30;

    /// <summary>Inverts the fill: full at the minimum, empty at the maximum.</summary>
    public bool IsReversed { get; init; }
    public float AnimationDefaultLength { get; init; } = 0.2f;
    public Ease AnimationEase { get; init; } = Ease.InOutCubic;

    public float Maximum { get; set; } = 100;
    public float Minimum { get; set; }
    public float Current { get; set; }

    public void ChangeAnimated(float newCurrent, float min, float max, float? seconds = null)
    {
        (Minimum, Maximum) = (min, max);
        ChangeAnimated(newCurrent, seconds);
    }

    /// <summary>Changes the value over AnimationDefaultLength, or over <paramref name="seconds"/>.</summary>
    public void ChangeAnimated(float newCurrent, float? seconds = null)
    {
        var length = seconds ?? AnimationDefaultLength;
        if (_valueTween is { IsRunning: true })
        {
            _valueTween.Kill();
            Current = _target;
        }
        _target = newCurrent;
        _valueTween = _tweens.To(this, Current, newCurrent, length, value => Current = value).Ease(AnimationEase);
        _sparklesEnd = Clock.Time + length + Afterglow;
        if (Sparkles is { IsPlaying: false })
            Sparkles.Play();
    }

    protected override void OnLateUpdate()
    {
        var range = Maximum - Minimum;
        var fraction = Math.Clamp((Current - Minimum) / (range == 0 ? 0.001f : range), 0, 1);
        Fill.FillAmount = IsReversed ? 1 - fraction : fraction;
        if (Sparkles is not null)
            MoveSparkles(Sparkles);
    }

    private void MoveSparkles(ParticleSystem sparkles)
    {
        sparkles.Node.Position = Fill.Fill == FillKind.Radial ? OnCircle(Fill.FillAmount) : new Vector3((Fill.FillAmount - 0.5f) * Fill.Rect.Size.X, 0, 0);
        if (sparkles.IsPlaying && Clock.Time >= _sparklesEnd)
            sparkles.Stop();
    }

    /// <summary>Returns the tip of a radial fill, which starts at the top and runs clockwise.</summary>
    private Vector3 OnCircle(float amount)
    {
        var (x, y) = MathF.SinCos(MathF.Tau * amount);
        return new Vector3(x, y, 0) * SparklesRadius;
    }
}
