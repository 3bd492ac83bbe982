namespace Nubbix.Utils;

/// <summary>
/// What others may listen to. Its owner keeps the InvokableEvent and hands out this side.
/// A call reaches those who listened when it began, in their order; who was added twice hears it twice.
/// </summary>
public class Event
{
    private protected Action? Listeners { get; private set; }

    /// <summary>Whoever may end before the event's owner does gives his life, with which his listening ends, too.</summary>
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
