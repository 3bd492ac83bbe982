namespace Corvadel.InApp;

/// <summary>A store backend. It delivers each order again at every start until the order is confirmed.</summary>
public interface IStore
{
    Task<bool> IsReachable();

    /// <summary>Opens the store with these products and reports success or failure to the listener once.</summary>
    void Open(IReadOnlyList<ProductConfig> products, IStoreListener listener);

    /// <summary>Returns the product, or null if the store doesn't sell it.</summary>
    StoreProduct? Find(string productId);

    /// <summary>Starts the purchase flow. The result is reported to the listener.</summary>
    void Buy(StoreProduct product);

    /// <summary>Confirms that the goods of this order were granted and saved.</summary>
    void Confirm(string transactionId);

    /// <summary>Delivers the player's permanent purchases again.</summary>
    Task Restore();
}

/// <summary>Receives the store's callbacks on the game's main loop.</summary>
public interface IStoreListener
{
    void OnOpened();
    void OnOpenFailed(StoreOpeningFailure reason, string message);
    void OnPurchased(StoreProduct product);
    void OnPurchaseFailed(StoreProduct product, PurchaseFailure failure);

    /// <summary>Called when the payment is pending. The store delivers the order once it is paid.</summary>
    void OnDeferred(StoreProduct product);
}

public enum StoreOpeningFailure { PurchasingUnavailable, NoProductsAvailable, AppNotKnown }

public enum StoreFailureReason
{
    PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid, UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown,
}

public sealed record PurchaseFailure(string ProductId, StoreFailureReason Reason, string Message = "");
