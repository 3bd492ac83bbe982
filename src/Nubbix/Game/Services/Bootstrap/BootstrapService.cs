using Nubbix.Game.Services.CrossPromo;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.GameStats;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Rarity;
using Nubbix.Game.Services.StartScreens;
using Nubbix.Game.Services.Timers;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.Bootstrap;

namespace Nubbix.Game.Services.Bootstrap;

/// <summary>Starts the game's services once the app-level ones are ready: first the core services, then every feature registered with AddStart.</summary>
public sealed class BootstrapService(SignalBus signals, StartupSteps steps, IReadOnlyList<FeatureStart> features, Waits waits) : IInitializable
{
    public void Initialize() => signals.Subscribe<AppBootstrappedSignal>(() => waits.Forget(Run));

    private async Task Run()
    {
        await steps.Need<ITutorialService>(service => service.Bootstrap());
        await steps.Need<IFoodService>(service => service.Bootstrap());
        await steps.Need<IWashingService>(service => service.Bootstrap());
        await steps.Try<ILootBoxService>(service => service.Bootstrap());
        await steps.Need<IPropertiesService>(service => service.Bootstrap());
        await steps.Try<IAdsMonetizationService>(service => service.Bootstrap());
        await steps.Need<IExperienceService>(service => service.Bootstrap());
        await steps.Try<IOfflineExperienceService>(service => service.Bootstrap());
        await steps.Try<ILevelsRewardsService>(service => service.Bootstrap());
        await steps.Need<ICustomizationService>(service => service.Bootstrap());
        await steps.Try<ICustomizationPreviewService>(service => service.Bootstrap());
        await steps.Try<IInAppMonetizationService>(service => service.Bootstrap());
        await steps.Try<IMiniGamesService>(service => service.Bootstrap());
        await steps.Try<IGameTasksService>(service => service.Bootstrap());
        await steps.Try<IStartScreensOrderingService>(service => service.Bootstrap());
        await steps.Try<IRarityService>(service => service.Bootstrap());
        await steps.Try<ICrossPromoService>(service => service.Bootstrap());
        await steps.Need<ITimersService>(service => service.Bootstrap());
        await steps.Try<IGameStatsService>(service => service.Bootstrap());
        foreach (var feature in features)
            await feature.Run(steps);
        signals.Fire<GameBootstrappedSignal>();
    }
}
