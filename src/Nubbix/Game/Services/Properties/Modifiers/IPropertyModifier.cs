namespace Nubbix.Game.Services.Properties.Modifiers;

/// <summary>Something that changes one property again and again.</summary>
public interface IPropertyModifier
{
    IReadOnlyList<string> Tags { get; }

    /// <summary>The class of the property that it acts on.</summary>
    Type PropertyType { get; }

    /// <summary>Applies what is due since the previous call. Now counts from the app's start.</summary>
    void Modify(TimeSpan now);

    /// <summary>False when it has done its work and can go.</summary>
    bool IsAlive();

    void SetProperty(AbstractProperty? property);

    void SetFromPropertySet(PropertiesSet set) => SetProperty(set.Get(PropertyType));
}

/// <summary>A modifier whose effect depends on nothing but time.</summary>
public interface IModifierByTime : IPropertyModifier
{
    float DiffBySecond { get; }

    /// <summary>Applies a whole span at once; counting starts anew afterwards.</summary>
    void ModifyByTimeInterval(TimeSpan interval);
}
