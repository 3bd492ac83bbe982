using System.Numerics;

namespace Nubbix.Game.UserTarget.Providers;

/// Looks at a place.
public class PositionTargetProvider([Inject("GameplayCamera")] Camera gameplayCamera) : IUserTargetProvider
{
    private const float CameraRelativeOffset = 20;

    private Vector3 _targetPosition;
    private bool _isActive = true;

    public void SetActive(bool status) => _isActive = status;

    /// Relative to the camera, only the place on the screen counts; its depth is always the same.
    public void SetTargetPos(Vector3 position, bool cameraRelative) =>
        _targetPosition = cameraRelative ? gameplayCamera.InFrontOf(position, CameraRelativeOffset) : position;

    public virtual bool TryGetTarget(out Vector3 targetPos)
    {
        targetPos = _targetPosition;
        return _isActive;
    }
}
