using Nubbix.Services.Network;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Network.Adapters;

/// <summary>Also tests the connection with a status request, if a server is configured and "networkStatusByRequest" is set.</summary>
public sealed class NetworkRequestStatusAdapter(ServiceAddresses addresses, IWeb web, IRemoteConfigService remoteConfig, Lifetime life, Waits waits)
    : NetworkSystemStatusAdapter(waits)
{
    private const int RequestTimeout = 5;

    protected override async Task<bool> Test(int timeout) =>
        await base.Test(timeout) && (!await IsByRequest() || (await web.Send(addresses.Status, life, seconds: timeout > 0 ? timeout : RequestTimeout)).IsGood);

    /// <summary>Detects a lost connection between two requests. Polls once a second, because listing the network interfaces is too slow for every frame.</summary>
    protected override async Task WatchReachability(Waits own)
    {
        while (await IsByRequest())
        {
            await own.Delay(1);
            if (IsConnected && !IsReachable())
                TryUpdateStatus(false);
        }
    }

    private async Task<bool> IsByRequest()
    {
        if (addresses.Status == "")
            return false;
        await remoteConfig.InitializationAwaiter;
        return remoteConfig.GetValue("networkStatusByRequest").BoolValue;
    }
}
