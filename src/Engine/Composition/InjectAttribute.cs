namespace Engine;

/// <summary>Marks a field, property or constructor parameter for injection, by type and optionally by ID.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Parameter)]
public sealed class InjectAttribute(string? id = null) : Attribute
{
    public string? Id { get; } = id;
    public bool Optional { get; init; }
}
