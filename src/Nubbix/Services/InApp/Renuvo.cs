using System.Text.Json;
using System.Text.Json.Nodes;
using Corvadel.InApp;
using Nubbix.Services.Analytics;
using Nubbix.Services.Network;

namespace Nubbix.Services.InApp;

/// <summary>Reports purchases to the subscription service. A failed report is saved and retried until it is delivered.</summary>
public sealed class Renuvo(Tessaro tessaro, ServiceAddresses addresses, Storage store, IAnalyticsService analytics, Waits waits, Log log)
{
    private const string ReportsKey = "JOTBOX_PURCHASE", RestoresKey = "JOTBOX_PURCHASERESTORE";
    private const double Interval = 10;

    private readonly HashSet<string> _underway = [];
    private List<string> _reports = [];

    /// <summary>Reports of restored purchases, sent as one batch. The game never adds to this list; it only sends what it finds in storage.</summary>
    private List<string> _restores = [];
    private string _appInstanceId = "";
    private bool _isRunning;

    public async Task Initialize()
    {
        if (_isRunning || !tessaro.CanStart(nameof(Renuvo), addresses.Subscriptions))
            return;
        _isRunning = true;
        _reports = store.Read<List<string>>(ReportsKey) ?? [];
        _restores = store.Read<List<string>>(RestoresKey) ?? [];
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
        waits.Forget(async () =>
        {
            if (await TryCollectPurchase(report) is { } failure)
                log.Error($"/transaction/ failed: {failure}");
        });
    }

    private async Task Resend()
    {
        while (true)
        {
            await waits.Delay(Interval);
            foreach (var report in _reports.ToArray())
                await TryCollectPurchase(report);
            await TryCollectPurchasesRestore();
        }
    }

    /// <summary>Sends one report. Returns the failure reason, or null.</summary>
    private async Task<string?> TryCollectPurchase(string report)
    {
        if (!_reports.Contains(report) || !_underway.Add(report))
            return null;
        var failure = await Post("/transaction/", "transaction", ReadReport(report));
        _underway.Remove(report);
        if (failure is null && _reports.Remove(report))
            Save();
        return failure;
    }

    private async Task TryCollectPurchasesRestore()
    {
        if (_restores.Count == 0 || await Post("/transactions-restore/", "transactions", new JsonArray([.. _restores.Select(ReadReport)])) is not null)
            return;
        _restores.Clear();
        Save();
    }

    private async Task<string?> Post(string path, string member, JsonNode? content)
    {
        var device = tessaro.DeviceProps.GetPropsDictionary();
        var body = new JsonObject { ["idfa"] = device["idfa"], ["idfm"] = device["idfm"], ["idfv"] = device["idfv"], ["attribution_uid"] = device["afid"] };
        if (_appInstanceId != "")
            body["app_instance_id"] = _appInstanceId;
        body[member] = content;
        log.Message(body.ToJsonString());
        // the API token is secret, so add it after logging
        body.Insert(0, "token", tessaro.Token);
        return (await tessaro.Send(addresses.Subscriptions + path, body.ToJsonString())).Failure;
    }

    private void Save()
    {
        store.Save(RestoresKey, JsonSerializer.Serialize(_restores));
        store.Save(ReportsKey, JsonSerializer.Serialize(_reports));
    }

    /// <summary>Adds the country, which may have been unknown when the report was saved.</summary>
    private JsonNode ReadReport(string report)
    {
        var transaction = JsonNode.Parse(report)!;
        transaction["countryCode"] = tessaro.DeviceProps.GetPropsDictionary()["geo_country"];
        return transaction;
    }

    /// <summary>Converts a purchase to a report. InAppService logs an unreadable receipt.</summary>
    private string Describe(StoreProduct product) => JsonSerializer.Serialize(new
    {
        productId = product.Id,
        title = OrNull(product.Title),
        currency = OrNull(product.Currency),
        orderId = Receipts.Read(product, "orderId") ?? OrNull(product.TransactionId),
        revenue = product.Price,
        isOneTimePayment = product.Kind != ProductKind.Subscription,
        purchaseToken = Receipts.Read(product, "purchaseToken"),
    });

    private static string? OrNull(string text) => text == "" ? null : text;
}
