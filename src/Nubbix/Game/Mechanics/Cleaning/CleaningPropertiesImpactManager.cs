using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Vivarok.Properties.Visualizers;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Mechanics.Cleaning;

/// <summary>
/// Raises the cleaning property for each removed dirt spot, and applies the configured cost to the other needs. The gap to the maximum is split evenly among the
/// spots, so the last one fills the property.
/// </summary>
public sealed class CleaningPropertiesImpactManager(
    CleaningStateMachine cleaning, DirtSpotPicker spots, IPropertiesService properties, IRemoteConfigService remoteConfig, Container container) : IInitializable
{
    private ApplyPropertiesModifications _applyCommand = null!;

    /// <summary>Subscribes to the end of each tweezer pull. It never unsubscribes, so that a dirt spot that comes off while the scene closes still counts.</summary>
    public void Initialize()
    {
        _applyCommand = container.Create<ApplyPropertiesModifications>(remoteConfig.GetValue("cleaningByActionImpact").WithoutDefault.ParseEach<PropertyModificationData>());
        cleaning.OnCleaningEnd.AddListener(OnCleaningEnd);
    }

    private void OnCleaningEnd(CleaningEventData pull)
    {
        if (pull.Dirt.IsAttached)
            return;
        var property = properties.PropertiesSet.Get(PropertyType.Cleaning)!;
        property.UpdateLevelValue((property.Max - property.Level.Value) / (spots.DirtDictionary.Count + 1));
        _applyCommand.Execute();
    }
}
