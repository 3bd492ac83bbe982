/*
 * Binds a modifier to one property class and holds its tags, leaving the change itself and the
 * lifetime to subclasses.
 */
namespace Nubbix.Game.Services.Properties.Modifiers;

public abstract class AbstractPropertyModifier<T>(IEnumerable<string>? initialTags) : IPropertyModifier where T : AbstractProperty
{
    public IReadOnlyList<string> Tags { get; } = [.. initialTags ?? []];
    public Type PropertyType => typeof(T);
    protected T? Property { get; private set; }

    /// <summary>
    /// A property of another class, or null, leaves the modifier without a target.
    /// </summary>
    public void SetProperty(AbstractProperty? property) => Property = property as T;

    public abstract void Modify(TimeSpan now);
    public abstract bool IsAlive();
}
