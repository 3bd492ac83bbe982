/*
 * Takes the app from the startup screen to the point where the game's own services can start, as
 * one awaited sequence. Steps run through Need hold the sequence until they succeed, asking the
 * player to retry; steps run through Try log a failure and let it go on. The order carries
 * dependencies, since later services read what earlier ones loaded. Progress signals mark the
 * stages, and AppBootstrappedSignal ends the run.
 */
using Nubbix.Migrations;
using Nubbix.Services.Ads;
using Nubbix.Services.Analytics;
using Nubbix.Services.AppSession;
using Nubbix.Services.AppState;
using Nubbix.Services.Backend;
using Nubbix.Services.InApp;
using Nubbix.Services.LocalizationParser;
using Nubbix.Services.Notifications;
using Nubbix.Services.Offers;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;
using Nubbix.Services.Settings;
using Nubbix.Services.Subscription;

namespace Nubbix.Services.Bootstrap;

/// <summary>Starts the app-level services while the splash screen is shown.</summary>
public sealed class BootstrapService(
    [Inject(NavigatorId.RootScreens)] StackNavigator screens, IAppSessionService session, StartupSteps steps, SignalBus signals, Waits waits) : IInitializable
{
    public void Initialize() => waits.Forget(Run);

    private async Task Run()
    {
        // wait a frame, so that other services can subscribe to the startup signals
        await waits.NextFrame();
        screens.Push<BootstrapUIScreen>();
        await steps.Try<IAdsService>(service => service.PreBootstrap());
        await Show(0.3f);

        await steps.Need<IAppSessionService>(service => service.Bootstrap());
        await steps.Try<ISettingsService>(service => service.Bootstrap());
        // The session number is read when the step runs, so the session service must have started
        // before it.
        await steps.Need<Migrator>(migrator => migrator.Run(session.GetSessionNumber()));
        await steps.Need<IAppStateService>(service => service.Bootstrap());
        await Show(0.5f);

        await steps.Try<Tessaro>(tessaro => tessaro.Initialize());
        await Show(0.7f);

        await steps.Try<IAnalyticsService>(service => service.Bootstrap());
        // both wait for a server
        var catchingUp = steps.Try<AuthService>(service => service.CatchUp());
        await steps.Need<IRemoteConfigService>(service => service.Bootstrap());
        // CatchUp has run beside the remote config, so the two waits overlap instead of adding up.
        // Try has already dealt with an error or the 5-second timeout, so a failed AuthService
        // doesn't stop the sequence here.
        await catchingUp;
        await steps.Need<IBackendService>(service => service.Bootstrap());
        await steps.Need<ISavingService>(service => service.Bootstrap());
        await steps.Try<LocalizationParserService>(service => service.Bootstrap());
        await Show(0.9f);

        await steps.Try<ISubscriptionService>(service => service.Bootstrap());
        await steps.Try<IOffersService>(service => service.Bootstrap());
        // Needs the remote config for its product list and the saving service for its purchase
        // records, so both come earlier.
        await steps.Try<IInAppService>(service => service.Bootstrap());
        await steps.Try<IAdsService>(service => service.Bootstrap());
        await steps.Try<INotificationService>(service => service.Bootstrap());
        await Show(0.99f);

        signals.Fire<AppBootstrappedSignal>();
    }

    /// <summary>Reports progress and waits for the progress bar's animation.</summary>
    private Task Show(float progress)
    {
        signals.Fire(new AppLoadingProgressSignal(progress));
        return waits.Delay(SplashScreenProgressBar.Duration);
    }
}
