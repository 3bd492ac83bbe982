namespace Nubbix.Utils;

/// <summary>Makes the next signal of a type awaitable. The result is true if the signal fired, false if the wait was cancelled.</summary>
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

    /// <summary>Unsubscribes without completing the task.</summary>
    public void Destroy() => _wait?.End();

    protected virtual void Listen(SignalBus signals, Lifetime wait) => signals.Subscribe<TAwaitableSignal>(() => End(true), wait);

    private void End(bool hasFired)
    {
        Destroy();
        _completionSource?.TrySetResult(hasFired);
    }
}

/// <summary>A signal awaiter that is cancelled by a second signal type.</summary>
public sealed class SignalAwaiter<TAwaitableSignal, TCancelationSignal>(SignalBus signalBus) : SignalAwaiter<TAwaitableSignal>(signalBus)
{
    protected override void Listen(SignalBus signals, Lifetime wait)
    {
        signals.Subscribe<TCancelationSignal>(Cancel, wait);
        base.Listen(signals, wait);
    }
}
