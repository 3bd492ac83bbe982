namespace Engine;

/// <summary>Marks a field, property or constructor parameter that the container fills, by type and, where given, by id.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Parameter)]
public sealed class InjectAttribute(string? id = null) : Attribute
{
    public string? Id { get; } = id;
    public bool Optional { get; init; }
}
