/*
 * Starts the app headlessly while one part of its startup misbehaves, and checks whether the
 * player still gets home. Each test swaps services in the container before the game starts, then
 * lets the host run until the home scene or an alert appears. Ads, offers and the remote servers
 * are optional: their failures are logged or cost a bounded wait. The profile load and steps
 * passed to Need are required, so a failed load stops at an alert with a retry, and a slow step is
 * waited for.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Nubbix.App;
using Nubbix.Game.Vivarok;
using Nubbix.Services.Ads;
using Nubbix.Services.Bootstrap;
using Nubbix.Services.Network;
using Nubbix.Services.Offers;
using Nubbix.Services.Saving;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;

namespace Nubbix.Tests.App;

public class TroubledStartTests
{
    private sealed class HangingAds : IAdsService
    {
        public bool IsAdsEnabled => false;
        public bool IsInterstitialAvailable => false;
        public bool IsRewardedAvailable => false;
        public bool IsBannerActive => false;
        /// <summary>
        /// The task source is dropped without being completed, so the task stays pending and a
        /// caller gets past it only with a time limit of its own.
        /// </summary>
        public Task PreBootstrap() => new TaskCompletionSource().Task;
        public void Bootstrap() => throw new InvalidOperationException("not now");
        public Task<bool> TryShowInterstitial() => Task.FromResult(false);
        public bool IsInterstitialCanBePresented() => false;
        public Task<bool> TryShowRewarded() => Task.FromResult(false);
        public void ShowDebugMenu() { }
        public void ShowBanner() { }
        public void HideBanner() { }
        public float GetBannerHeight() => 0;
        public void SetAdsEnabled(bool state) { }
    }

    private sealed class FailingOffers : IOffersService
    {
        /// <summary>
        /// The failure travels in the returned task, not as a throw from the call, so a caller
        /// meets it when it awaits.
        /// </summary>
        public Task Bootstrap() => Task.FromException(new HttpRequestException("no answer"));
        public Task<bool> TryReceiveOffer(string offerId, string placement, bool showPresenter = true, params IFeatureArgs[] extraArgs) => Task.FromResult(false);
        public Offer GetOfferById(string offerId) => new();
    }

    private sealed class FlakyBackend(Container container) : IBackendService
    {
        public int Attempts { get; private set; }
        /// <summary>
        /// The count rises before the throw, so a failed attempt counts too. The first call throws
        /// at once instead of returning a failed task; later calls resolve the real SavingService
        /// and hand back its task.
        /// </summary>
        public Task Bootstrap() => ++Attempts == 1 ? throw new IOException("not ready") : ((IBackendService)container.Resolve<SavingService>()).Bootstrap();
    }

    [Fact]
    public void Failing_optional_services_do_not_block_the_start()
    {
        using var host = new HeadlessHost(new ChangedApp(container =>
        {
            container.Value<IAdsService>(new HangingAds());
            container.Value<IOffersService>(new FailingOffers());
        }));

        Assert.True(host.RunUntil(() => host.Game.Scenes.Find(HomeScene.Name) is not null, mostSeconds: 10));
        // One error each for the ads' pending PreBootstrap, the ads' throwing Bootstrap and the
        // failed offers.
        Assert.Equal(3, host.Log.Count(entry => entry.Level == LogLevel.Error && entry.Text.StartsWith("Startup continues without")));
    }

    /// <summary>
    /// The rows cover a slow answer, one that doesn't come, an error status, a body of HTML, an
    /// empty body and a body followed by 100 chunks of 1,000,000 bytes.
    /// </summary>
    [Theory]
    [InlineData("late", 1.5)]
    [InlineData("silent", double.PositiveInfinity)]
    [InlineData("Sorry!", 0, 500)]
    [InlineData("<html>Sorry!</html>", 0)]
    [InlineData("", 0)]
    [InlineData("a hundred megabytes", 0, 200, 100)]
    public void Faulty_servers_delay_the_start_by_at_most_three_seconds(string answer, double late, int status = 200, int megabytes = 0)
    {
        using var server = new LoopbackServer(app => app.Run(async (HttpContext context) =>
        {
            context.Response.StatusCode = status;
            await context.Response.WriteAsync(answer);
            // The loop ends once the client hangs up, so an abandoned download doesn't go on
            // producing the whole body.
            for (var i = 0; i < megabytes && !context.RequestAborted.IsCancellationRequested; i++)
                await context.Response.Body.WriteAsync(new byte[1_000_000], context.RequestAborted);
        }));
        // The same start is timed with and without server addresses, so the difference is what the
        // servers cost. Getting home in 4 seconds without them and 6.5 with them gives 2.5, which
        // passes.
        Assert.InRange(SecondsHome(ServiceAddresses.On(server.Address)) - SecondsHome(ServiceAddresses.None), 0, 3);

        double SecondsHome(ServiceAddresses addresses)
        {
            using var game = new PetGame(change: container =>
            {
                container.Value<HttpMessageHandler>(new TestNetwork { Late = late });
                container.Value(addresses);
            });
            return game.Host.SinceStart.TotalSeconds;
        }
    }

    [Fact]
    public void A_failed_profile_load_shows_an_alert_with_a_retry()
    {
        FlakyBackend backend = null!;
        using var host = new HeadlessHost(new ChangedApp(container => container.Value<IBackendService>(backend = new FlakyBackend(container))));
        var alerts = host.Game.Container.Resolve<QueueNavigator>(NavigatorId.RootAlerts);

        Assert.True(host.RunUntil(() => alerts.Current is StartupErrorAlert));
        // Five more seconds with the alert open show that the load isn't repeated until the player
        // asks for it.
        host.Run(5);
        Assert.Equal(1, backend.Attempts);

        var retry = ((StartupErrorAlert)alerts.Current!).RetryButton;
        // The button's position is in its canvas's space, and the mouse needs screen coordinates.
        host.Click(retry.Node.GetInParents<Canvas>()!.ToScreen(retry.Node.WorldPosition));
        Assert.True(host.RunUntil(() => host.Game.Scenes.Find(HomeScene.Name) is not null, mostSeconds: 5));
        Assert.Equal(2, backend.Attempts);
        Assert.Null(alerts.Current);
    }

    [Fact]
    public void A_slow_required_startup_step_does_not_time_out()
    {
        using var host = new HeadlessHost(new AppScene());
        var container = host.Game.Container;
        var home = Task.CompletedTask;
        // The step takes 60 seconds and the host then runs for 61, so the task can finish with a
        // second to spare, and no alert may have appeared meanwhile.
        host.Do(() => home = container.Resolve<StartupSteps>().Need("A large house", () => container.Resolve<Waits>().Delay(60)));
        host.Run(61);
        Assert.True(home.IsCompletedSuccessfully);
        Assert.Null(container.Resolve<QueueNavigator>(NavigatorId.RootAlerts).Current);
    }
}
