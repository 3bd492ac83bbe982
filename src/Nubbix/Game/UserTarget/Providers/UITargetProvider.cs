using System.Numerics;

namespace Nubbix.Game.UserTarget.Providers;

/// <summary>A gaze target that follows a UI element.</summary>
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
