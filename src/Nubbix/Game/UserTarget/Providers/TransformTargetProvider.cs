using System.Numerics;

namespace Nubbix.Game.UserTarget.Providers;

/// <summary>A gaze target that follows a node.</summary>
public sealed class TransformTargetProvider([Inject("GameplayCamera")] Camera gameplayCamera) : PositionTargetProvider(gameplayCamera)
{
    private Node? _target;
    private bool _isCameraRelative;

    public void SetTargetTransform(Node? target, bool cameraRelative) => (_target, _isCameraRelative) = (target, cameraRelative);

    public override bool TryGetTarget(out Vector3 targetPos)
    {
        targetPos = default;
        if (_target is not { IsDestroyed: false })
            return false;
        SetTargetPos(_target.WorldPosition, _isCameraRelative);
        // SetActive doesn't apply here: the provider is on as long as it has a node
        _ = base.TryGetTarget(out targetPos);
        return true;
    }
}
