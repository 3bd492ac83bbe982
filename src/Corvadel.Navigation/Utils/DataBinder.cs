namespace Corvadel.Navigation.Utils;

/// <summary>Passes a value from a getter to a setter: once when bound, then at every poll that finds a change. The comparator (previous, new) returns true for a change.</summary>
public sealed class DataBinder<T> : IDataBinder
{
    private readonly Func<T> _getter;
    private readonly Action<T> _setter;
    private readonly Func<T, T, bool> _comparator;
    private T _prevValue;

    public DataBinder(Func<T> getter, Action<T> setter, Func<T, T, bool>? comparator = null)
    {
        (_getter, _setter, _comparator) = (getter, setter, comparator ?? Differs);
        _prevValue = getter();
        setter(_prevValue);
    }

    public void UpdateBindingData()
    {
        var value = _getter();
        var previous = _prevValue;
        _prevValue = value;
        if (_comparator(previous, value))
            _setter(value);
    }

    private static bool Differs(T previous, T value) => !EqualityComparer<T>.Default.Equals(previous, value);
}
