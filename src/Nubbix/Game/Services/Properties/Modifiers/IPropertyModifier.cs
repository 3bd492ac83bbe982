namespace Nubbix.Game.Services.Properties.Modifiers;

/// Something that changes one property again and again.
public interface IPropertyModifier
{
    IReadOnlyList<string> Tags { get; }

    /// The class of the property that it acts on.
    Type PropertyType { get; }

    /// Applies what is due since the previous call. Now counts from the app's start.
    void Modify(TimeSpan now);

    /// False when it has done its work and can go.
    bool IsAlive();

    void SetProperty(AbstractProperty? property);
}

/// A modifier whose effect depends on nothing but time.
public interface IModifierByTime : IPropertyModifier
{
    float DiffBySecond { get; }

    /// Applies a whole span at once; counting starts anew afterwards.
    void ModifyByTimeInterval(TimeSpan interval);
}
