namespace Engine;

/// <summary>Marks a field or property for injection, by type and optionally by ID. A constructor parameter needs it only to set an ID or Optional.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Parameter)]
public sealed class InjectAttribute(string? id = null) : Attribute
{
    public string? Id { get; } = id;
    public bool Optional { get; init; }
}
