/*
 * Keeps one purchase per product ID in a dictionary held by the saving service; saving the same
 * product again replaces its entry.
 */
using Corvadel.InApp;
using Nubbix.Services.Saving;

namespace Nubbix.Services.InApp;

/// <summary>Stores purchases in the player's profile. The caller leaves out consumables.</summary>
public sealed class PurchaseSavingsStorage(ISavingService saving) : IPurchasesStorage
{
    public const string Key = "PURCHASES/__ZQ_IN_APP_PURCHASES__";

    /// <summary>
    /// Fetched on construction, so the saving service must have started by then.
    /// </summary>
    private readonly ISaveContainer<Dictionary<string, PurchaseData>> _data = saving.GetPackage<Dictionary<string, PurchaseData>>(Key, []);

    public void Save(PurchaseData purchaseData) => _data.Item[purchaseData.ProductId] = purchaseData;
    public bool Has(string productId) => _data.Item.ContainsKey(productId);
    public PurchaseData[] ToArray() => [.. _data.Item.Values];
    public PurchaseData? Get(string productId) => _data.Item.GetValueOrDefault(productId);
    public void Delete(string productId) => _data.Item.Remove(productId);
    /// <summary>
    /// Hands out the stored dictionary itself, so changes to it change the stored purchases,
    /// whereas ToArray and ToList build new collections.
    /// </summary>
    public Dictionary<string, PurchaseData> ToDictionary() => _data.Item;
    public List<PurchaseData> ToList() => [.. _data.Item.Values];
}
