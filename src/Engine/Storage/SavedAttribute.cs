namespace Engine;

/// <summary>
/// Lets objects of this type be saved, under a name that stays the same when the class is renamed or moved.
/// Saved are the constructor's parameters, each read from the member of the same name, and all public members that can be set.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, Inherited = false)]
public sealed class SavedAttribute(string name) : Attribute
{
    public string Name => name;
}
