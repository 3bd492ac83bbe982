namespace Corvadel.InApp;

/// <summary>What can be eaten up is bought again and again. The others are bought once, and owned from then on.</summary>
public enum ProductKind { Consumable, NonConsumable, Subscription }

public readonly record struct ProductConfig(string Id, ProductKind Type);

/// <summary>Something that the store sells and, once it is bought, the purchase itself.</summary>
public sealed record StoreProduct(string Id, ProductKind Kind, string PriceText)
{
    public bool IsAvailable { get; init; } = true;
    public string Title { get; init; } = "";

    /// <summary>What is really paid, and in which currency.</summary>
    public decimal Price { get; init; }
    public string Currency { get; init; } = "";

    /// <summary>The order's number. It stays the same however often the store delivers the order.</summary>
    public string TransactionId { get; init; } = "";

    public string OriginalTransactionId { get; init; } = "";
    public string? Receipt { get; init; }

    /// <summary>The store knows that the goods of this order have arrived.</summary>
    public bool IsConfirmed { get; init; }

    public bool HasReceipt => !string.IsNullOrEmpty(Receipt);
}
