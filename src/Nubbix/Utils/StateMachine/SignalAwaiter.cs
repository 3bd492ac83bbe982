namespace Nubbix.Utils;

/// Turns the next signal of a kind into something to await: true when it came, false when the wait was cancelled.
public class SignalAwaiter<TAwaitableSignal>(SignalBus signalBus)
{
    private TaskCompletionSource<bool>? _completionSource;

    protected SignalBus SignalBus => signalBus;

    public virtual Task<bool> AwaitSignal()
    {
        Destroy();
        _completionSource = new TaskCompletionSource<bool>();
        signalBus.Subscribe<TAwaitableSignal>(HandleSignal);
        return _completionSource.Task;
    }

    public void Cancel() => End(false);

    /// Stops listening and leaves the wait as it is.
    public virtual void Destroy() => signalBus.Unsubscribe<TAwaitableSignal>(HandleSignal);

    private void HandleSignal() => End(true);

    private void End(bool hasCome)
    {
        Destroy();
        _completionSource?.TrySetResult(hasCome);
    }
}

/// The same, cancelled by a signal of another kind.
public sealed class SignalAwaiter<TAwaitableSignal, TCancelationSignal>(SignalBus signalBus) : SignalAwaiter<TAwaitableSignal>(signalBus)
{
    public override Task<bool> AwaitSignal()
    {
        var task = base.AwaitSignal();
        SignalBus.Subscribe<TCancelationSignal>(Cancel);
        return task;
    }

    public override void Destroy()
    {
        SignalBus.Unsubscribe<TCancelationSignal>(Cancel);
        base.Destroy();
    }
}
