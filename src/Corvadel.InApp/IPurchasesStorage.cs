namespace Corvadel.InApp;

/// <summary>Stores the player's permanent (not consumable) purchases.</summary>
public interface IPurchasesStorage
{
    void Save(PurchaseData purchaseData);
    bool Has(string productId);
    PurchaseData[] ToArray();
}
