namespace Corvadel.InApp;

public interface IInAppManager
{
    /// <summary>The underlying store, or null until it is open.</summary>
    IStore? Extensions { get; }

    /// <summary>
    /// Opens the store as soon as it is reachable, or at once with forceInitialization, and delivers the recorded permanent purchases again without waiting for an
    /// unreachable store.
    /// </summary>
    Task Bootstrap(bool forceInitialization);

    /// <summary>Buys a product, or joins a running purchase of it. The task fails with a <see cref="PurchaseFailException"/> if the purchase does.</summary>
    Task<PurchaseData> PurchaseProduct(string productId);

    /// <summary>Tells the store that the goods are saved, so that it stops delivering this purchase.</summary>
    void ConfirmPurchase(PurchaseData purchaseData);

    Task RestorePurchases();

    /// <summary>Returns the product, or null if the store isn't open or doesn't sell it.</summary>
    StoreProduct? GetProductById(string productId);

    /// <summary>Delivers the recorded permanent purchases to the listeners again.</summary>
    void ReceivePurchasedItems();

    void AddEventsListener(IInAppManagerEventsListener listener);
}

public interface IInAppManagerEventsListener
{
    void OnInitialized();
    void OnInitializeFailed(StoreOpeningFailure error, string message);
    void OnProcessPurchase(StoreProduct product);

    /// <summary>Delivers a purchase. isRestore is false if it completes a purchase that the player started in this session, and true for any other delivery.</summary>
    void OnPurchaseReceive(PurchaseData purchaseData, bool isRestore);

    void OnPurchaseFailed(StoreProduct product, PurchaseFailure failure);
    void OnDeferredPurchase(StoreProduct product);
}
