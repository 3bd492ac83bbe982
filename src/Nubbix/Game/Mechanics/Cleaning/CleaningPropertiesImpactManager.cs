using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Vivarok.Properties.Visualizers;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Mechanics.Cleaning;

/// <summary>Each spot takes its share of what the pet lacks to be clean; the last one takes the rest.</summary>
public sealed class CleaningPropertiesImpactManager(
    CleaningStateMachine cleaning, DirtSpotPicker spots, IPropertiesService properties, IRemoteConfigService remoteConfig, Container container) : IInitializable
{
    private ApplyPropertiesModifications _applyCommand = null!;

    /// <summary>Listens to the very end, for a spot may come off while the player leaves.</summary>
    public void Initialize()
    {
        _applyCommand = container.Create<ApplyPropertiesModifications>(remoteConfig.GetValue("cleaningByActionImpact").ParseList<PropertyModificationData>());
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
