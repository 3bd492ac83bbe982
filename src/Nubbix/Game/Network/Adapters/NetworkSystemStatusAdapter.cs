using System.Net.NetworkInformation;

namespace Nubbix.Game.Network.Adapters;

/// <summary>Reads the network status from the operating system without sending any request.</summary>
public class NetworkSystemStatusAdapter(Waits waits) : INetworkStatusAdapter
{
    private const int ConnectionTestInterval = 7;

    private readonly InvokableEvent<bool> _onStatusChange = new();
    private bool? _isConnected;
    private Waits? _watch;

    public bool IsConnected => _isConnected ??= IsReachable();

    public void Start()
    {
        Stop();
        _watch = waits.ForPart();
        _watch.Forget(Watch(_watch));
        _watch.Forget(WatchReachability(_watch));
    }

    public void Stop() => _watch?.Owner.End();

    public async Task<bool> TestActualConnection(int timeout)
    {
        var now = await Test(timeout);
        TryUpdateStatus(now);
        return now;
    }

    public void AddStatusChangeListener(Action<bool> listener) => _onStatusChange.AddListener(listener);
    public void RemoveStatusChangeListener(Action<bool> listener) => _onStatusChange.RemoveListener(listener);

    protected virtual Task<bool> Test(int timeout) => Task.FromResult(IsReachable());
    protected virtual bool IsReachable() => NetworkInterface.GetIsNetworkAvailable();
    protected virtual Task WatchReachability(Waits own) => Task.CompletedTask;

    protected void TryUpdateStatus(bool now)
    {
        var before = IsConnected;
        _isConnected = now;
        if (before != now)
            _onStatusChange.Invoke(now);
    }

    private async Task Watch(Waits own)
    {
        while (true)
        {
            await TestActualConnection(0);
            await own.Delay(ConnectionTestInterval);
        }
    }
}
