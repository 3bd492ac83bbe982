namespace Nubbix.Game.Network.Adapters;

/// <summary>Knows whether there is a network, and says when that changes.</summary>
public interface INetworkStatusAdapter
{
    /// <summary>The last known answer.</summary>
    bool IsConnected { get; }

    void Start();
    void Stop();
    Task<bool> TestActualConnection(int timeout);
    void AddStatusChangeListener(Action<bool> listener);
    void RemoveStatusChangeListener(Action<bool> listener);
}
