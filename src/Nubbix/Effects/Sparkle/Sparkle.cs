namespace Nubbix.Effects.Sparkle;

/// <summary>Makes its node twinkle by scaling and spinning it at random speeds.</summary>
public sealed class Sparkle : Component
{
    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly Random _random = null!;

    protected override void OnStart()
    {
        _tweens.ScaleTo(Node, 0, _random.Range(1, 2)).Ease(Ease.InCirc).Loop(backAndForth: true);
        _tweens.Spin(Node, -360, _random.Range(4, 8)).Ease(Ease.Linear).Loop();
    }
}
