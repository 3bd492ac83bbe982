namespace Engine;

/// <summary>
/// Marks a type as serialisable, under a name that stays stable when the class is renamed or moved. Saved are the public properties and fields that can be set, and
/// those that match a constructor parameter by name.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, Inherited = false)]
public sealed class SavedAttribute(string name) : Attribute
{
    public string Name => name;
}
