/*
 * Keeps the pet's properties in the order they were added and finds them by class or by enum
 * value. Lookups scan the list and return null when nothing matches, which loading uses to decide
 * which properties still need their new-game values.
 */
using System.Collections;

namespace Nubbix.Game.Services.Properties;

/// <summary>An ordered list of the pet's properties. Lookups return the first match.</summary>
public sealed class PropertiesSet : IReadOnlyList<AbstractProperty>
{
    private readonly List<AbstractProperty> _properties = [];

    public int Count => _properties.Count;
    public AbstractProperty this[int index] => _properties[index];

    /// <summary>
    /// Doesn't check for duplicates: a second property of the same type would be listed but never
    /// found by Get. Returns the set itself so that calls can be chained.
    /// </summary>
    public PropertiesSet Add(AbstractProperty property)
    {
        _properties.Add(property);
        return this;
    }

    public bool Remove(AbstractProperty property) => _properties.Remove(property);

    public T? Get<T>() where T : AbstractProperty => (T?)Get(typeof(T));

    /// <summary>
    /// Compares the exact runtime class, so asking for a base class finds nothing. The cast in the
    /// generic overload relies on this.
    /// </summary>
    public AbstractProperty? Get(Type type)
    {
        foreach (var property in _properties)
        {
            if (property.GetType() == type)
                return property;
        }
        return null;
    }

    public AbstractProperty? Get(PropertyType type)
    {
        foreach (var property in _properties)
        {
            if (property.Type == type)
                return property;
        }
        return null;
    }

    /// <summary>Returns the properties to save. Combined ones are left out, as they are derived.</summary>
    public List<AbstractProperty> GetSerializable() => [.. _properties.Where(property => property is not CombinedProperty)];

    public override string ToString() => string.Concat(_properties.Select(property => $"{property}\n"));

    public IEnumerator<AbstractProperty> GetEnumerator() => _properties.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
