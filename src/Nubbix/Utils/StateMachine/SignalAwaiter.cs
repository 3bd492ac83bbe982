namespace Nubbix.Utils;

/// <summary>Turns the next signal of a kind into something to await: true when it came, false when the wait was cancelled.</summary>
public class SignalAwaiter<TAwaitableSignal>(SignalBus signalBus)
{
    private TaskCompletionSource<bool>? _completionSource;
    private Lifetime? _wait;

    public Task<bool> AwaitSignal()
    {
        Destroy();
        (_completionSource, _wait) = (new(), new(signalBus.Owner));
        Listen(signalBus, _wait);
        return _completionSource.Task;
    }

    public void Cancel() => End(false);

    /// <summary>Stops listening and leaves the wait as it is.</summary>
    public void Destroy() => _wait?.End();

    protected virtual void Listen(SignalBus signals, Lifetime wait) => signals.Subscribe<TAwaitableSignal>(() => End(true), wait);

    private void End(bool hasCome)
    {
        Destroy();
        _completionSource?.TrySetResult(hasCome);
    }
}

/// <summary>The same, cancelled by a signal of another kind.</summary>
public sealed class SignalAwaiter<TAwaitableSignal, TCancelationSignal>(SignalBus signalBus) : SignalAwaiter<TAwaitableSignal>(signalBus)
{
    protected override void Listen(SignalBus signals, Lifetime wait)
    {
        signals.Subscribe<TCancelationSignal>(Cancel, wait);
        base.Listen(signals, wait);
    }
}
