namespace Nubbix.UI.Store;

/// <summary>Tells the player that a payment is pending and the purchase will arrive later.</summary>
public sealed class IapProcessing : DefaultModal
{
    public static RectNode Template() => new IapProcessing().BuildMessage("store/later", "store/pending", "store/play");
}
