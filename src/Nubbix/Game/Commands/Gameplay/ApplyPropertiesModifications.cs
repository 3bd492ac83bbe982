using Nubbix.Game.Services.Properties;

namespace Nubbix.Game.Commands.Gameplay;

/// <summary>Changes the pet's properties by amounts given in percent of a full level. One instance can be executed repeatedly.</summary>
public sealed class ApplyPropertiesModifications(IEnumerable<PropertyModificationData> modifications, IPropertiesService properties) : Command
{
    public float ImpactMultiplier { get; set; } = 1;

    public override Task Execute()
    {
        foreach (var (type, impact) in modifications)
            properties.PropertiesSet.Get(type)?.UpdateLevelValue(impact / 100 * ImpactMultiplier);
        return Task.CompletedTask;
    }
}
