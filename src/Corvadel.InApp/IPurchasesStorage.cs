namespace Corvadel.InApp;

/// <summary>Remembers what the player owns for good.</summary>
public interface IPurchasesStorage
{
    void Save(PurchaseData purchaseData);
    bool Has(string productId);
    PurchaseData[] ToArray();
}
