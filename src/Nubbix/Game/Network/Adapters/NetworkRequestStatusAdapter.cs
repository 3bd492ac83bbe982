using Nubbix.Services.Network;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Network.Adapters;

/// <summary>
/// Asks the operating system for the network status, and confirms it with a request if a server is configured and the remote config sets "networkStatusByRequest".
/// </summary>
public sealed class NetworkRequestStatusAdapter(ServiceAddresses addresses, IWeb web, IRemoteConfigService remoteConfig, Lifetime life, Waits waits)
    : NetworkSystemStatusAdapter(waits)
{
    private const int RequestTimeout = 5;

    protected override async Task<bool> Test(int timeout) =>
        await base.Test(timeout) && (!await IsByRequest() || (await web.Send(addresses.Status, life, seconds: timeout > 0 ? timeout : RequestTimeout)).IsGood);

    /// <summary>Detects a lost connection in the time between status requests. Polls once a second, because listing the network interfaces is too slow for every frame.</summary>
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
