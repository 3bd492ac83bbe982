using Corvadel.InApp;

namespace Nubbix.Services.InApp;

/// <summary>What the game buys with. Whoever sells an offer asks IOffersService, which also gives what is in it.</summary>
public interface IInAppService
{
    Task Bootstrap();

    /// <summary>Ends with the purchase, or fails with a <see cref="PurchaseFailException"/>.</summary>
    Task<PurchaseData> PurchaseProduct(string productId);

    /// <summary>The goods are saved, so the store needn't deliver this purchase again.</summary>
    void ConfirmPurchase(PurchaseData purchaseData);

    Task RestorePurchases();

    /// <summary>Null before the store is open, and for what it doesn't sell.</summary>
    StoreProduct? GetProductById(string productId);

    /// <summary>The store's price, or else the estimated one; null for what nobody knows.</summary>
    string? GetSafeProductPriceString(string productId);

    void TrackPurchaseSuccess(PurchaseData? purchaseData);
}

/// <summary>A purchase has arrived: a new one, or one of earlier days that is reported again.</summary>
public readonly record struct PurchaseReceiveSignal(PurchaseData PurchaseData, bool IsRestore);

/// <summary>A product as the tuning names it, with the key of its name, and what it is paid for again and again: a week, a month or a year.</summary>
public sealed record ProductData(string Id, ProductKind Type, string EstimatedPriceString = "", string Name = "goods/look", string Picture = "things/gift", string Term = "");
