namespace Corvadel.InApp;

public interface IInAppManager
{
    /// <summary>The store itself, once it is open.</summary>
    IStore? Extensions { get; }

    /// <summary>Opens the store, now or as soon as it can be reached, and hands over again what the player owns.</summary>
    Task Bootstrap(bool forceInitialization);

    /// <summary>Ends with the purchase, or fails with a <see cref="PurchaseFailException"/>.</summary>
    Task<PurchaseData> PurchaseProduct(string productId);

    /// <summary>The goods are saved, so the store needn't deliver this purchase again.</summary>
    void ConfirmPurchase(PurchaseData purchaseData);

    Task RestorePurchases();

    /// <summary>Null while the store isn't open, and for what it doesn't sell.</summary>
    StoreProduct? GetProductById(string productId);

    /// <summary>Hands over again what the player owns for good.</summary>
    void ReceivePurchasedItems();

    void AddEventsListener(IInAppManagerEventsListener listener);
}

public interface IInAppManagerEventsListener
{
    void OnInitialized();
    void OnInitializeFailed(StoreOpeningFailure error, string message);
    void OnProcessPurchase(StoreProduct product);

    /// <summary>A purchase that nobody asked for in this run counts as a restored one.</summary>
    void OnPurchaseReceive(PurchaseData purchaseData, bool isRestore);

    void OnPurchaseFailed(StoreProduct product, PurchaseFailure failure);
    void OnDeferredPurchase(StoreProduct product);
}
