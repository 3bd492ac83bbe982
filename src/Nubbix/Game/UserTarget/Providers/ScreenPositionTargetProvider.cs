using System.Numerics;

namespace Nubbix.Game.UserTarget.Providers;

/// <summary>A gaze target at a screen position.</summary>
public sealed class ScreenPositionTargetProvider([Inject("GameplayCamera")] Camera gameplayCamera) : IUserTargetProvider
{
    private Vector2 _screenPos;
    private bool _isActive = true;

    public void SetActive(bool status) => _isActive = status;
    public void SetTargetScreenPos(Vector2 screenPos) => _screenPos = screenPos;

    public bool TryGetTarget(out Vector3 targetPos)
    {
        targetPos = gameplayCamera.ScreenRay(_screenPos).Origin;
        return _isActive;
    }
}
