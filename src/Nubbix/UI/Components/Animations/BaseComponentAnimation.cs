namespace Nubbix.UI;

/// <summary>Tweens its node from a start state to its normal state whenever it is enabled. Can also play backwards.</summary>
public abstract class BaseComponentAnimation : Component
{
    private Sequence? _sequence;

    [Inject] protected Tweens Tweens { get; private init; } = null!;

    public float Duration { get; init; } = 0.3f;
    public float Delay { get; init; }
    public Ease Ease { get; init; } = Ease.OutBack;
    public int Loops { get; init; } = 1;
    public bool IsBackAndForth { get; init; }

    public void Play()
    {
        _sequence?.Kill();
        OnAnimationSetup();
        _sequence = Tweens.Sequence(this).Wait(Delay).Append(GetTween().Ease(Ease));
        _sequence.Loop(Loops, IsBackAndForth);
    }

    public void PlayBackwards() => _sequence?.PlayBackwards();

    protected abstract void OnAnimationSetup();
    protected abstract Tween GetTween();

    protected override void OnEnable() => Play();
    protected override void OnDisable() => _sequence?.Kill();
}
