using System.Runtime.ExceptionServices;

namespace Nubbix.Utils;

/// <summary>The owner's side of an event. Invoke calls every listener even if one throws, then rethrows the first exception.</summary>
public sealed class InvokableEvent : Event
{
    public void Invoke() => Listeners.CallAll(0, static (listener, _) => listener());

    /// <summary>Calls every listener, and logs exceptions instead of rethrowing them.</summary>
    public void InvokeEach(Log log) => Listeners.CallEach(log);
}

public sealed class InvokableEvent<T> : Event<T>
{
    public void Invoke(T param) => Listeners.CallAll(param, static (listener, param) => listener(param));
}

internal static class ListenersExtensions
{
    /// <summary>Calls every listener even if one throws, then rethrows the first exception.</summary>
    public static void CallAll<TListener, T>(this TListener? listeners, T argument, Action<TListener, T> call) where TListener : Delegate
    {
        ExceptionDispatchInfo? failure = null;
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { call(listener, argument); }
            catch (Exception exception) { failure ??= ExceptionDispatchInfo.Capture(exception); }
        }
        failure?.Throw();
    }
}
