using System.Numerics;

namespace Nubbix.Game.UserTarget.Providers;

/// <summary>Looks at a place.</summary>
public class PositionTargetProvider([Inject("GameplayCamera")] Camera gameplayCamera) : IUserTargetProvider
{
    private const float CameraRelativeOffset = 20;

    private Vector3 _targetPosition;
    private bool _isActive = true;

    public void SetActive(bool status) => _isActive = status;

    /// <summary>Relative to the camera, only the place on the screen counts; its depth is always the same.</summary>
    public void SetTargetPos(Vector3 position, bool cameraRelative) =>
        _targetPosition = cameraRelative ? gameplayCamera.InFrontOf(position, CameraRelativeOffset) : position;

    public virtual bool TryGetTarget(out Vector3 targetPos)
    {
        targetPos = _targetPosition;
        return _isActive;
    }
}
