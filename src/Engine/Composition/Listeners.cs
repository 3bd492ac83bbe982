/*
 * Walks the invocation list in subscription order and wraps every call in its own try block, where
 * invoking the delegate directly would stop at the first exception. An event without subscribers
 * is null, which enumerates as an empty list.
 */
namespace Engine;

/// <summary>Invokes each subscriber of an event separately. An exception is logged and doesn't stop the other subscribers.</summary>
public static class Listeners
{
    public static void CallEach(this Action? listeners, Log log)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { listener(); }
            catch (Exception exception) { Report(listener, exception, log); }
        }
    }

    public static void CallEach<T>(this Action<T>? listeners, T argument, Log log)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { listener(argument); }
            catch (Exception exception) { Report(listener, exception, log); }
        }
    }

    /// <summary>
    /// DeclaringType can be null, for example for a dynamic method.
    /// </summary>
    internal static void Report(Delegate listener, Exception exception, Log log) =>
        log.Error($"{listener.Method.DeclaringType?.Name}.{listener.Method.Name} failed as a listener", exception);
}
