using Corvadel.Navigation.Utils.Events;

namespace Nubbix.Utils;

/// <summary>Switches a scene's camera off while a screen covers the one that the scene belongs to.</summary>
public abstract class ScreenGameplayCameraManagerBase<T> : IInitializable, ILateDisposable where T : StackScreen
{
    private bool _isCameraActive = true;

    protected abstract IReadOnlyList<Type> ScreensToDeactivateCamera { get; }
    protected abstract StackNavigator MainStackNavigator { get; }
    protected abstract Camera Camera { get; }

    public void Initialize() => MainStackNavigator.EventsProvider.AddOnActiveScreenChangeListener(HandleActiveScreenChange);
    public void LateDispose() => MainStackNavigator.EventsProvider.RemoveOnActiveScreenChangeListener(HandleActiveScreenChange);

    private void HandleActiveScreenChange(NavigationEvent<StackScreen> change)
    {
        if (MainStackNavigator.Current is not { } current)
            return;
        if (current is T)
            Switch(true);
        else if (ScreensToDeactivateCamera.Contains(current.GetType()))
            Switch(false);
    }

    private void Switch(bool isActive)
    {
        if (_isCameraActive != isActive)
            Camera.Node.IsActive = _isCameraActive = isActive;
    }
}
