using Nubbix.Services.Network;

namespace Nubbix.Game.Network.Adapters;

/// <summary>Believes in the network when a server answers. Without an address the computer alone is asked.</summary>
public sealed class NetworkRequestStatusAdapter(ServiceAddresses addresses, IWeb web, Lifetime life, Waits waits) : NetworkSystemStatusAdapter(waits)
{
    private const int RequestTimeout = 5;

    protected override async Task<bool> Test(int timeout) =>
        await base.Test(timeout) && (addresses.Status == "" || (await web.Send(addresses.Status, life, seconds: timeout > 0 ? timeout : RequestTimeout)).IsGood);
}
