/*
 * Checks what the game does around its start, its end and changes of its surroundings: session
 * counting, timers, the last tutorial step and the network status. Tests that need a past run one
 * game in a temporary folder, dispose it, and start a second one there with a later clock. Time is
 * simulated through the host, except where a real HTTP request is awaited. Services are replaced
 * or observed in the callback that receives the container during the build.
 */
using Nubbix.Game.Network;
using Nubbix.Game.Network.Adapters;
using Nubbix.Game.Services.Timers;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.Analytics;
using Nubbix.Services.AppSession;
using Nubbix.Services.Network;
using Nubbix.Tests.Pet;
using Nubbix.UI.Network;
using Nubbix.UI.Subscription;

namespace Nubbix.Tests.App;

public class AppLifecycleTests
{
    private static readonly DateTimeOffset Noon = new(2026, 6, 1, 12, 0, 0, TimeSpan.Zero);

    [Fact]
    public void Session_number_and_last_quit_time_are_not_affected_by_focus_changes()
    {
        using var folder = new TemporaryFolder();
        // The first game must be disposed before the second starts, as its end is the quit time
        // that the second one reads.
        using (var first = new PetGame(folder.Path, Noon))
            Assert.Equal(1, first.Resolve<IAppSessionService>().GetSessionNumber());

        using var second = new PetGame(folder.Path, Noon.AddHours(5));
        // Losing and regaining focus at 17:00 must neither count as a new session nor move the
        // quit time, which has to stay within a minute of noon.
        second.Host.Game.SetFocus(false);
        second.Host.Run(1);
        second.Host.Game.SetFocus(true);

        var session = second.Resolve<IAppSessionService>();
        Assert.Equal(2, session.GetSessionNumber());
        Assert.InRange(session.GetLastSessionQuitTime(), Noon, Noon.AddMinutes(1));
    }

    [Fact]
    public void A_timer_signals_expiry_only_if_it_expires_while_the_game_runs()
    {
        using var folder = new TemporaryFolder();
        using (var first = new PetGame(folder.Path, Noon))
        {
            // "soon" expires at 12:10, when no game runs, and "later" at 17:01, one minute into
            // the second run. The timer with an empty key is expected not to exist afterwards.
            first.Resolve<ITimersService>().SetupTimer("soon", Noon.AddMinutes(10));
            first.Resolve<ITimersService>().SetupTimer("later", Noon.AddHours(5).AddMinutes(1));
            first.Resolve<ITimersService>().SetupTimer("", Noon.AddHours(6));
        }

        using var second = new PetGame(folder.Path, Noon.AddHours(5));
        var (timers, raised) = (second.Resolve<ITimersService>(), new List<string>());
        second.Resolve<SignalBus>().Subscribe<TimerExpiredSignal>(signal => raised.Add(signal.Key));
        Assert.True(timers.IsExpired("soon"));
        Assert.False(timers.IsExpired("later"));
        Assert.False(timers.Has(""));

        const float frame = 1 / 60f;
        // Jumps to one frame and half a millisecond before the expiry. The first step therefore
        // ends 0.5 ms too early, and the second passes the expiry by about 16 ms, which pins the
        // signal to the exact frame.
        second.Host.Skip(timers.GetExpirationDateTime("later") - second.Host.UtcNow - TimeSpan.FromSeconds(frame) - TimeSpan.FromMilliseconds(0.5));
        second.Host.Step(frame);
        Assert.Equal((0, false), (raised.Count, timers.IsExpired("later")));
        second.Host.Step(frame);
        Assert.Equal(["later"], raised);
        Assert.True(timers.IsExpired("later"));
    }

    [Fact]
    public void The_final_tutorial_step_completes_the_tutorial_once()
    {
        var raised = new List<string>();
        // The subscription is made during the build because the customization step completes while
        // the game starts, before the test could subscribe through the finished game. That is why
        // it comes first in the expected list.
        using var game = new PetGame(
            tuning: [("skipTutorial", "false"), ("finalTutorialStep", "\"Cleaning\"")],
            change: container => container.Resolve<SignalBus>().Subscribe<TutorialStepCompleted>(signal => raised.Add(signal.Step.ToString())));
        game.Resolve<SignalBus>().Subscribe<GameFlowTutorialCompleted>(() => raised.Add("open"));
        var tutorial = game.Resolve<ITutorialService>();

        // The second Cleaning and the already completed CustomizationScreen must raise nothing, so
        // neither the steps nor "open" are repeated.
        foreach (var step in new[] { TutorialStep.Melting, TutorialStep.Cleaning, TutorialStep.Cleaning, TutorialStep.CustomizationScreen })
            tutorial.SetStepCompleted(step);

        Assert.Equal(["CustomizationScreen", "Melting", "Cleaning", "open"], raised);
        Assert.Contains(game.Resolve<CloudAnalyticsModule>().Lines, line => line.Contains("tutorial_cleaning_completed"));
        Assert.DoesNotContain(game.Resolve<CloudAnalyticsModule>().Lines, line => line.Contains("tutorial_customizationscreen_completed"));
    }

    /// <summary>
    /// Network adapter whose answers follow IsPlugged, so that a test can cut and restore the
    /// connection and count the probes.
    /// </summary>
    private sealed class Cable(Waits waits) : NetworkSystemStatusAdapter(waits)
    {
        private readonly Waits _waits = waits;

        public bool IsPlugged { get; set; } = true;
        public int Tests { get; private set; }

        protected override async Task<bool> Test(int timeout)
        {
            // Counted before the delay, so that a probe shows up as soon as it starts. IsPlugged
            // is read after the delay, so the result is the state at the end of the probe.
            Tests++;
            await _waits.Delay(0.1);
            return IsPlugged;
        }

        protected override bool IsReachable() => IsPlugged;
    }

    [Fact]
    public void The_network_modal_stays_until_the_network_is_back_when_it_is_enabled()
    {
        Cable cable = null!;
        using var host = new HeadlessHost(new ChangedApp(container =>
        {
            // The cable needs the container's Waits, so it can only be created here. The outer
            // variable gives the test access to it.
            container.Value<INetworkStatusAdapter>(cable = new Cable(container.Resolve<Waits>()));
            container.Resolve<Nubbix.Configs.RemoteConfig.RemoteConfigDefaults>().GetDefaults()["isNetworkModalEnabled"] = true;
        }));
        var modals = host.Game.Container.Resolve<QueueNavigator>(NavigatorId.RootModals);
        host.Run(15);
        Assert.Null(modals.Current);

        cable.IsPlugged = false;
        host.Run(11);
        var modal = Assert.IsType<NetworkModal>(modals.Current);
        var tests = cable.Tests;
        // The second click comes while the first probe still waits its 0.1 seconds. Only one probe
        // may run, but both presses are logged.
        host.Do(modal.TryAgainButton.Click);
        host.Do(modal.TryAgainButton.Click);
        Assert.Equal(tests + 1, cable.Tests);
        Assert.Equal(2, host.Game.Container.Resolve<CloudAnalyticsModule>().Lines.Count(line => line.Contains("try_again_press")));
        host.Run(1);
        Assert.Same(modal, modals.Current);

        cable.IsPlugged = true;
        host.Do(modal.TryAgainButton.Click);
        host.Run(1);
        Assert.Null(modals.Current);

        // closing the network alert opens the subscription offer, and the alert returns only after the offer closes
        cable.IsPlugged = false;
        host.Run(11);
        host.Do(modals.Current!.Node.Find("Close")!.Get<Button>()!.Click);
        // The cable stays unplugged for these 25 seconds, so the missing alert shows that the open
        // offer holds it back.
        host.Run(25);
        Assert.IsType<SubscriptionModal>(host.Game.Container.Resolve<StackNavigator>(NavigatorId.RootOffers).Current);
        Assert.Null(modals.Current);

        host.Game.Input.Press(Key.Back);
        host.Run(2);
        Assert.IsType<NetworkModal>(modals.Current);
    }

    /// <summary>
    /// Answers each request with an empty success response and remembers whether the status path
    /// was among them.
    /// </summary>
    private sealed class StatusServer : HttpMessageHandler
    {
        /// <summary>
        /// Volatile, because the test thread polls it while a request may be sent on another
        /// thread. The |= below keeps it set when other paths are requested later.
        /// </summary>
        public volatile bool WasAsked;

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end)
        {
            WasAsked |= request.RequestUri!.AbsolutePath == "/status";
            return Task.FromResult(new HttpResponseMessage());
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_status_is_fetched_only_if_the_tuning_says_so(bool byRequest)
    {
        var server = new StatusServer();
        using var game = new PetGame(tuning: ("networkStatusByRequest", byRequest ? "true" : "false"), change: container =>
        {
            // The handler registered next answers in place of a real connection, so nothing has to
            // listen at this address.
            container.Value(new ServiceAddresses { Status = "http://127.0.0.1:1/status" });
            container.Value<HttpMessageHandler>(server);
        });
        game.Host.Run(15, frame: 0.1f);
        // The expected result also depends on the computer that runs the test: without any network
        // connection no request is expected, even if the tuning asks for it.
        var isOnline = System.Net.NetworkInformation.NetworkInterface.GetIsNetworkAvailable();
        // This waits in real time. SpinUntil returns as soon as the request is seen, or false
        // after 5 seconds, or after 200 ms if none should come.
        Assert.Equal(byRequest && isOnline, SpinWait.SpinUntil(() => server.WasAsked, byRequest ? 5000 : 200));
    }
}
