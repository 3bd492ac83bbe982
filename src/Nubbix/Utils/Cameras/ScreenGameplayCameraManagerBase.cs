namespace Nubbix.Utils;

/// <summary>Rests a scene's camera while a screen hides all that it would show. The screen that the scene belongs to wakes it.</summary>
public abstract class ScreenGameplayCameraManagerBase<T> : ITickable where T : StackScreen
{
    private bool _isCameraActive = true;

    /// <summary>Those that leave nothing of the scene to be seen.</summary>
    protected abstract IReadOnlyList<Type> ScreensToDeactivateCamera { get; }
    protected abstract StackNavigator MainStackNavigator { get; }
    protected abstract Camera Camera { get; }

    public void Tick()
    {
        if (MainStackNavigator.Current is not { } current)
            return;
        if (current is T)
            Switch(true);
        // while it fades in, the scene still shines through
        else if (current.HasAppeared && ScreensToDeactivateCamera.Any(screen => screen.IsInstanceOfType(current)))
            Switch(false);
    }

    private void Switch(bool isActive)
    {
        if (_isCameraActive != isActive)
            Camera.Node.IsActive = _isCameraActive = isActive;
    }
}
