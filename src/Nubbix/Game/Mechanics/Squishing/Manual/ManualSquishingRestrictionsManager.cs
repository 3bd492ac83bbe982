using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Mechanics.Squishing.Manual;

/// <summary>A pet that is too tired, dirty or hungry doesn't want to be squished. It says so only to those who have learnt to help it.</summary>
public sealed class ManualSquishingRestrictionsManager(Container container, IRemoteConfigService remoteConfigService, ITutorialService tutorialService) : IInitializable
{
    private IReadOnlyList<PropertyRestriction> _restrictions = [];

    public void Initialize() => _restrictions = remoteConfigService.GetValue("squishingRestrictions").ParseList<PropertyRestriction>();

    /// <summary>False, with the property named to the player, as soon as one is too low.</summary>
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
