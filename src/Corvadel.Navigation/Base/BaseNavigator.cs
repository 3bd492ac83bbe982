using Corvadel.Navigation.Utils;
using Corvadel.Navigation.Utils.Events;

namespace Corvadel.Navigation.Base;

/// <summary>Opens and closes screens of one kind. Every operation runs immediately, even inside another operation's callback, and never waits for an animation.</summary>
public abstract class BaseNavigator<TScreen>(BaseScreensInstancesManager<TScreen> screensInstancesManager) where TScreen : BaseScreen
{
    private readonly Dictionary<TScreen, CloseDelegate> _closeDelegates = [];

    public abstract TScreen? Current { get; }
    public abstract INavigationEventsProvider<TScreen> EventsProvider { get; }

    public abstract T NavigateTo<T>(Action<Container>? contextDecorator = null) where T : TScreen;
    public abstract void Back();

    /// <summary>
    /// Closes the screen as soon as it is at the top of the stack or the front of the queue, which may be now. The task completes when the screen is closed for any
    /// reason.
    /// </summary>
    public Task CreateCloseRequest(TScreen? screenToClose)
    {
        if (screenToClose is not { IsOpen: true })
            return Task.CompletedTask;
        if (screenToClose == Current)
        {
            Back();
            return Task.CompletedTask;
        }
        if (_closeDelegates.TryGetValue(screenToClose, out var waiting))
            return waiting.Awaiter.Task;

        var request = new CloseDelegate(new TaskCompletionSource(), CloseWhenActive);
        _closeDelegates[screenToClose] = request;
        EventsProvider.AddOnActiveScreenChangeListener(request.Action);
        return request.Awaiter.Task;

        void CloseWhenActive(NavigationEvent<TScreen> change)
        {
            if (change.Screen != screenToClose)
                return;
            // a listener that ran before this one may already have closed the screen
            if (Current == screenToClose)
                Back();
            EndCloseRequest(screenToClose);
        }
    }

    /// <summary>Creates a screen with its own child container. If creation fails, both are released.</summary>
    protected T GetInstanceFor<T>(Container parent, Action<Container>? contextDecorator) where T : TScreen
    {
        var scope = parent.CreateChild();
        T? screen = null;
        try
        {
            screen = screensInstancesManager.GetInstanceFor<T>(scope, contextDecorator);
            screen.Scope = scope;
            scope.Start();
            scope.Resolve<Canvases>().Prepare(screen.Node);
            return screen;
        }
        catch
        {
            if (screen is not null)
                screensInstancesManager.ReleaseInstance(screen);
            scope.Dispose();
            throw;
        }
    }

    protected void ReleaseInstance(TScreen instance)
    {
        instance.Release();
        screensInstancesManager.ReleaseInstance(instance);
        instance.Scope?.Dispose();
        EndCloseRequest(instance);
    }

    private void EndCloseRequest(TScreen screen)
    {
        if (!_closeDelegates.TryGetValue(screen, out var request))
            return;
        EventsProvider.RemoveOnActiveScreenChangeListener(request.Action);
        request.Awaiter.TrySetResult();
        _closeDelegates.Remove(screen);
    }

    private readonly record struct CloseDelegate(TaskCompletionSource Awaiter, Action<NavigationEvent<TScreen>> Action);
}
