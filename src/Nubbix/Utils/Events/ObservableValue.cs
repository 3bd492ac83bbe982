namespace Nubbix.Utils;

public delegate void ValueChangeListener<in T>(T newValue, T oldValue);

/// <summary>A read-only value with change notifications.</summary>
public interface IObservableValue<out T>
{
    T Value { get; }
    void AddOnChangeListener(ValueChangeListener<T> listener, Lifetime? life = null);
    void RemoveOnChangeListener(ValueChangeListener<T> listener);
}

public interface ISettableObservableValue<in T>
{
    void Set(T newValue);
}

/// <summary>A value that notifies its listeners with the new and the old value when it changes. Set calls every listener even if one throws, then rethrows the first exception.</summary>
public sealed class ObservableValue<T>(T initialValue) : IObservableValue<T>, ISettableObservableValue<T>
{
    private event ValueChangeListener<T>? OnValueChange;

    public T Value { get; private set; } = initialValue;

    public void Set(T newValue)
    {
        var oldValue = Value;
        Value = newValue;
        if (!EqualityComparer<T>.Default.Equals(oldValue, newValue))
            OnValueChange.CallAll((newValue, oldValue), static (listener, change) => listener(change.newValue, change.oldValue));
    }

    public void AddOnChangeListener(ValueChangeListener<T> listener, Lifetime? life = null)
    {
        OnValueChange += listener;
        life?.Token.Register(() => RemoveOnChangeListener(listener));
    }

    public void RemoveOnChangeListener(ValueChangeListener<T> listener) => OnValueChange -= listener;
}
