namespace Nubbix.Game.Services.Properties.Modifiers;

/// <summary>Changes one property over time.</summary>
public interface IPropertyModifier
{
    IReadOnlyList<string> Tags { get; }

    /// <summary>The class of the property that it acts on.</summary>
    Type PropertyType { get; }

    /// <summary>Applies the change since the previous call. The argument is the time since the app started.</summary>
    void Modify(TimeSpan now);

    /// <summary>False once the modifier has finished and can be removed.</summary>
    bool IsAlive();

    void SetProperty(AbstractProperty? property);

    void SetFromPropertySet(PropertiesSet set) => SetProperty(set.Get(PropertyType));
}

/// <summary>A modifier whose effect depends on nothing but time.</summary>
public interface IModifierByTime : IPropertyModifier
{
    float DiffBySecond { get; }

    /// <summary>Applies the change for a whole time span at once. The next Modify call continues from now, the time since the app started.</summary>
    void ModifyByTimeInterval(TimeSpan interval, TimeSpan now);
}
