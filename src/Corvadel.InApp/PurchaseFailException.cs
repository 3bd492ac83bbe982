namespace Corvadel.InApp;

public enum PurchaseFailureType
{
    /// <summary>The payment is pending.</summary>
    Deferred,

    /// <summary>The purchase was rejected before it reached the store.</summary>
    Unprocessable,

    Another,
}

/// <summary>Thrown when a purchase doesn't complete.</summary>
public sealed class PurchaseFailException(string message, PurchaseFailureType type, StoreFailureReason reason) : Exception(message)
{
    public PurchaseFailureType Type => type;
    public StoreFailureReason Reason => reason;
}
