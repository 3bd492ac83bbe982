using Corvadel.Navigation.Base;
using Corvadel.Navigation.Utils;

namespace Corvadel.Navigation.Stack;

/// <summary>Shows screens on top of each other. Covered screens stay in place and are only notified that they became inactive.</summary>
public sealed class StackNavigator(Container diContainer, StackScreensInstancesManager screensInstancesManager)
    : BaseNavigator<StackScreen>(screensInstancesManager)
{
    private readonly ScreensStack _screensStack = new();
    private readonly NavigationEventsProvider<StackScreen> _eventsProvider = new(diContainer.Resolve<Log>());

    public int StackSize => _screensStack.Count;
    public override StackScreen? Current => _screensStack.Current;

    /// <summary>The screen that the player sees: the top of the stack or, if that screen contains a navigator, the screen which that navigator shows.</summary>
    public StackScreen? Front => Current?.Front;

    public override INavigationEventsProvider<StackScreen> EventsProvider => _eventsProvider;

    /// <summary>True once the screen that contains this navigator has closed. A transition that finishes after that must not activate any screen.</summary>
    private bool HasEnded => diContainer.Lifetime.IsEnded;

    public override T NavigateTo<T>(Action<Container>? contextDecorator = null) => Push<T>(contextDecorator);
    public override void Back() => Pop();

    public T Push<T>(Action<Container>? contextDecorator = null) where T : StackScreen
    {
        var screen = Create<T>(Current, contextDecorator);
        Show(screen, covered: Current);
        return screen;
    }

    public void Pop()
    {
        var popped = _screensStack.Pop();
        _eventsProvider.HandleActiveScreenChange(Current);
        popped.Disappear(() =>
        {
            popped.BecomeInactive();
            ReleaseInstance(popped);
            if (!HasEnded)
                Current?.BecomeActive();
        });
    }

    /// <summary>Replaces the top screen. The new one is created first, so the old one stays if creation fails.</summary>
    public T ReplaceWith<T>(Action<Container>? contextDecorator = null) where T : StackScreen
    {
        var old = Current ?? throw new InvalidOperationException("There is no screen to replace");
        var screen = Create<T>(_screensStack.Below(old).FirstOrDefault(), contextDecorator);
        var replaced = _screensStack.Pop();
        replaced.Disappear(() =>
        {
            replaced.BecomeInactive();
            ReleaseInstance(replaced);
        });
        Show(screen);
        return screen;
    }

    /// <summary>Closes all screens without their disappear transitions and opens a new one. If creation fails, nothing changes.</summary>
    public T ResetTo<T>(Action<Container>? contextDecorator = null) where T : StackScreen
    {
        var screen = Create<T>(null, contextDecorator);
        foreach (var old in _screensStack.Reset())
        {
            old.BecomeInactive();
            ReleaseInstance(old);
        }
        Show(screen);
        return screen;
    }

    private T Create<T>(StackScreen? below, Action<Container>? contextDecorator) where T : StackScreen =>
        GetInstanceFor<T>(below?.Context ?? diContainer, contextDecorator);

    private void Show(StackScreen screen, StackScreen? covered = null)
    {
        screen.SetNavigator(this);
        // place the new screen above the one it covers, but below any screen that is still fading out
        screen.Node.SiblingIndex = Current is { } below ? below.Node.SiblingIndex + 1 : 0;
        screen.Open();
        _screensStack.Push(screen);
        _eventsProvider.HandleActiveScreenChange(screen);
        // a listener may already have closed the new screen
        if (!screen.IsOpen)
            return;
        try
        {
            screen.Appear(() => Activate(screen, covered));
        }
        catch
        {
            Withdraw(screen);
            throw;
        }
    }

    /// <summary>Removes a screen that threw while appearing, so that it doesn't block the screens below.</summary>
    private void Withdraw(StackScreen screen)
    {
        if (Current != screen)
            return;
        _screensStack.Pop();
        screen.BecomeInactive();
        ReleaseInstance(screen);
        _eventsProvider.HandleActiveScreenChange(Current);
        if (Current is { IsInactive: true } below)
            below.BecomeActive();
    }

    /// <summary>Activates a screen. Deactivates the one it covers, and any other below that is still active because several opened in quick succession.</summary>
    private void Activate(StackScreen screen, StackScreen? covered)
    {
        if (HasEnded)
            return;
        foreach (var below in _screensStack.Below(screen))
        {
            if (below == covered || !below.IsInactive)
                below.BecomeInactive();
        }
        screen.BecomeActive();
    }
}
