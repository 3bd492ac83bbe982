using System.Numerics;

namespace Nubbix.UI;

/// <summary>Scales its node, by default from zero to full size.</summary>
public sealed class ComponentScaleAnimation : BaseComponentAnimation
{
    public Vector3 FromScale { get; init; } = Vector3.Zero;
    public Vector3 ToScale { get; init; } = Vector3.One;

    protected override void OnAnimationSetup() => Node.Scale = FromScale;
    protected override Tween GetTween() => Tweens.To(Node, FromScale, ToScale, Duration, scale => Node.Scale = scale);
}
