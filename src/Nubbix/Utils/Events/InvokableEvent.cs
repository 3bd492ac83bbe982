namespace Nubbix.Utils;

/// <summary>The owner's side of an event.</summary>
public sealed class InvokableEvent : Event
{
    public void Invoke() => Listeners?.Invoke();
}

public sealed class InvokableEvent<T> : Event<T>
{
    public void Invoke(T param) => Listeners?.Invoke(param);
}
