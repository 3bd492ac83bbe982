using System.Text.Json.Nodes;

namespace Corvadel.InApp;

/// <summary>The saved record of one purchase.</summary>
[Saved("PurchaseData")]
public sealed class PurchaseData(string productId, ProductKind type, string transactionId, string originalTransactionId, string receiptString)
{
    public string ProductId => productId;
    public ProductKind Type => type;
    public string TransactionId => transactionId;
    public string OriginalTransactionId => originalTransactionId;
    public string ReceiptString => receiptString;

    /// <summary>The store's product, or null if the purchase was loaded from the save instead of delivered in this session.</summary>
    public StoreProduct? Product { get; private init; }

    /// <summary>True if the purchase had not been confirmed to the store when it was delivered.</summary>
    public bool IsOpen => Product is { IsConfirmed: false };

    public static PurchaseData FromProduct(StoreProduct product) =>
        new(product.Id, product.Kind, product.TransactionId, product.OriginalTransactionId, product.Receipt ?? "") { Product = product };

    public JsonObject GetParsedReceipt() => JsonNode.Parse(ReceiptString)!.AsObject();
}
