using System.Text.Json;
using Corvadel.InApp;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Nubbix.Services.Analytics;
using Nubbix.Services.Backend;
using Nubbix.Services.InApp;
using Nubbix.Services.Network;
using Nubbix.Tests.Pet;

namespace Nubbix.Tests.Services;

public sealed class CollectorTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();
    private readonly List<string> _events = [];
    private readonly Dictionary<string, string> _properties = [];
    private readonly List<JsonElement> _transactions = [];
    private readonly LoopbackServer _server;
    private bool _isOpen = true;
    private int _requests;

    public CollectorTests() => _server = new LoopbackServer(app =>
    {
        app.MapPost("/collector/event", async (HttpRequest request) => Take(await JsonDocument.ParseAsync(request.Body), body =>
            _events.AddRange(body.GetProperty("events").EnumerateArray().Select(one => one.GetProperty("event_name").GetString()!))));
        app.MapGet("/json", () => """{"countryCode": "NL", "city": "Delft"}""");
        app.MapGet("/ambiguous", () => """{"city": "Delft", "city": "Gouda"}""");
        app.MapPost("/transaction/", async (HttpRequest request) => Take(await JsonDocument.ParseAsync(request.Body), body => _transactions.Add(body.GetProperty("transaction").Clone())));
        app.MapPost("/transactions-restore/", async (HttpRequest request) => Take(await JsonDocument.ParseAsync(request.Body), body =>
            _transactions.AddRange(body.GetProperty("transactions").Clone().EnumerateArray())));
        app.MapPost("/collector/user-property", async (HttpRequest request) => Take(await JsonDocument.ParseAsync(request.Body), body =>
        {
            foreach (var property in body.GetProperty("user_properties").EnumerateObject())
                _properties[property.Name] = property.Value.ToString();
        }));
    });

    public void Dispose()
    {
        _server.Dispose();
        _folder.Dispose();
    }

    private IResult Take(JsonDocument body, Action<JsonElement> keep)
    {
        // event and property requests arrive concurrently
        Interlocked.Increment(ref _requests);
        if (!_isOpen)
            return Results.StatusCode(503);
        keep(body.RootElement);
        return Results.Ok();
    }

    private (ServicesGame Game, TestNetwork Network) Start(string folder, ServiceAddresses addresses, Func<SentRequest, Fault>? onRequest = null)
    {
        var network = new TestNetwork { OnRequest = onRequest };
        var game = new ServicesGame(folder, install: container =>
        {
            container.Value<HttpMessageHandler>(network);
            container.Value(addresses);
        });
        network.Serve(game.Host);
        game.Measure();
        return (game, network);
    }

    [Fact]
    public void Offline_events_arrive_once_and_in_order_even_after_a_kill()
    {
        _isOpen = false;
        var (game, network) = Start(_folder.Path, new() { Collector = _server.Address });
        game.Host.Run(5);
        game.Host.Do(() =>
        {
            for (var i = 0; i < 50; i++)
                game.Get<IAnalyticsService>().TrackEvent("cake", $"{i}");
            game.Get<IAnalyticsService>().SetUserProperty("cakes", 50);
        });
        game.Host.Run(1);
        game.Get<DataFolder>().Finish();
        var left = _folder.Copy("after the kill");
        game.Dispose();
        network.Dispose();

        _isOpen = true;
        (game, network) = Start(left, new() { Collector = _server.Address });
        game.Host.Run(10);
        game.Dispose();
        network.Dispose();
        Assert.Equal(Enumerable.Range(0, 50).Select(i => $"cake_{i}"), _events.Where(name => name.StartsWith("cake", StringComparison.Ordinal)));
        Assert.Equal(["session_first", "session_started", "session_started"], _events.Where(name => name.StartsWith("session", StringComparison.Ordinal)));
        Assert.Equal(("50", "2"), (_properties["cakes"], _properties["session_number"]));
    }

    [Fact]
    public void Requests_in_flight_during_a_kill_are_sent_again()
    {
        var (game, network) = Start(_folder.Path, new() { Collector = _server.Address });
        game.Host.Run(5);
        network.Late = double.PositiveInfinity;
        game.Host.Do(() => game.Get<IAnalyticsService>().SetUserProperty("cakes", 50));
        game.Host.Run(5);
        game.Host.Do(() => game.Get<IAnalyticsService>().SetUserProperty("soaps", 3));
        game.Host.Run(1);
        game.Get<DataFolder>().Finish();
        var left = _folder.Copy("after the kill");
        game.Dispose();
        network.Dispose();
        Assert.DoesNotContain("cakes", _properties.Keys);

        (game, network) = Start(left, new() { Collector = _server.Address });
        game.Host.Run(5);
        game.Dispose();
        network.Dispose();
        Assert.Equal(("50", "3"), (_properties["cakes"], _properties["soaps"]));
    }

    [Fact]
    public void An_error_page_with_status_200_delivers_nothing()
    {
        var (game, network) = Start(_folder.Path, new() { Collector = _server.Address, Subscriptions = _server.Address });
        var reports = game.Host.Game.Container.Create<Renuvo>();
        network.OnRequest = _ => Fault.ErrorPage;
        game.Host.Do(() =>
        {
            game.Get<Storage>().Save("JOTBOX_PURCHASERESTORE", JsonSerializer.Serialize(new[] { """{"orderId": "restored"}""" }));
            reports.Initialize();
            reports.TrackPurchaseEvent(new StoreProduct("a_hat", ProductKind.Consumable, "1 €") { TransactionId = "bought" });
            game.Get<IAnalyticsService>().TrackEvent("cake", "eaten");
        });
        game.Host.Run(15, frame: 0.1f);
        network.OnRequest = null;
        game.Host.Run(40, frame: 0.1f);
        game.Dispose();
        network.Dispose();
        Assert.Single(_events, "cake_eaten");
        Assert.Equal(["bought", "restored"], _transactions.Select(transaction => transaction.GetProperty("orderId").GetString()));
    }

    [Fact]
    public void Every_request_has_its_path_and_headers()
    {
        using var server = new StandInServer();
        List<SentRequest> sent = [];
        using var game = new PetGame(change: container =>
        {
            container.Value<HttpMessageHandler>(new TestNetwork { OnRequest = request => { sent.Add(request); return Fault.None; } });
            container.Value(ServiceAddresses.On(server.Address + "/", "secret"));
        });
        game.Host.Do(() => game.Resolve<Renuvo>().TrackPurchaseEvent(game.Resolve<IInAppService>().GetProductById("look_of_the_day")!));
        game.Host.Game.SetFocus(false);
        game.Host.Run(5, frame: 0.1f);

        const string json = "application/json";
        string[] expected =
        [
            $"/api/v1.0/config {json} {json} Bearer secret", $"/api/v2/transaction/ {json} {json} Bearer secret", $"/collector/event {json} {json} Bearer secret",
            $"/collector/user-property {json} {json} Bearer secret", $"/data */* {json} {game.Resolve<BackendState>().Token}", $"/json {json} {json} -", "/register - - -",
        ];
        Assert.Equal(expected, sent.Select(request => $"{request.Path} {Header(request, "Accept")} {Header(request, "Content-Type")} {Header(request, "Authorization")}").Distinct().Order());
        Assert.DoesNotContain("\"title\":\"\"", sent.Single(request => request.Path == "/api/v2/transaction/").Body);
        Assert.DoesNotContain(game.Host.Log, entry => entry.Text.Contains(" failed: ") || entry.Text.Contains("secret"));

        static string Header(SentRequest request, string name) => request.Headers.GetValueOrDefault(name, "-");
    }

    [Theory]
    [InlineData(7.0, "af_status=Organic")]
    [InlineData(9.0, "af_status=NotFetchedByTimeout")]
    [InlineData(null, "af_status=NotFetchedByTimeout")]
    public void The_attribution_is_awaited_for_eight_seconds_and_its_status_is_always_reported(double? secondsOfProvider, string property)
    {
        using var game = new ServicesGame(_folder.Path, install: container =>
        {
            if (secondsOfProvider is { } seconds)
                container.Value<IAttribution>(new SlowAttribution(container.Resolve<Waits>(), seconds));
        });
        game.Measure();
        game.Host.Run(10, frame: 0.1f);
        Assert.EndsWith(property, Assert.Single(game.Get<CloudAnalyticsModule>().Lines, line => line.Contains("af_status")));
    }

    [Fact]
    public void A_failing_collector_is_retried_with_backoff_and_the_queue_is_bounded()
    {
        _isOpen = false;
        var (game, network) = Start(_folder.Path, new() { Collector = _server.Address });
        for (var i = 0; i < 300; i++)
        {
            game.Host.Do(() =>
            {
                for (var n = 0; n < 10; n++)
                    game.Get<IAnalyticsService>().TrackEvent("cake", "eaten");
            });
            game.Host.Run(1, frame: 0.1f);
        }
        Assert.InRange(game.Get<Jotbox>().Waiting, 1, 1000);
        Assert.InRange(_requests, 10, 40);
        game.Dispose();
        network.Dispose();
    }

    [Fact]
    public void Without_addresses_nothing_is_sent_or_queued()
    {
        var (game, network) = Start(_folder.Path, ServiceAddresses.None);
        game.Host.Do(() => game.Get<IAnalyticsService>().TrackEvent("cake", "eaten"));
        game.Host.Run(30, frame: 0.1f);
        Assert.Equal(0, game.Get<Jotbox>().Waiting);
        Assert.False(network.WasAsked);
        Assert.EndsWith("cake_eaten session_number=1 retention_day=0", game.Get<CloudAnalyticsModule>().Lines.Last());
        game.Dispose();
        network.Dispose();
    }

    [Fact]
    public void A_failed_geolocation_lookup_is_logged_once_with_its_reason()
    {
        var (game, network) = Start(_folder.Path, new() { Geolocation = "http://127.0.0.1:1/json" });
        game.Host.Run(1);
        Assert.Equal(LogLevel.Message, Assert.Single(game.Host.Log, entry => entry.Text.Contains("127.0.0.1")).Level);
        game.Dispose();
        network.Dispose();
    }

    [Fact]
    public void An_unreadable_geolocation_answer_does_not_hold_up_events()
    {
        var (game, network) = Start(_folder.Path, new() { Collector = _server.Address, Geolocation = _server.Address + "/ambiguous" });
        game.Host.Do(() => game.Get<IAnalyticsService>().TrackEvent("cake", "eaten"));
        game.Host.Run(15, frame: 0.1f);
        Assert.Single(game.Host.Log, entry => entry.Text.StartsWith("The geolocation lookup failed", StringComparison.Ordinal));
        game.Dispose();
        network.Dispose();
        Assert.Contains("cake_eaten", _events);
    }

    [Fact]
    public void A_purchase_is_reported_once_when_the_server_becomes_available()
    {
        var fields = JsonSerializer.Serialize(new { orderId = "order-7", purchaseToken = "token-7" });
        var receipt = JsonSerializer.Serialize(new { Payload = JsonSerializer.Serialize(new { json = fields }) });
        _isOpen = false;
        var (game, network) = Start(_folder.Path, new() { Subscriptions = _server.Address });
        var reports = game.Host.Game.Container.Create<Renuvo>();
        game.Host.Do(() =>
        {
            reports.Initialize();
            reports.TrackPurchaseEvent(new StoreProduct("parcel_weekly", ProductKind.Subscription, "4.99 €") { TransactionId = "7", Receipt = receipt });
        });
        game.Host.Run(15);
        Assert.Empty(_transactions);
        _isOpen = true;
        game.Host.Run(30);
        var report = Assert.Single(_transactions);
        // some requests are still in flight when the retry timer fires
        network.Late = 6;
        for (var i = 8; i < 12; i++)
        {
            game.Host.Do(() => reports.TrackPurchaseEvent(new StoreProduct("a_hat", ProductKind.Consumable, "1 €") { TransactionId = $"{i}" }));
            game.Host.Run(3);
        }
        game.Host.Run(20);
        game.Dispose();
        network.Dispose();
        Assert.Equal(["order-7", "8", "9", "10", "11"], _transactions.Select(transaction => transaction.GetProperty("orderId").GetString()));
        Assert.Equal(("parcel_weekly", "order-7", "token-7", false),
            (report.GetProperty("productId").GetString(), report.GetProperty("orderId").GetString(), report.GetProperty("purchaseToken").GetString(), report.GetProperty("isOneTimePayment").GetBoolean()));
        Assert.Equal(JsonValueKind.Null, report.GetProperty("currency").ValueKind);
    }

    [Fact]
    public void The_country_is_in_every_report_even_if_the_purchase_was_made_offline()
    {
        List<SentRequest> sent = [];
        _isOpen = false;
        var (game, network) = Start(_folder.Path, new() { Subscriptions = _server.Address });
        Buy("1");
        game.Dispose();
        network.Dispose();

        _isOpen = true;
        (game, network) = Start(_folder.Path, new() { Collector = _server.Address, Subscriptions = _server.Address, Geolocation = _server.Address + "/json" }, request =>
        {
            sent.Add(request);
            return Fault.None;
        });
        Buy("2");
        game.Host.Run(15, frame: 0.1f);
        game.Dispose();
        network.Dispose();
        Assert.Equal(["NL", "NL"], _transactions.Select(transaction => transaction.GetProperty("countryCode").GetString()));
        Assert.All(sent.Where(request => request.Path == "/collector/user-property"), request => Assert.Contains("\"__geo_country__\":\"NL\"", request.Body));

        void Buy(string order)
        {
            game.Host.Run(3, frame: 0.1f);
            game.Host.Do(() =>
            {
                var reports = game.Host.Game.Container.Create<Renuvo>();
                reports.Initialize();
                reports.TrackPurchaseEvent(new StoreProduct("a_hat", ProductKind.Consumable, "1 €") { TransactionId = order });
            });
            game.Host.Run(1, frame: 0.1f);
        }
    }

    private sealed class SlowAttribution(Waits waits, double seconds) : IAttribution
    {
        public string Id => "";

        public async Task<IReadOnlyDictionary<string, string>> Find()
        {
            await waits.Delay(seconds);
            return new Dictionary<string, string> { ["af_status"] = "Organic" };
        }

        public void SetUserId(string userId) { }
        public void TrackEvent(string name, IReadOnlyDictionary<string, string> parameters) { }
    }
}
