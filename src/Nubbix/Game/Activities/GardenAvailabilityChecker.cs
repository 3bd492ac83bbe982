using Nubbix.Game.MiniGames.Garden;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Activities;

/// <summary>Lets the game suggest the garden when a pot needs sowing, fertilizing, harvesting or clearing, and there is the tool and the energy for it.</summary>
public sealed class GardenAvailabilityChecker(
    IRemoteConfigService remoteConfig, ISavingService saving, IGardenToolService tools, GardenEnergyService energy, Clock clock) : IGameActivityAvailabilityChecker
{
    private const int PlantsCount = 4;

    private readonly bool _isEnabled = remoteConfig.GetValue("isGardenBubbleEnabled").BoolValue;
    private readonly TimeSpan _liveTime = new GardenTuning(remoteConfig).LiveTime;

    public GameActivityType ActivityType => GameActivityType.Garden;

    public bool Check()
    {
        // ask for the energy first, also while the suggestion is switched off: the first call saves the date from which energy is restored
        if (!energy.IsEnough || !_isEnabled)
            return false;
        var pots = saving.GetPackage(GardenCareTaker.Package, new Dictionary<string, string>()).Item;
        for (var pot = 0; pot < PlantsCount; pot++)
        {
            if (CanBeTended(pots.GetValueOrDefault($"{pot}")))
                return true;
        }
        // a garden that was never visited is suggested even without tools
        return pots.Count == 0;
    }

    private bool CanBeTended(string? plant)
    {
        var saved = DefaultPlantMemento.Read(plant, clock.UtcNow) ?? PlantGrowth.Empty;
        return saved.CatchUp(clock.UtcNow, _liveTime).State switch
        {
            PlantState.EmptyState => tools.IsToolAvailableToUse(GardenToolType.Seeds) || tools.IsToolAvailableToUse(GardenToolType.Shovel),
            PlantState.HarvestState or PlantState.DeadState => tools.IsToolAvailableToUse(GardenToolType.Shovel),
            // it grows: the player left it as a sprout, so they haven't fertilized it yet
            _ => saved.State <= PlantState.SproutState && tools.IsToolAvailableToUse(GardenToolType.Fertilizer),
        };
    }
}
