using System.Text.Json;
using Corvadel.InApp;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.Store;

namespace Nubbix.Services.InApp;

/// <summary>
/// A simulated store that takes no money. It keeps its orders in its own file, like a real store account, so purchases can be restored after the profile is lost.
/// </summary>
public sealed class PracticeStore([Inject(NavigatorId.RootAlerts)] QueueNavigator alerts, IRemoteConfigService remoteConfig, Localization texts, DataFolder folder, Clock clock, Waits waits, Log log) : IStore
{
    private const string FileName = "practice-store.json";

    private Dictionary<string, ProductData> _products = [];
    private Account _account = null!;
    private IStoreListener _listener = null!;

    /// <summary>Saved as numbers: add new values at the end.</summary>
    private enum OrderState { PaidLater, Paid, Confirmed }

    private sealed record Order(string Number, string ProductId, ProductKind Kind, OrderState State);

    /// <summary>
    /// The simulated store account. An order number is the account's Name plus a counter. A new account gets a new name, so its order numbers never match those
    /// already recorded in the player's profile.
    /// </summary>
    private sealed record Account(string Name, List<Order> Orders)
    {
        public int Count { get; set; }
    }

    private List<Order> Orders => _account.Orders;

    public Task<bool> IsReachable() => Task.FromResult(true);

    public void Open(IReadOnlyList<ProductConfig> products, IStoreListener listener)
    {
        _listener = listener;
        _products = remoteConfig.GetValue("products").ParseEach<ProductData>()
            .Where(product => products.Contains(new(product.Id, product.Type))).DistinctBy(product => product.Id).ToDictionary(product => product.Id);
        _account = folder.Read(FileName, Parse) ?? new Account($"practice-{clock.UtcNow.ToUnixTimeMilliseconds()}", []);
        // a deferred payment from an earlier session now counts as paid
        for (var i = 0; i < Orders.Count; i++)
        {
            if (Orders[i].State == OrderState.PaidLater)
                Orders[i] = Orders[i] with { State = OrderState.Paid };
        }
        listener.OnOpened();
        Deliver(OrderState.Paid);
    }

    public StoreProduct? Find(string productId) =>
        _products.TryGetValue(productId, out var product) ? new StoreProduct(product.Id, product.Type, product.EstimatedPriceString) { Title = texts.Find(product.Name) ?? product.Id } : null;

    public void Buy(StoreProduct product) => waits.Forget(Sell(product));

    public void Confirm(string transactionId)
    {
        if (Orders.Find(order => order.Number == transactionId) is not { } order)
            return;
        Orders.Remove(order);
        // consumables aren't kept, so they can't be restored
        if (order.Kind != ProductKind.Consumable)
            Orders.Add(order with { State = OrderState.Confirmed });
        Save();
    }

    public Task Restore()
    {
        Deliver(OrderState.Confirmed);
        return Task.CompletedTask;
    }

    /// <summary>Throws if the JSON isn't a valid account, so that the file is treated as damaged.</summary>
    private static Account Parse(string text) =>
        JsonSerializer.Deserialize<Account>(text) is { Name: not null, Orders: not null } account && account.Orders.TrueForAll(order => order is { Number: not null, ProductId: not null })
            ? account
            : throw new InvalidDataException("It isn't a store account");

    private async Task Sell(StoreProduct product)
    {
        var known = Orders.Find(order => order.ProductId == product.Id);
        if (known is { State: OrderState.Confirmed })
        {
            Refuse(StoreFailureReason.DuplicateTransaction, known);
            return;
        }

        var isPaidLater = known is { State: OrderState.PaidLater };
        switch (await Ask(new StoreSheet.Goods(_products[product.Id], isPaidLater ? "store/pending" : null)))
        {
            case StoreAnswer.Buy:
                _listener.OnPurchased(Receipt(Add(OrderState.Paid)));
                break;
            case StoreAnswer.PayLater:
                _listener.OnDeferred(Receipt(Add(OrderState.PaidLater)));
                break;
            case StoreAnswer.Decline:
                await Ask(new StoreSheet.Goods(_products[product.Id], "store/refused"));
                Refuse(StoreFailureReason.PaymentDeclined);
                break;
            case StoreAnswer.OwnAlready:
                Refuse(StoreFailureReason.DuplicateTransaction, product.Kind == ProductKind.Consumable ? null : Add(OrderState.Confirmed));
                break;
            default:
                Refuse(isPaidLater ? StoreFailureReason.ExistingPurchasePending : StoreFailureReason.UserCancelled);
                break;
        }

        Order Add(OrderState state)
        {
            var order = new Order($"{_account.Name}-{++_account.Count}", product.Id, product.Kind, state);
            Orders.Add(order);
            Save();
            return order;
        }

        void Refuse(StoreFailureReason reason, Order? owned = null) =>
            _listener.OnPurchaseFailed(owned is null ? product : Receipt(owned), new PurchaseFailure(product.Id, reason));
    }

    /// <summary>Shows the store's purchase dialog. If it can't open, the answer is NotNow, so the caller doesn't wait forever.</summary>
    private async Task<StoreAnswer> Ask(StoreSheet.Goods goods)
    {
        try
        {
            return await alerts.Enqueue<StoreSheet>(scope => scope.Value(goods)).GetAnswer();
        }
        catch (Exception exception)
        {
            log.Error($"Failed to show the store sheet for \"{goods.Product.Id}\"", exception);
            return StoreAnswer.NotNow;
        }
    }

    private void Deliver(OrderState state)
    {
        foreach (var order in Orders.Where(order => order.State == state && _products.ContainsKey(order.ProductId)).ToArray())
            _listener.OnPurchased(Receipt(order));
    }

    private StoreProduct Receipt(Order order) => Find(order.ProductId)! with
    {
        TransactionId = order.Number,
        IsConfirmed = order.State == OrderState.Confirmed,
        Receipt = JsonSerializer.Serialize(new
        {
            Payload = JsonSerializer.Serialize(new { json = JsonSerializer.Serialize(new { orderId = order.Number, purchaseToken = order.Number, productId = order.ProductId }) }),
        }),
    };

    private void Save() => folder.Write(FileName, JsonSerializer.Serialize(_account));
}
