/*
 * Slides a node from an offset to its rest position when BaseComponentAnimation plays.
 */
using System.Numerics;

namespace Nubbix.UI;

/// <summary>Slides its node in from an offset.</summary>
public sealed class ComponentOffsetAnimation : BaseComponentAnimation
{
    private Vector3 _initialLocalPos;

    public Vector3 FromOffset { get; init; }

    /// <summary>
    /// Recorded once, because a later reading could catch the node in mid-slide.
    /// </summary>
    protected override void OnWake() => _initialLocalPos = Node.Position;
    protected override void OnAnimationSetup() => Node.Position = _initialLocalPos + FromOffset;
    protected override Tween GetTween() => Tweens.To(Node, _initialLocalPos + FromOffset, _initialLocalPos, Duration, place => Node.Position = place);
}
