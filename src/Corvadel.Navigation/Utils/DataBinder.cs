namespace Corvadel.Navigation.Utils;

/// <summary>Hands a value on whenever it changed: at once when bound, then at every poll. The comparator (previous, new) says what a change is.</summary>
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
