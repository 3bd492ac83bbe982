/*
 * Enqueue creates a screen and shows it at once if nothing was queued. Dequeue removes the front
 * screen, starts its disappear transition and shows the next one without waiting for the end. Both
 * use ShowFront, which notifies listeners before the screen appears; the queue has already changed
 * by then, so listeners see the new Current.
 */
using Corvadel.Navigation.Base;
using Corvadel.Navigation.Utils;

namespace Corvadel.Navigation.Queue;

/// <summary>Shows screens one at a time, in order. The front screen is visible; the others wait hidden.</summary>
public sealed class QueueNavigator(Container diContainer, QueueScreensInstancesManager screensInstancesManager)
    : BaseNavigator<QueueScreen>(screensInstancesManager)
{
    private readonly Queue<QueueScreen> _screensQueue = new();
    private readonly NavigationEventsProvider<QueueScreen> _eventsProvider = new(diContainer.Resolve<Log>());

    public int QueueSize => _screensQueue.Count;
    public override QueueScreen? Current => _screensQueue.TryPeek(out var front) ? front : null;
    public override INavigationEventsProvider<QueueScreen> EventsProvider => _eventsProvider;

    public override T NavigateTo<T>(Action<Container>? contextDecorator = null) => Enqueue<T>(contextDecorator);
    public override void Back() => Dequeue();

    public T Enqueue<T>(Action<Container>? contextDecorator = null) where T : QueueScreen
    {
        var screen = GetInstanceFor<T>(diContainer, contextDecorator);
        screen.SetNavigator(this);
        screen.Node.SiblingIndex = int.MaxValue;
        screen.Open();
        _screensQueue.Enqueue(screen);
        // True only if the queue was empty, because the new screen joined at the back.
        if (Current == screen)
            ShowFront();
        else
            screen.Node.IsActive = false;
        return screen;
    }

    public void Dequeue()
    {
        // Throws InvalidOperationException if the queue is empty.
        var closed = _screensQueue.Dequeue();
        // May run at once or long after the next screen has appeared, so it works on the captured
        // screen, not on Current.
        closed.Disappear(() =>
        {
            closed.BecomeInactive();
            ReleaseInstance(closed);
        });
        ShowFront();
    }

    /// <summary>Removes a screen that threw while appearing, so that it doesn't block the queue.</summary>
    private void Withdraw(QueueScreen screen)
    {
        // The screen may have been closed while appearing, before it threw. The front is then
        // another screen or none, and must not be removed.
        if (Current != screen)
            return;
        _screensQueue.Dequeue();
        screen.BecomeInactive();
        ReleaseInstance(screen);
        ShowFront();
    }

    private void ShowFront()
    {
        var front = Current;
        // Also called with null, when the last screen has left the queue.
        _eventsProvider.HandleActiveScreenChange(front);
        // a listener may already have closed the new front screen
        if (front is null || front != Current)
            return;
        front.Node.IsActive = true;
        try
        {
            front.Appear(front.BecomeActive);
        }
        catch
        {
            Withdraw(front);
            throw;
        }
    }
}
