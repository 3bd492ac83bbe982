using Nubbix.Game.Services.Properties.Modifiers;

namespace Nubbix.Game.Services.Properties;

public interface IPropertiesService
{
    PropertiesSet PropertiesSet { get; }
    IReadOnlyList<IPropertyModifier> PropertiesModifiers { get; }

    /// Loads the properties and pays for the time away.
    void Bootstrap();

    IPropertiesService AddPropertyModifier(IPropertyModifier modifier);
    bool RemovePropertyModifier(IPropertyModifier modifier);

    /// The modifiers that carry all of these tags.
    List<IPropertyModifier> GetPropertyModifiers(params IReadOnlyCollection<string> tags);

    /// When the property will be empty if nothing changes; false if it isn't falling.
    bool TryGetPropertyDrainingTime<T>(out DateTimeOffset date) where T : AbstractProperty;

    /// When the property will be full if nothing changes; false if it isn't rising.
    bool TryGetPropertyFillingTime<T>(out DateTimeOffset date) where T : AbstractProperty;
}
