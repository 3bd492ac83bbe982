using System.Numerics;

namespace Nubbix.Game.UserTarget.Providers;

public interface IUserTargetProvider
{
    /// False when there is nothing to look at now.
    bool TryGetTarget(out Vector3 targetPos);
}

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

/// Follows a thing with the eyes.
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
        return base.TryGetTarget(out targetPos);
    }
}

/// Looks at a place on the screen.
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

/// Looks at an element of the interface.
public sealed class UITargetProvider([Inject("UICamera")] Camera uiCamera, [Inject("GameplayCamera")] Camera gameplayCamera) : IUserTargetProvider
{
    private const float CameraOffset = 15;

    private Node? _targetUIElement;

    public void SetTargetUIElement(Node? uiElement) => _targetUIElement = uiElement;

    public bool TryGetTarget(out Vector3 targetPos)
    {
        targetPos = default;
        if (_targetUIElement is not { IsDestroyed: false })
            return false;
        targetPos = gameplayCamera.InFrontAt(uiCamera.ToScreen(_targetUIElement.WorldPosition), CameraOffset);
        return true;
    }
}

internal static class CameraPlaces
{
    /// The place at a distance before the camera that is seen where this one is.
    public static Vector3 InFrontOf(this Camera camera, Vector3 position, float distance) => camera.InFrontAt(camera.ToScreen(position), distance);

    public static Vector3 InFrontAt(this Camera camera, Vector2 screen, float distance) => camera.ScreenRay(screen).Origin + camera.Node.Forward * distance;
}
