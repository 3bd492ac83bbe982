namespace Nubbix.Utils;

/// <summary>The owner's side of an event.</summary>
public sealed class InvokableEvent : Event
{
    public void Invoke() => Listeners?.Invoke();

    /// <summary>For what nobody may miss: also after a listener that fails, which the log hears of.</summary>
    public void InvokeEach(Log log) => Listeners.CallEach(log);
}

public sealed class InvokableEvent<T> : Event<T>
{
    public void Invoke(T param) => Listeners?.Invoke(param);
}
