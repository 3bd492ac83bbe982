using System.Numerics;

namespace Nubbix.UI;

/// <summary>Slides its panel to a position, stretching it in the direction of travel.</summary>
public sealed class AnimatedMover(float animationDuration = 0.4f) : Component
{
    private const float Stretch = 1.3f;

    [Inject] private readonly Tweens _tweens = null!;

    private Vector2 _initialAnchoredPosition;

    public Task MoveAnimated(Vector2 target) => MoveAnimated(target, animationDuration);

    public Task MoveAnimated(Vector2 target, float seconds)
    {
        _tweens.Kill(Node);
        var stretched = IsMovingUp(target) ? new Vector3(1, Stretch, 1) : new Vector3(Stretch, 1, 1);
        _tweens.Sequence(Node)
            .Append(_tweens.ScaleTo(Node, stretched, seconds / 2).Ease(Ease.InCubic))
            .Append(_tweens.ScaleTo(Node, 1, seconds / 2).Ease(Ease.OutCubic));
        return _tweens.MoveTo(Rect, target, seconds).Ease(Ease.InOutCubic).Ended;
    }

    public Task ReturnToInitialPosition() => MoveAnimated(_initialAnchoredPosition);

    public bool IsMovingUp(Vector2 target) => Math.Abs(target.Y - Rect.AnchoredPosition.Y) > Math.Abs(target.X - Rect.AnchoredPosition.X);

    protected override void OnWake() => _initialAnchoredPosition = Rect.AnchoredPosition;
}
