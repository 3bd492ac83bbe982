namespace Nubbix.Game.Network.Adapters;

/// Knows whether there is a network, and says when that changes.
public interface INetworkStatusAdapter
{
    /// The last known answer.
    bool IsConnected { get; }

    void Start();
    void Stop();
    Task<bool> TestActualConnection(int timeout);
    void AddStatusChangeListener(Action<bool> listener);
    void RemoveStatusChangeListener(Action<bool> listener);
}
