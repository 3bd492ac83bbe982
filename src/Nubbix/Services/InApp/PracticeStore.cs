using Corvadel.InApp;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.Services.InApp;

/// <summary>A store that takes no money. For now it sells at once whatever is asked for, and forgets it.</summary>
public sealed class PracticeStore(IRemoteConfigService remoteConfig) : IStore
{
    private IReadOnlyList<StoreProduct> _products = [];
    private IStoreListener _listener = null!;
    private int _orders;

    public Task<bool> IsReachable() => Task.FromResult(true);

    public void Open(IReadOnlyList<ProductConfig> products, IStoreListener listener)
    {
        _listener = listener;
        _products = [.. remoteConfig.GetValue("products").ParseEach<ProductData>().Select(product => new StoreProduct(product.Id, product.Type, product.EstimatedPriceString))];
        listener.OnOpened();
    }

    public StoreProduct? Find(string productId) => _products.FirstOrDefault(product => product.Id == productId);
    public void Buy(StoreProduct product) => _listener.OnPurchased(product with { TransactionId = $"practice-{++_orders}" });
    public void Confirm(string transactionId) { }
    public Task Restore() => Task.CompletedTask;
}
