namespace Nubbix.Game.Network;

public interface INetworkManager
{
    /// <summary>Turns the "No internet" modal off or on.</summary>
    void SetAlertingDisabled(bool status);

    /// <summary>Tests the connection again, and closes the modal if it is back.</summary>
    Task RetryConnection();

    /// <summary>Shows the daily parcel offer. The modal returns if the player doesn't buy and the network is still down.</summary>
    void OfferParcel();
}

public readonly record struct NetworkStatusChangeSignal(bool IsConnected);
