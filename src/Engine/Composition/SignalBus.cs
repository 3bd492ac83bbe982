namespace Engine;

/// <summary>
/// Delivers typed signals synchronously, in subscription order. Each container has its own bus, but all buses of a game share one subscriber list. A subscription
/// ends with its container, or with the lifetime passed in. A handler's exception is logged and doesn't stop the others.
/// </summary>
public sealed class SignalBus(Log log, Lifetime owner, SignalBus? parent = null)
{
    private readonly Dictionary<Type, Roster<Subscription>> _listeners = parent?._listeners ?? [];

    public Lifetime Owner => owner;

    public void Subscribe<T>(Action<T> handler, Lifetime? life = null) => Subscribe(typeof(T), handler, signal => handler((T)signal), life ?? owner);
    public void Subscribe<T>(Action handler, Lifetime? life = null) => Subscribe(typeof(T), handler, _ => handler(), life ?? owner);

    public void Fire<T>() where T : notnull, new() => Fire(new T());

    public void Fire<T>(T signal) where T : notnull
    {
        if (!_listeners.TryGetValue(typeof(T), out var listeners))
            return;
        foreach (var listener in listeners)
        {
            try { listener.Call(signal); }
            catch (Exception exception) { Listeners.Report(listener.Handler, exception, log); }
        }
    }

    private void Subscribe(Type signal, Delegate handler, Action<object> call, Lifetime life)
    {
        if (!_listeners.TryGetValue(signal, out var listeners))
            _listeners[signal] = listeners = new();
        var subscription = new Subscription(handler, call);
        listeners.Add(subscription);
        life.Token.Register(() => listeners.Remove(subscription));
    }

    private sealed class Subscription(Delegate handler, Action<object> call)
    {
        public Delegate Handler => handler;
        public void Call(object signal) => call(signal);
    }
}
