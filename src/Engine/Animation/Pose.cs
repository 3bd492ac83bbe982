using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A pose: one float for each animation channel ("dial"). The members of the enum T name the dials.</summary>
public sealed class Pose<T> where T : struct, Enum
{
    private readonly float[] _values = new float[Enum.GetValues<T>().Length];

    public ReadOnlySpan<float> Values => _values;

    public ref float this[T dial] => ref _values[Unsafe.As<T, int>(ref dial)];

    public void Clear() => Array.Clear(_values);
    public void Set(Pose<T> other) => other._values.CopyTo(_values, 0);

    public void Scale(float factor)
    {
        foreach (ref var value in _values.AsSpan())
            value *= factor;
    }

    public void Add(Pose<T> other, float share)
    {
        for (var i = 0; i < _values.Length; i++)
            _values[i] += other._values[i] * share;
    }
}
