namespace Engine;

/// <summary>
/// Marks a type as serialisable, under a name that stays stable when the class is renamed or moved. The saved members are the constructor's parameters, each read
/// from the member of the same name, and all settable public members.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct, Inherited = false)]
public sealed class SavedAttribute(string name) : Attribute
{
    public string Name => name;
}
