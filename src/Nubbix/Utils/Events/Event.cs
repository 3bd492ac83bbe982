namespace Nubbix.Utils;

/// <summary>
/// The subscriber side of an event; the owner keeps the InvokableEvent. An invocation calls the listeners that were subscribed when it began, in order. A listener
/// added twice is called twice.
/// </summary>
public class Event
{
    private protected Action? Listeners { get; private set; }

    /// <summary>Subscribes a listener. If the listener may end before the event's owner does, pass its lifetime: it is unsubscribed when that ends.</summary>
    public void AddListener(Action? listener, Lifetime? life = null)
    {
        Listeners += listener;
        life?.Token.Register(() => RemoveListener(listener));
    }

    public void RemoveListener(Action? listener) => Listeners -= listener;
}

public class Event<T>
{
    private protected Action<T>? Listeners { get; private set; }

    public void AddListener(Action<T>? listener, Lifetime? life = null)
    {
        Listeners += listener;
        life?.Token.Register(() => RemoveListener(listener));
    }

    public void RemoveListener(Action<T>? listener) => Listeners -= listener;
}
