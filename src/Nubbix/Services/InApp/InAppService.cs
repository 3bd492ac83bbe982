/*
 * Connects the store manager to the rest of the game: it starts purchases, receives the manager's
 * callbacks, tracks them in analytics and passes deliveries on as signals. Bootstrap builds the
 * manager from the remote product list and must run before a purchase, confirmation or restore.
 * Deliveries arrive through OnPurchaseReceive and wait in a queue until both the store module and
 * the game are ready; the later of the two empties it. Tick asks for owned purchases again once
 * the day has changed.
 */
using Corvadel.InApp;
using Nubbix.Game.Services.Bootstrap;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;
using Nubbix.Services.Subscription;
using Nubbix.UI.Store;

namespace Nubbix.Services.InApp;

/// <summary>
/// Fires PurchaseReceiveSignal for every purchase, queueing those that arrive before the game is ready. Permanent purchases are reported again at every start and
/// on every new day.
/// </summary>
public sealed class InAppService(
    IStore store, IRemoteConfigService remoteConfig, ISavingService saving, ISubscriptionService subscription, IAnalyticsService analytics, Renuvo renuvo,
    [Inject(NavigatorId.RootModals)] QueueNavigator modals, SignalBus signals, Calendar calendar, Clock clock, Waits waits, Log log)
    : IInAppService, IInAppManagerEventsListener, ITickable
{
    private const string Module = "in_app_module";

    private readonly Queue<PurchaseReceiveSignal> _waiting = [];
    private List<ProductData> _products = [];
    private IInAppManager? _manager;
    private bool _isModuleReady;
    private bool _isGameBootstrapped;
    private DateTimeOffset _tomorrow;

    /// <summary>
    /// The two flags are set by separate events in either order, so both setters call FireQueued,
    /// and the queue is emptied by whichever comes second.
    /// </summary>
    private bool IsReady => _isModuleReady && _isGameBootstrapped;

    public async Task Bootstrap()
    {
        _products = remoteConfig.GetValue("products").WithoutDefault.ParseEach<ProductData>();
        _manager = new BaseInAppManager(store, [.. _products.Select(product => new ProductConfig(product.Id, product.Type))], new PurchaseSavingsStorage(saving), waits, log);
        signals.Subscribe<GameBootstrappedSignal>(() =>
        {
            _isGameBootstrapped = true;
            FireQueued();
        });
        // The listener and the signal subscription come before the manager starts, so that an
        // initialization reported during its Bootstrap isn't missed.
        _manager.AddEventsListener(this);
        // Without this, the default date in year 1 would count as past, and the first ready tick
        // would report the purchases again.
        _tomorrow = calendar.NextDay();
        try
        {
            await _manager.Bootstrap(forceInitialization: false);
        }
        catch (Exception exception)
        {
            // The error ends here, so the startup step counts as done and _manager stays set.
            log.Error($"InAppService init error: {exception.Message}");
        }
    }

    public async Task<PurchaseData> PurchaseProduct(string productId)
    {
        analytics.TrackEvent(Module, "purchase_started", new() { ["product_id"] = productId });
        try
        {
            var purchase = await Manager.PurchaseProduct(productId);
            // A purchase without a product is still returned to the caller; TrackPurchaseSuccess
            // then skips the success events.
            if (purchase.Product is null)
                analytics.TrackEvent(Module, "purchase_response_empty_error", new() { ["product_id"] = productId });
            TrackPurchaseSuccess(purchase);
            return purchase;
        }
        catch (Exception exception)
        {
            analytics.TrackEvent(Module, "purchase_error", new() { ["product_id"] = productId, ["error"] = exception.Message });
            throw;
        }
    }

    public void ConfirmPurchase(PurchaseData purchaseData) => Manager.ConfirmPurchase(purchaseData);

    public Task RestorePurchases()
    {
        analytics.TrackEvent("purchase", "restore");
        return Manager.RestorePurchases();
    }

    public StoreProduct? GetProductById(string productId) => _manager?.GetProductById(productId);

    public string? GetSafeProductPriceString(string productId)
    {
        // For example, if the store doesn't know the product yet and the estimate is "4.99", the
        // result is "4.99"; an estimate left at its default "" gives null.
        var price = GetProductById(productId)?.PriceText ?? _products.Find(product => product.Id == productId)?.EstimatedPriceString;
        return price == "" ? null : price;
    }

    public void TrackPurchaseSuccess(PurchaseData? purchaseData)
    {
        if (purchaseData?.Product is not { } product)
            return;
        var parameters = new Dictionary<string, object> { ["product_id"] = product.Id, ["order_id"] = ReadReceipt(product, "orderId") };
        analytics.TrackEvent("purchase", "success", parameters);
        analytics.TrackEvent("purchase", product.Kind == ProductKind.Subscription ? "subscription_success" : "in_app_success", parameters);
    }

    /// <summary>Reports owned purchases again on a new day, so that daily goods also arrive if the game stays open.</summary>
    void ITickable.Tick()
    {
        if (!IsReady || clock.UtcNow < _tomorrow)
            return;
        // Moved on before the call, so one change of day gives one report. If the day changes
        // while the service isn't ready, the first ready tick catches up.
        _tomorrow = calendar.NextDay();
        Manager.ReceivePurchasedItems();
    }

    void IInAppManagerEventsListener.OnInitialized() => waits.Forget(async () =>
    {
        // Deliveries that come during this wait are still queued, because the module counts as
        // ready only afterwards.
        await renuvo.Initialize();
        analytics.TrackEvent(Module, "initialized");
        _isModuleReady = true;
        FireQueued();
    });

    void IInAppManagerEventsListener.OnInitializeFailed(StoreOpeningFailure error, string message) =>
        analytics.TrackEvent(Module, "initialize_failed", new() { ["error"] = $"{error}", ["message"] = message });

    void IInAppManagerEventsListener.OnProcessPurchase(StoreProduct product)
    {
        renuvo.TrackPurchaseEvent(product);
        analytics.TrackEvent(Module, "process_purchase", Order(product));
    }

    void IInAppManagerEventsListener.OnPurchaseReceive(PurchaseData purchaseData, bool isRestore)
    {
        var signal = new PurchaseReceiveSignal(purchaseData, isRestore);
        if (IsReady)
        {
            signals.Fire(signal);
            return;
        }
        _waiting.Enqueue(signal);
        // A subscription counts at once, though its signal must wait. The |= only switches
        // IsSubscribed on, so a purchase of another kind doesn't clear it.
        subscription.IsSubscribed |= purchaseData.Type == ProductKind.Subscription;
    }

    void IInAppManagerEventsListener.OnPurchaseFailed(StoreProduct product, PurchaseFailure failure)
    {
        var action = failure.Reason switch
        {
            StoreFailureReason.DuplicateTransaction => "purchase_duplicate",
            StoreFailureReason.UserCancelled => "purchase_cancelled",
            _ => "purchase_failed",
        };
        // Of the failures, only a duplicate is also reported to Renuvo, since there the store
        // already holds a purchase.
        if (failure.Reason == StoreFailureReason.DuplicateTransaction)
            renuvo.TrackPurchaseEvent(product);
        analytics.TrackEvent(Module, action, new(Order(product)) { ["reason"] = $"{failure.Reason}", ["message"] = failure.Message });
    }

    void IInAppManagerEventsListener.OnDeferredPurchase(StoreProduct product)
    {
        renuvo.TrackPurchaseEvent(product);
        analytics.TrackEvent(Module, "deferred_purchase", new()
        {
            ["product_id"] = product.Id, ["receipt"] = product.Receipt ?? "", ["order_id"] = ReadReceipt(product, "orderId"), ["purchase_token"] = ReadReceipt(product, "purchaseToken"),
        });
        modals.Enqueue<IapProcessing>();
    }

    private IInAppManager Manager => _manager ?? throw new InvalidOperationException("The store was used before Bootstrap");

    private void FireQueued()
    {
        // Signals leave in order of arrival, and each is removed before it is fired. While one
        // flag is still missing, the queue stays untouched.
        while (IsReady && _waiting.TryDequeue(out var signal))
            signals.Fire(signal);
    }

    private Dictionary<string, object> Order(StoreProduct product) => new()
    {
        ["product_id"] = product.Id, ["order_id"] = ReadReceipt(product, "orderId"), ["purchase_token"] = ReadReceipt(product, "purchaseToken"),
    };

    /// <summary>
    /// The analytics parameters are declared as non-null, so a missing or unreadable field becomes
    /// an empty string.
    /// </summary>
    private string ReadReceipt(StoreProduct product, string field) => Receipts.Read(product, field, log) ?? "";
}
