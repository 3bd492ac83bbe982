namespace Nubbix.Game.Network;

public interface INetworkManager
{
    /// <summary>Turns the "No internet" modal off (true) or on (false).</summary>
    void SetAlertingDisabled(bool status);

    /// <summary>Tests the connection again, and closes the "No internet" modal if the network is available.</summary>
    Task RetryConnection();

    /// <summary>Shows the daily parcel offer. The "No internet" modal reopens if the player doesn't buy and the network is still down.</summary>
    void OfferParcel();
}

public readonly record struct NetworkStatusChangeSignal(bool IsConnected);
