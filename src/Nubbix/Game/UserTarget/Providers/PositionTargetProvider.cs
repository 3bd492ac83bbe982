using System.Numerics;

namespace Nubbix.Game.UserTarget.Providers;

/// <summary>A gaze target at a world position.</summary>
public class PositionTargetProvider([Inject("GameplayCamera")] Camera gameplayCamera) : IUserTargetProvider
{
    private const float CameraRelativeOffset = 20;

    private Vector3 _targetPosition;
    private bool _isActive = true;

    public void SetActive(bool status) => _isActive = status;

    /// <summary>Sets the target. If camera-relative, it keeps its screen position but moves to a fixed distance from the camera.</summary>
    public void SetTargetPos(Vector3 position, bool cameraRelative) =>
        _targetPosition = cameraRelative ? gameplayCamera.InFrontOf(position, CameraRelativeOffset) : position;

    public virtual bool TryGetTarget(out Vector3 targetPos)
    {
        targetPos = _targetPosition;
        return _isActive;
    }
}
