namespace Corvadel.InApp;

/// <summary>Consumables can be bought repeatedly. The other kinds are bought once and owned from then on. Saved as numbers: add new values at the end.</summary>
public enum ProductKind { Consumable, NonConsumable, Subscription }

public readonly record struct ProductConfig(string Id, ProductKind Type);

/// <summary>A product that the store sells. Once bought, it also carries the transaction data.</summary>
public sealed record StoreProduct(string Id, ProductKind Kind, string PriceText)
{
    public bool IsAvailable { get; init; } = true;
    public string Title { get; init; } = "";

    /// <summary>The price as a number, in <see cref="Currency"/>.</summary>
    public decimal Price { get; init; }
    public string Currency { get; init; } = "";

    /// <summary>The order ID. It stays the same when the store delivers the order again.</summary>
    public string TransactionId { get; init; } = "";

    public string OriginalTransactionId { get; init; } = "";
    public string? Receipt { get; init; }

    /// <summary>True if delivery of this order has been confirmed to the store.</summary>
    public bool IsConfirmed { get; init; }

    public bool HasReceipt => !string.IsNullOrEmpty(Receipt);
}
