namespace Corvadel.InApp;

public enum PurchaseFailureType
{
    /// <summary>It is paid later.</summary>
    Deferred,

    /// <summary>The store was not even asked.</summary>
    Unprocessable,

    Another,
}

/// <summary>Nothing was bought.</summary>
public sealed class PurchaseFailException(string message, PurchaseFailureType type, StoreFailureReason reason) : Exception(message)
{
    public PurchaseFailureType Type => type;
    public StoreFailureReason Reason => reason;
}
