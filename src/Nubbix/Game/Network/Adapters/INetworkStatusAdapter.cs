namespace Nubbix.Game.Network.Adapters;

/// <summary>Tracks whether the network is available, and notifies listeners of changes.</summary>
public interface INetworkStatusAdapter
{
    /// <summary>The last known status.</summary>
    bool IsConnected { get; }

    void Start();
    void Stop();
    Task<bool> TestActualConnection(int timeout);
    void AddStatusChangeListener(Action<bool> listener);
    void RemoveStatusChangeListener(Action<bool> listener);
}
