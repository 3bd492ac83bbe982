using Nubbix.Game.Services.Properties.Modifiers;

namespace Nubbix.Game.Services.Properties;

public interface IPropertiesService
{
    PropertiesSet PropertiesSet { get; }
    IReadOnlyList<IPropertyModifier> PropertiesModifiers { get; }

    /// <summary>Loads the properties and applies the changes for the time offline.</summary>
    void Bootstrap();

    IPropertiesService AddPropertyModifier(IPropertyModifier modifier);
    bool RemovePropertyModifier(IPropertyModifier modifier);

    /// <summary>The modifiers that carry all of these tags.</summary>
    List<IPropertyModifier> GetPropertyModifiers(params IReadOnlyCollection<string> tags);

    /// <summary>When the property will be empty if nothing changes; false if it isn't falling.</summary>
    bool TryGetPropertyDrainingTime<T>(out DateTimeOffset date) where T : AbstractProperty;

    /// <summary>When the property will be full if nothing changes; false if it isn't rising.</summary>
    bool TryGetPropertyFillingTime<T>(out DateTimeOffset date) where T : AbstractProperty;
}
