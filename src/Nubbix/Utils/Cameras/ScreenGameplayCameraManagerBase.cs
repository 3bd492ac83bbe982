namespace Nubbix.Utils;

/// <summary>Rests a scene's camera while a screen hides all that it would show. The screen that the scene belongs to wakes it. Offers hide everything.</summary>
public abstract class ScreenGameplayCameraManagerBase<T>(StackNavigator offers) : ITickable where T : StackScreen
{
    private bool _isHidden;

    /// <summary>Those that leave nothing of the scene to be seen.</summary>
    protected abstract IReadOnlyList<Type> ScreensToDeactivateCamera { get; }
    protected abstract StackNavigator MainStackNavigator { get; }
    protected abstract Camera Camera { get; }

    public void Tick()
    {
        if (MainStackNavigator.Front is T)
            _isHidden = false;
        // while it fades in, the scene still shines through
        else if (MainStackNavigator.Front is { HasAppeared: true } current && ScreensToDeactivateCamera.Any(screen => screen.IsInstanceOfType(current)))
            _isHidden = true;
        Camera.Node.IsActive = !_isHidden && offers.Current is not { HasAppeared: true };
    }
}
