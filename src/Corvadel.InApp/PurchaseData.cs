using System.Text.Json.Nodes;

namespace Corvadel.InApp;

/// <summary>One purchase, as it is remembered.</summary>
[Saved("PurchaseData")]
public sealed class PurchaseData(string productId, ProductKind type, string transactionId, string originalTransactionId, string receiptString)
{
    public string ProductId => productId;
    public ProductKind Type => type;
    public string TransactionId => transactionId;
    public string OriginalTransactionId => originalTransactionId;
    public string ReceiptString => receiptString;

    /// <summary>Null when the purchase was remembered, and not delivered by the store in this run.</summary>
    public StoreProduct? Product { get; private init; }

    /// <summary>Nobody has told the store yet that the goods have arrived.</summary>
    public bool IsOpen => Product is { IsConfirmed: false };

    public static PurchaseData FromProduct(StoreProduct product) =>
        new(product.Id, product.Kind, product.TransactionId, product.OriginalTransactionId, product.Receipt ?? "") { Product = product };

    public JsonObject GetParsedReceipt() => JsonNode.Parse(ReceiptString)!.AsObject();
}
