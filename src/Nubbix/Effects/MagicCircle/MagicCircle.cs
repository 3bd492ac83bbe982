namespace Nubbix.Effects.MagicCircle;

/// <summary>Slowly pulses its node's scale and rotates it.</summary>
public sealed class MagicCircle : Component
{
    [Inject] private readonly Tweens _tweens = null!;

    protected override void OnStart()
    {
        _tweens.ScaleTo(Node, 0.9f, 2).Loop(backAndForth: true);
        _tweens.Spin(Node, -360, 16).Ease(Ease.Linear).Loop();
    }
}
