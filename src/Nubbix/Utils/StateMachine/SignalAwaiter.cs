namespace Nubbix.Utils;

/// <summary>Turns the next signal of a kind into something to await: true when it came, false when the wait was cancelled.</summary>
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

    /// <summary>Stops listening and leaves the wait as it is.</summary>
    public virtual void Destroy() => signalBus.Unsubscribe<TAwaitableSignal>(HandleSignal);

    private void HandleSignal() => End(true);

    private void End(bool hasCome)
    {
        Destroy();
        _completionSource?.TrySetResult(hasCome);
    }
}

/// <summary>The same, cancelled by a signal of another kind.</summary>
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
