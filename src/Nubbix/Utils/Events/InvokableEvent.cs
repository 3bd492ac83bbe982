using System.Runtime.ExceptionServices;

namespace Nubbix.Utils;

/// <summary>The owner's side of an event. Everybody hears of it, also after a listener that fails; then the owner learns of the first failure.</summary>
public sealed class InvokableEvent : Event
{
    public void Invoke()
    {
        ExceptionDispatchInfo? failure = null;
        foreach (var listener in Delegate.EnumerateInvocationList(Listeners))
        {
            try { listener(); }
            catch (Exception exception) { failure ??= ExceptionDispatchInfo.Capture(exception); }
        }
        failure?.Throw();
    }

    /// <summary>For whom a failure mustn't stop: the log hears of it instead.</summary>
    public void InvokeEach(Log log) => Listeners.CallEach(log);
}

public sealed class InvokableEvent<T> : Event<T>
{
    public void Invoke(T param)
    {
        ExceptionDispatchInfo? failure = null;
        foreach (var listener in Delegate.EnumerateInvocationList(Listeners))
        {
            try { listener(param); }
            catch (Exception exception) { failure ??= ExceptionDispatchInfo.Capture(exception); }
        }
        failure?.Throw();
    }
}
