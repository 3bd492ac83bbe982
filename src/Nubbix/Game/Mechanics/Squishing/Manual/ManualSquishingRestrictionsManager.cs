using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Mechanics.Squishing.Manual;

/// <summary>Blocks squishing while the pet is too tired, dirty or hungry, except in the home in which the player takes the squishing lesson.</summary>
public sealed class ManualSquishingRestrictionsManager(Container container, IRemoteConfigService remoteConfigService, ITutorialService tutorialService) : IInitializable
{
    private IReadOnlyList<PropertyRestriction> _restrictions = [];

    public void Initialize()
    {
        if (tutorialService.IsStepCompleted(TutorialStep.Squishing))
            _restrictions = remoteConfigService.GetValue("squishingRestrictions").WithoutDefault.ParseList<PropertyRestriction>();
    }

    /// <summary>Returns false if a property is too low, and signals that property to the UI.</summary>
    public async Task<bool> CheckRestrictions()
    {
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
