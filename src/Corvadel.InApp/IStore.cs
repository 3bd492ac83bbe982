namespace Corvadel.InApp;

/// <summary>All that is needed of a store. It delivers an order again at every start until it is confirmed.</summary>
public interface IStore
{
    Task<bool> IsReachable();

    /// <summary>Opens with these products, and answers the listener once.</summary>
    void Open(IReadOnlyList<ProductConfig> products, IStoreListener listener);

    /// <summary>Null for what the store doesn't sell.</summary>
    StoreProduct? Find(string productId);

    /// <summary>Lets the player buy it. The listener hears how it ended.</summary>
    void Buy(StoreProduct product);

    /// <summary>The goods of this order are safe with the player.</summary>
    void Confirm(string transactionId);

    /// <summary>Delivers once more what the player owns for good.</summary>
    Task Restore();
}

/// <summary>Hears the store, on the game's own loop.</summary>
public interface IStoreListener
{
    void OnOpened();
    void OnOpenFailed(StoreOpeningFailure reason, string message);
    void OnPurchased(StoreProduct product);
    void OnPurchaseFailed(StoreProduct product, PurchaseFailure failure);

    /// <summary>The player will pay later, and the store will deliver then.</summary>
    void OnDeferred(StoreProduct product);
}

public enum StoreOpeningFailure { PurchasingUnavailable, NoProductsAvailable, AppNotKnown }

public enum StoreFailureReason
{
    PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid, UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown,
}

public sealed record PurchaseFailure(string ProductId, StoreFailureReason Reason, string Message = "");
