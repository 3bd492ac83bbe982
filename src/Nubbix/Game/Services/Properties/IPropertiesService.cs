using Nubbix.Game.Services.Properties.Modifiers;

namespace Nubbix.Game.Services.Properties;

public interface IPropertiesService
{
    PropertiesSet PropertiesSet { get; }
    IReadOnlyList<IPropertyModifier> PropertiesModifiers { get; }

    /// <summary>Loads the properties and updates them for the time during which the game was closed.</summary>
    void Bootstrap();

    IPropertiesService AddPropertyModifier(IPropertyModifier modifier);
    bool RemovePropertyModifier(IPropertyModifier modifier);

    /// <summary>The modifiers that carry all of these tags.</summary>
    List<IPropertyModifier> GetPropertyModifiers(params IReadOnlyCollection<string> tags);

    /// <summary>Gets the time at which the property will be empty at its present rate; false if it isn't falling.</summary>
    bool TryGetPropertyDrainingTime<T>(out DateTimeOffset date) where T : AbstractProperty;

    /// <summary>Gets the time at which the property will be full at its present rate; false if it isn't rising.</summary>
    bool TryGetPropertyFillingTime<T>(out DateTimeOffset date) where T : AbstractProperty;
}
