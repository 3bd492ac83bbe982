namespace Nubbix.Utils;

/// <summary>
/// Disables a scene's camera while an opaque screen or an offer covers the scene. Once an opaque screen has disabled it, the camera stays off until the scene's own
/// screen T is in front again.
/// </summary>
public abstract class ScreenGameplayCameraManagerBase<T>(StackNavigator offers) : ITickable where T : StackScreen
{
    private bool _isHidden;

    /// <summary>The screen types that cover the scene completely.</summary>
    protected abstract IReadOnlyList<Type> ScreensToDeactivateCamera { get; }
    protected abstract StackNavigator MainStackNavigator { get; }
    protected abstract Camera Camera { get; }

    public void Tick()
    {
        if (MainStackNavigator.Front is T)
            _isHidden = false;
        // wait until the covering screen has fully appeared, as the scene shows through during the fade
        else if (MainStackNavigator.Front is { HasAppeared: true } current && ScreensToDeactivateCamera.Any(screen => screen.IsInstanceOfType(current)))
            _isHidden = true;
        Camera.Node.IsActive = !_isHidden && offers.Current is not { HasAppeared: true };
    }
}
