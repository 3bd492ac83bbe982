using System.Runtime.ExceptionServices;

namespace Nubbix.Utils;

/// <summary>The owner's side of an event. Invoke calls every listener even if one throws, then rethrows the first exception.</summary>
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

    /// <summary>Calls every listener, and logs exceptions instead of rethrowing them.</summary>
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
