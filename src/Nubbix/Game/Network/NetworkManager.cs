using Nubbix.Game.Services.Monetization;
using Nubbix.Services.AppState;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.Debug;
using Nubbix.UI.Network;

namespace Nubbix.Game.Network;

/// <summary>Polls the connection and shows a modal when it is lost, if the remote config enables that.</summary>
public sealed class NetworkManager(
    [Inject(NavigatorId.RootModals)] QueueNavigator modals, IAppStateService appState, IRemoteConfigService remoteConfig, ISubOfferPresenter parcel, SignalBus signals,
    Waits waits) : INetworkManager, IInitializable
{
    private bool _alertingDisabled;
    private bool _isConnected = true;
    private int _networkCheckTimeout;
    private NetworkModal? _modal;

    private bool IsModalOpen => _modal is { IsOpen: true };

    public void Initialize() => waits.Forget(Poll);
    public void SetAlertingDisabled(bool status) => _alertingDisabled = status;

    public async Task RetryConnection() => Apply(await appState.TestNetworkConnection(_networkCheckTimeout));

    public void OfferParcel() => waits.Forget(async () =>
    {
        if (parcel.TryShowSubscription("network_modal", ignoreTimeout: true) is { } page && !await page)
            Alert();
    });

    /// <summary>Handles the result of a connection test.</summary>
    public void Apply(bool isConnected)
    {
        if (_isConnected == isConnected)
            return;
        _isConnected = isConnected;
        if (isConnected)
            _ = modals.CreateCloseRequest(_modal);
        signals.Fire(new NetworkStatusChangeSignal(isConnected));
        if (!isConnected)
            Alert();
    }

    private void Alert()
    {
        if (!_isConnected && !_alertingDisabled && !IsModalOpen)
            _modal = modals.Enqueue<NetworkModal>();
    }

    private async Task Poll()
    {
        await waits.Await(remoteConfig.InitializationAwaiter);
        _networkCheckTimeout = (int)remoteConfig.GetValue("networkCheckTimeout").DoubleValue;
        if (!remoteConfig.GetValue("isNetworkModalEnabled").BoolValue)
            return;
        var interval = Math.Max(1, (int)remoteConfig.GetValue("networkCheckInterval").DoubleValue);
        while (true)
        {
            // while the modal is open, only its retry button tests the connection
            await waits.Until(() => !IsModalOpen);
            await waits.Delay(interval);
            if (!IsModalOpen)
                Apply(await appState.TestNetworkConnection(_networkCheckTimeout));
        }
    }
}

public static class NetworkInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<NetworkModal>(NavigatorId.RootModals, NetworkModal.Template);
        container.AddTexts(("network/lost", "No internet"), ("network/check", "Please check your connection."), ("network/retry", "Try again"));
        container.Single<NetworkManager>();
        container.Value(new DebugRow("Network", ("lost", () => container.Resolve<NetworkManager>().Apply(false))));
    }
}
