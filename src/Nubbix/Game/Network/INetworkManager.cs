namespace Nubbix.Game.Network;

public interface INetworkManager
{
    /// <summary>Without alerts the game goes on when the network is lost.</summary>
    void SetAlertingDisabled(bool status);

    /// <summary>Asks once more; if there is a network again, the alert closes.</summary>
    Task RetryConnection();

    /// <summary>Shows the daily parcel. The alert comes back if the player closes it without buying and the network is still away.</summary>
    void OfferParcel();
}

public readonly record struct NetworkStatusChangeSignal(bool IsConnected);
