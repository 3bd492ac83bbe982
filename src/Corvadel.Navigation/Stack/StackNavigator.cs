using Corvadel.Navigation.Base;
using Corvadel.Navigation.Utils;

namespace Corvadel.Navigation.Stack;

/// <summary>Screens on top of each other. Covered ones stay where they are and only hear that they became inactive.</summary>
public sealed class StackNavigator(Container diContainer, StackScreensInstancesManager screensInstancesManager)
    : BaseNavigator<StackScreen>(screensInstancesManager)
{
    private readonly ScreensStack _screensStack = new();
    private readonly NavigationEventsProvider<StackScreen> _eventsProvider = new(diContainer.Resolve<Log>());

    public int StackSize => _screensStack.Count;
    public override StackScreen? Current => _screensStack.Current;

    /// <summary>The screen that the player sees, also if the current one shows it in a part of its own.</summary>
    public StackScreen? Front => Current?.Front;

    public override INavigationEventsProvider<StackScreen> EventsProvider => _eventsProvider;

    /// <summary>A navigator inside a screen ends with that screen. A fade that outlasts it must not activate anything.</summary>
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

    /// <summary>The new screen is made before the old one goes: if that fails, the player keeps what was there.</summary>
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

    /// <summary>Empties the stack without any farewell and opens one screen. As with a replacement, a failure changes nothing.</summary>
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
        // above what it covers, but below a screen that is still fading out
        screen.Node.SiblingIndex = Current is { } below ? below.Node.SiblingIndex + 1 : 0;
        screen.Open();
        _screensStack.Push(screen);
        _eventsProvider.HandleActiveScreenChange(screen);
        // a listener may have closed it again
        if (!screen.IsOpen)
            return;
        try
        {
            screen.Appear(() => TakeStage(screen, covered));
        }
        catch
        {
            Withdraw(screen);
            throw;
        }
    }

    /// <summary>What failed to appear would keep the player from all that lies below.</summary>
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

    /// <summary>The covered screen steps back, and with it any that is still active because several came in quick succession.</summary>
    private void TakeStage(StackScreen screen, StackScreen? covered)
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
