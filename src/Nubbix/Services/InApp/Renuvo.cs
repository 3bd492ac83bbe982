using System.Text.Json;
using System.Text.Json.Nodes;
using Corvadel.InApp;
using Nubbix.Services.Analytics;
using Nubbix.Services.Network;

namespace Nubbix.Services.InApp;

/// <summary>Reports what the store delivers to the subscriptions' service. A report that doesn't arrive is kept, and sent again until it does.</summary>
public sealed class Renuvo(
    Tessaro tessaro, ServiceAddresses addresses, Storage store, IAnalyticsService analytics, IWeb web, Lifetime life, Waits waits, Log log)
{
    private const string ReportsKey = "JOTBOX_PURCHASE";
    private const double Interval = 10;

    private readonly HashSet<string> _underway = [];
    private List<string> _reports = [];
    private string _appInstanceId = "";
    private bool _isRunning;

    public async Task Initialize()
    {
        if (_isRunning || !tessaro.IsInitialized || addresses.Subscriptions == "")
            return;
        _isRunning = true;
        _reports = store.Read<List<string>>(ReportsKey) ?? [];
        _appInstanceId = await analytics.GetAppInstanceID();
        waits.Forget(Resend);
    }

    public void TrackPurchaseEvent(StoreProduct product)
    {
        if (!_isRunning)
            return;
        var report = Describe(product);
        _reports.Add(report);
        Save();
        waits.Forget(() => Send(report));
    }

    private async Task Resend()
    {
        while (true)
        {
            await waits.Delay(Interval);
            foreach (var report in _reports.ToArray())
                await Send(report);
        }
    }

    private async Task Send(string report)
    {
        if (!_underway.Add(report))
            return;
        var device = tessaro.DeviceProps.GetPropsDictionary();
        var body = new JsonObject { ["token"] = tessaro.Token, ["idfa"] = device["idfa"], ["idfm"] = device["idfm"], ["idfv"] = device["idfv"], ["attribution_uid"] = device["afid"] };
        if (_appInstanceId != "")
            body["app_instance_id"] = _appInstanceId;
        body["transaction"] = JsonNode.Parse(report);
        var answer = await web.Send(addresses.Subscriptions + "/transaction/", life, body.ToJsonString(), authorization: tessaro.Authorization);
        _underway.Remove(report);
        if (answer.IsGood && _reports.Remove(report))
            Save();
    }

    private void Save() => store.Save(ReportsKey, JsonSerializer.Serialize(_reports));

    private string Describe(StoreProduct product) => JsonSerializer.Serialize(new
    {
        productId = product.Id,
        title = product.Title,
        currency = product.Currency,
        orderId = Receipts.Read(product, "orderId", log) ?? product.TransactionId,
        revenue = product.Price,
        countryCode = tessaro.DeviceProps.GetPropsDictionary()["geo_country"],
        isOneTimePayment = product.Kind != ProductKind.Subscription,
        purchaseToken = Receipts.Read(product, "purchaseToken", log),
    });
}
