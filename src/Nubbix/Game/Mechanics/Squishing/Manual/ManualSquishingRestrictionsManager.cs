using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Mechanics.Squishing.Manual;

/// <summary>Blocks squishing while the pet is too tired, dirty or hungry, but only once the opening tutorial is complete.</summary>
public sealed class ManualSquishingRestrictionsManager(Container container, IRemoteConfigService remoteConfigService, ITutorialService tutorialService) : IInitializable
{
    private IReadOnlyList<PropertyRestriction> _restrictions = [];

    public void Initialize() => _restrictions = remoteConfigService.GetValue("squishingRestrictions").ParseList<PropertyRestriction>();

    /// <summary>Returns false if a property is too low, and signals that property to the UI.</summary>
    public async Task<bool> CheckRestrictions()
    {
        if (!tutorialService.IsGameFlowTutorialCompleted())
            return true;
        try
        {
            foreach (var restriction in _restrictions)
                await container.Create<CheckPropertyLevel>(restriction).Execute();
            return true;
        }
        catch (PropertyLevelException)
        {
            return false;
        }
    }
}
