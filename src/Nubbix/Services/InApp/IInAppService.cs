using Corvadel.InApp;

namespace Nubbix.Services.InApp;

/// <summary>Makes in-app purchases. To sell an offer, use IOffersService, which also grants its contents.</summary>
public interface IInAppService
{
    Task Bootstrap();

    /// <summary>Returns the purchase, or throws a <see cref="PurchaseFailException"/>.</summary>
    Task<PurchaseData> PurchaseProduct(string productId);

    /// <summary>Call once the goods are saved, so that the store doesn't deliver the purchase again.</summary>
    void ConfirmPurchase(PurchaseData purchaseData);

    Task RestorePurchases();

    /// <summary>Null before the store is initialized, or for an unknown product.</summary>
    StoreProduct? GetProductById(string productId);

    /// <summary>Returns the store's price, or else the estimated one; null for an unknown product or one without a price.</summary>
    string? GetSafeProductPriceString(string productId);

    void TrackPurchaseSuccess(PurchaseData? purchaseData);
}

/// <summary>Fired for a new purchase, and whenever the store reports an already owned one again (IsRestore).</summary>
public readonly record struct PurchaseReceiveSignal(PurchaseData PurchaseData, bool IsRestore);

/// <summary>A product from the remote config. Name is a localization key; Term is a subscription's billing period (week, month or year).</summary>
public sealed record ProductData(string Id, ProductKind Type = default, string EstimatedPriceString = "", string Name = "goods/look", string Picture = "things/gift", string Term = "");
