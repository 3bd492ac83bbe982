namespace Corvadel.InApp;

/// <summary>
/// Mediates between the store and the game. It allows one purchase per product at a time, passes on the orders that the store delivers, and delivers all recorded
/// permanent purchases again at every start.
/// </summary>
public sealed class BaseInAppManager(IStore store, IReadOnlyList<ProductConfig> products, IPurchasesStorage purchases, Waits waits, Log log) : IInAppManager, IStoreListener
{
    /// <summary>Seconds between two checks whether the store is reachable.</summary>
    private const double Interval = 5;

    private readonly Dictionary<string, TaskCompletionSource<PurchaseData>> _purchasing = [];
    private readonly List<IInAppManagerEventsListener> _listeners = [];
    private TaskCompletionSource? _opening;
    private bool _isOpen;

    public IStore? Extensions => _isOpen ? store : null;

    public void AddEventsListener(IInAppManagerEventsListener listener)
    {
        if (!_listeners.Contains(listener))
            _listeners.Add(listener);
    }

    public StoreProduct? GetProductById(string productId) => Extensions?.Find(productId);

    public async Task Bootstrap(bool forceInitialization)
    {
        if (forceInitialization || await store.IsReachable())
            await Open();
        else
            waits.Forget(OpenWhenReachable);
        ReceivePurchasedItems();
    }

    public Task<PurchaseData> PurchaseProduct(string productId)
    {
        if (_purchasing.TryGetValue(productId, out var running))
            return running.Task;

        // asynchronous continuations, so that the awaiting caller resumes after all listeners have been notified
        var purchase = _purchasing[productId] = new(TaskCreationOptions.RunContinuationsAsynchronously);
        if (!products.Any(config => config.Id == productId))
            Fail(productId, $"Product Id: {productId} not found", PurchaseFailureType.Unprocessable);
        else if (!_isOpen)
            Fail(productId, "BuyProductID FAIL. Not initialized.", PurchaseFailureType.Unprocessable);
        else if (store.Find(productId) is not { IsAvailable: true } product)
            Fail(productId, "BuyProductID: FAIL. Not purchasing product, either is not found or is not available for purchase", PurchaseFailureType.Unprocessable);
        else
            store.Buy(product);
        return purchase.Task;
    }

    public void ConfirmPurchase(PurchaseData purchaseData) => Extensions?.Confirm(purchaseData.TransactionId);

    public Task RestorePurchases() => Extensions?.Restore() ?? Task.FromException(new InvalidOperationException("The store isn't open"));

    public void ReceivePurchasedItems()
    {
        foreach (var purchase in purchases.ToArray())
        {
            try
            {
                Notify(listener => listener.OnPurchaseReceive(purchase, isRestore: true));
            }
            catch (Exception exception)
            {
                log.Error($"\"{purchase.ProductId}\" can't be restored", exception);
            }
        }
    }

    void IStoreListener.OnOpened()
    {
        _isOpen = true;
        _opening?.TrySetResult();
        Notify(listener => listener.OnInitialized());
    }

    void IStoreListener.OnOpenFailed(StoreOpeningFailure reason, string message)
    {
        _opening?.TrySetException(new InvalidOperationException($"OnInitializeFailed InitializationFailureReason: {reason}; Error message: {message}"));
        Notify(listener => listener.OnInitializeFailed(reason, message));
    }

    void IStoreListener.OnPurchased(StoreProduct product)
    {
        Notify(listener => listener.OnProcessPurchase(product));
        Commit(product);
    }

    void IStoreListener.OnPurchaseFailed(StoreProduct product, PurchaseFailure failure)
    {
        Notify(listener => listener.OnPurchaseFailed(product, failure));
        // the store says the player already owns the product, but there is no local record of it, for example after a profile was lost
        if (failure.Reason == StoreFailureReason.DuplicateTransaction && product.HasReceipt && !purchases.Has(product.Id))
            Commit(product);
        else
            Fail(product.Id, $"OnPurchaseFailed: FAIL. Product: {failure.ProductId}, PurchaseFailureReason: {failure.Reason}, Message: {failure.Message}",
                PurchaseFailureType.Another, failure.Reason);
    }

    void IStoreListener.OnDeferred(StoreProduct product)
    {
        Notify(listener => listener.OnDeferredPurchase(product));
        Fail(product.Id, "Payment pending", PurchaseFailureType.Deferred);
    }

    private Task Open()
    {
        if (_isOpen)
            return Task.CompletedTask;
        _opening = new TaskCompletionSource();
        store.Open(products, this);
        return _opening.Task;
    }

    private async Task OpenWhenReachable()
    {
        while (!await store.IsReachable())
            await waits.Delay(Interval);
        await Open();
    }

    /// <summary>Completes a purchase. A permanent one is recorded before the listeners grant and save its goods, so that the same save contains the record.</summary>
    private void Commit(StoreProduct product)
    {
        var purchase = PurchaseData.FromProduct(product);
        if (product.Kind != ProductKind.Consumable)
            purchases.Save(purchase);
        var isAskedFor = _purchasing.Remove(product.Id, out var asking);
        asking?.SetResult(purchase);
        Notify(listener => listener.OnPurchaseReceive(purchase, isRestore: !isAskedFor));
    }

    private void Fail(string productId, string message, PurchaseFailureType type, StoreFailureReason reason = StoreFailureReason.Unknown)
    {
        if (_purchasing.Remove(productId, out var asking))
            asking.SetException(new PurchaseFailException(message, type, reason));
    }

    private void Notify(Action<IInAppManagerEventsListener> callback) => _listeners.ForEach(callback);
}
