/*
 * Bootstrap subscribes to the application's events and starts the network watch without waiting
 * for it. Each handler turns one event into a signal; focus changes and quitting are also reported
 * to analytics. HasNetworkConnection holds the latest known state, first from the adapter, then
 * from a real test and finally from the adapter's notifications.
 */
using Nubbix.Game.Network.Adapters;
using Nubbix.Services.Analytics;

namespace Nubbix.Services.AppState;

/// <summary>Publishes focus, minimising, quit and network changes as signals.</summary>
public sealed class AppStateService(AppEvents app, INetworkStatusAdapter network, IAnalyticsService analytics, SignalBus signals, Waits waits)
    : IAppStateService
{
    private const int FirstTestTimeout = 3;

    public bool HasFocus => app.HasFocus;
    public bool HasNetworkConnection { get; private set; }

    public Task Bootstrap()
    {
        waits.Forget(WatchNetwork);
        app.Quitting += OnQuit;
        app.MinimisedChanged += OnMinimise;
        app.FocusChanged += OnFocusChange;
        return Task.CompletedTask;
    }

    public Task<bool> TestNetworkConnection(int timeout) => network.TestActualConnection(timeout);

    /// <summary>Starts watching the connection. The first test only sets the initial state, so it fires no change signal.</summary>
    private async Task WatchNetwork()
    {
        // A provisional value for code that asks while the test below is still running.
        HasNetworkConnection = network.IsConnected;
        HasNetworkConnection = await network.TestActualConnection(FirstTestTimeout);
        // The listener is added only after the test has set the state, and before Start, so that
        // changes reported from then on reach it.
        network.AddStatusChangeListener(OnNetworkChange);
        network.Start();
    }

    private void OnFocusChange(bool hasFocus)
    {
        analytics.TrackEvent("app", hasFocus ? "foreground" : "background");
        signals.Fire(new AppStateChangeSignal(hasFocus));
    }

    private void OnMinimise(bool isMinimised) => signals.Fire(new AppPauseSignal(isMinimised));

    private void OnQuit()
    {
        analytics.TrackEvent("app", "quit");
        signals.Fire<AppQuitSignal>();
    }

    private void OnNetworkChange(bool isConnected)
    {
        // Set before the signal fires, so that a handler reading the property sees the new state.
        HasNetworkConnection = isConnected;
        signals.Fire(new AppNetworkStatusChangeSignal(isConnected));
    }
}
