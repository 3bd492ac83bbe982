namespace Engine;

/// <summary>
/// Typed messages between services: synchronous and in order of subscription. Each scope has a bus of its own; all of
/// them share the game's listeners, and a scope's listeners leave with it, or earlier with a life of their own. One that
/// fails keeps no other from hearing.
/// </summary>
public sealed class SignalBus : IDisposable
{
    private readonly Log _log;
    private readonly Dictionary<Type, Roster<Subscription>> _listeners;
    private readonly List<(Type Signal, Subscription Subscription)> _own = [];

    public SignalBus(Log log, SignalBus? parent = null) => (_log, _listeners) = (log, parent?._listeners ?? []);

    public void Subscribe<T>(Action<T> handler, Lifetime? life = null) => Subscribe(typeof(T), handler, signal => handler((T)signal), life);
    public void Subscribe<T>(Action handler, Lifetime? life = null) => Subscribe(typeof(T), handler, _ => handler(), life);
    public void Unsubscribe<T>(Action<T> handler) => Unsubscribe(typeof(T), handler);
    public void Unsubscribe<T>(Action handler) => Unsubscribe(typeof(T), handler);

    public void Fire<T>() where T : notnull, new() => Fire(new T());

    public void Fire<T>(T signal) where T : notnull
    {
        if (!_listeners.TryGetValue(typeof(T), out var listeners))
            return;
        foreach (var listener in listeners)
        {
            try { listener.Call(signal); }
            catch (Exception exception) { Listeners.Report(listener.Handler, exception, _log); }
        }
    }

    public void Dispose()
    {
        foreach (var (signal, subscription) in _own)
            _listeners[signal].Remove(subscription);
        _own.Clear();
    }

    private void Subscribe(Type signal, Delegate handler, Action<object> call, Lifetime? life)
    {
        if (!_listeners.TryGetValue(signal, out var listeners))
            _listeners[signal] = listeners = new();
        var subscription = new Subscription(handler, call);
        listeners.Add(subscription);
        _own.Add((signal, subscription));
        life?.Token.Register(() => Unsubscribe(signal, handler));
    }

    private void Unsubscribe(Type signal, Delegate handler)
    {
        var index = _own.FindIndex(own => own.Signal == signal && own.Subscription.Handler == handler);
        if (index < 0)
            return;
        _listeners[signal].Remove(_own[index].Subscription);
        _own.RemoveAt(index);
    }

    private sealed class Subscription(Delegate handler, Action<object> call)
    {
        public Delegate Handler => handler;
        public void Call(object signal) => call(signal);
    }
}
