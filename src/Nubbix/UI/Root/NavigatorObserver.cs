namespace Nubbix.UI;

/// <summary>For components that are notified when their screen becomes the current one.</summary>
public interface IReactOnScreenAppear { void OnAppear(); }

/// <summary>For components that are notified when their screen stops being the current one.</summary>
public interface IReactOnScreenDisappear { void OnDisappear(); }

/// <summary>
/// Checks once per frame which full screen, modal and care screen are in front. On a change it notifies the screens' components and raises an event. A screen
/// opened and closed within one frame isn't reported.
/// </summary>
public sealed class NavigatorObserver(
    [Inject(NavigatorId.RootScreens)] StackNavigator navigator,
    [Inject(NavigatorId.RootModals)] QueueNavigator modalNavigator,
    [Inject(NavigatorId.Vivarok)] StackNavigator vivarekNavigator) : IInitializable, ITickable
{
    private readonly InvokableEvent<StackScreen?> _onRootNavigatorScreenChanged = new();
    private readonly InvokableEvent<QueueScreen?> _onModalChange = new();
    private readonly InvokableEvent<StackScreen?> _onVivarokNavigatorChanged = new();
    private StackScreen? _currentRootStack;
    private QueueScreen? _queueScreen;
    private StackScreen? _currentVivarekNavigatorStack;

    public StackNavigator RootNavigator => navigator;
    public StackScreen? CurrentRootScreenNavigatorScreen => _currentRootStack;
    public QueueScreen? CurrentModal => _queueScreen;
    public StackScreen? CurrentVivarekNavigatorScreen => _currentVivarekNavigatorStack;
    public Event<StackScreen?> RootNavigatorScreenChanged => _onRootNavigatorScreenChanged;
    public Event<QueueScreen?> OnModalChange => _onModalChange;
    public Event<StackScreen?> VivarokNavigatorChanged => _onVivarokNavigatorChanged;

    public void Initialize()
    {
        _queueScreen = modalNavigator.Current;
        _currentRootStack = navigator.Front;
    }

    public void Tick()
    {
        Follow(ref _currentRootStack, navigator.Front, _onRootNavigatorScreenChanged);
        Follow(ref _queueScreen, modalNavigator.Current, _onModalChange);
        Follow(ref _currentVivarekNavigatorStack, vivarekNavigator.Current, _onVivarokNavigatorChanged);
    }

    private static void Follow<T>(ref T? known, T? current, InvokableEvent<T?> changed) where T : BaseScreen
    {
        var previous = known is { IsDestroyed: false } ? known : null;
        known = current;
        if (previous == current)
            return;

        foreach (var component in Active<IReactOnScreenDisappear>(previous))
            component.OnDisappear();
        foreach (var component in Active<IReactOnScreenAppear>(current))
            component.OnAppear();
        changed.Invoke(current);
    }

    private static T[] Active<T>(BaseScreen? screen) where T : class =>
        screen is null ? [] : [.. screen.Node.GetInChildren<T>().Where(component => component is Component { IsRunning: true })];
}

public static class NavigatorObserverInstaller
{
    public static void Install(Container container) => container.Single<NavigatorObserver>();
}
