using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Nubbix.Services.Network;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.RemoteConfig.Experiments;

namespace Nubbix.Tests.Services;

public sealed class ExperimentsTests : IDisposable
{
    private const string Key = "snakeStageScoreCount";
    private const string Answer = """
        {"remote_config": {
            "parameters": [{"id": 2, "key": "snakeStageScoreCount", "value": 7, "description": "", "conditions": []}],
            "conditions": []},
          "experiments": [{"id": 12, "name": "Short stages", "description": "", "status": "running", "new_users_only": false, "percentage": 100,
            "segments": [], "performed_events": [], "variants": [
              {"id": 31, "name": "short", "percentage": 50, "parameters": [{"key": "snakeStageScoreCount", "value": 2, "use_default_value": false}]},
              {"id": 32, "name": "as ever", "percentage": null, "parameters": [{"key": "snakeStageScoreCount", "value": 0, "use_default_value": true}]}]}]}
        """;

    private readonly TemporaryFolder _folder = new();
    private readonly List<string> _reports = [];
    private readonly LoopbackServer _server;
    private Func<IResult> _config = () => Results.Text(Answer);
    private bool _canJoin = true;
    private DateTimeOffset _now = new(2026, 5, 1, 8, 0, 0, default);

    public ExperimentsTests() => _server = new LoopbackServer(app =>
    {
        app.MapGet("/config", () => _config());
        app.MapPost("/experiment-variant", async (HttpRequest request) =>
        {
            _reports.Add(await new StreamReader(request.Body).ReadToEndAsync());
            return _canJoin ? Results.Ok() : Results.StatusCode(503);
        });
    });

    public void Dispose()
    {
        _server.Dispose();
        _folder.Dispose();
    }

    /// <summary>Starts the game two hours after the last start, so that the config is fetched again. Returns the tested parameter's value.</summary>
    private long Start(int seed = 1, double late = 0, double plays = 1, string path = "", bool restarts = false)
    {
        _now += TimeSpan.FromHours(2);
        using var network = new TestNetwork { Late = late };
        using var game = new ServicesGame(_folder.Path, seed: seed, start: _now, install: container =>
        {
            container.Value<HttpMessageHandler>(network);
            container.Value(new ServiceAddresses { Experiments = _server.Address + path });
        });
        network.Serve(game.Host);
        game.Measure();
        if (restarts)
        {
            game.Host.Run(1);
            game.Host.Do(() => game.Get<AppEvents>().RequestRestart(_ => { }));
            game.Host.Run(1);
            game.Measure();
        }
        var config = game.Get<IRemoteConfigService>();
        var isReady = config.InitializationAwaiter;
        Assert.True(game.Host.RunUntil(() => isReady.IsCompleted, mostSeconds: 2.2), "the config request blocks the start");
        game.Host.Run(plays);
        return config.GetValue(Key).LongValue;
    }

    [Theory]
    [InlineData("30.0", 30)]
    [InlineData("2.5", 2)]
    [InlineData("3.5", 4)]
    [InlineData("1e2", 100)]
    public void A_number_from_the_server_is_rounded_for_an_integer_key(string json, long expected)
    {
        _config = () => Results.Text($$"""
            {"remote_config": {"parameters": [{"id": 2, "key": "{{Key}}", "value": {{json}}, "description": "", "conditions": []}], "conditions": []}, "experiments": []}
            """);
        Assert.Equal(expected, Start());
    }

    [Theory]
    [InlineData("1", true)]
    [InlineData("0", false)]
    [InlineData("\"1\"", false)]
    public void A_number_other_than_zero_is_true_unless_it_is_quoted(string json, bool expected) =>
        Assert.Equal(expected, ParameterVariant.Of(JsonNode.Parse(json)).BoolValue);

    [Fact]
    public void An_experiment_assignment_persists_whatever_the_server_answers_later()
    {
        var value = Start();
        Assert.Contains(value, new long[] { 2, 7 });
        Assert.Contains(value == 2 ? "\"variant_id\":31" : "\"variant_id\":32", Assert.Single(_reports));

        Func<IResult>[] later = [() => Results.Text(Answer), () => Results.StatusCode(500), () => Results.Text("<html>"), () => Results.Text(Answer.Replace("[{", "[null, {")), () => Results.Text("{}"), () => Results.Text(""), () => Results.Text(Answer)];
        for (var i = 0; i < 20; i++)
        {
            _config = later[i % later.Length];
            Assert.Equal(value, Start(seed: i + 2));
        }
        Assert.Equal(value, Start(late: double.PositiveInfinity));
        Assert.Single(_reports);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(double.PositiveInfinity)]
    public void A_first_start_uses_the_defaults_if_the_server_is_late(double late) => Assert.DoesNotContain(Start(late: late), new long[] { 2, 7 });

    [Fact]
    public void The_configuration_of_one_server_does_not_apply_at_another()
    {
        Assert.Contains(Start(), new long[] { 2, 7 });
        Assert.DoesNotContain(Start(path: "/another"), new long[] { 2, 7 });
    }

    [Theory]
    [InlineData("\"running\"", "\"Running\"")]
    [InlineData("\"percentage\": null, ", "")]
    [InlineData("\"name\": \"short\", ", "")]
    [InlineData("\"new_users_only\": false", "\"new_users_only\": 0")]
    public void A_configuration_with_one_invalid_member_is_rejected_as_a_whole(string valid, string invalid)
    {
        _config = () => Results.Text(Answer.Replace(valid, invalid));
        Assert.DoesNotContain(Start(), new long[] { 2, 7 });
    }

    [Fact]
    public void Only_a_new_player_joins_an_experiment_for_new_players()
    {
        _config = () => Results.Text(Answer.Replace("\"new_users_only\": false", "\"new_users_only\": true").Replace("\"percentage\": 50", "\"percentage\": 100"));
        _canJoin = false;
        Assert.Equal(2, Start(restarts: true));
        Assert.Equal(7, Start());
    }

    [Fact]
    public void A_late_configuration_counts_from_the_next_start()
    {
        Start(late: 5, plays: 5);
        Assert.Contains(Start(late: double.PositiveInfinity), new long[] { 2, 7 });
    }

    [Theory]
    [InlineData("string", "language", "=", """["EN", "de"]""", true)]
    [InlineData("string", "language", "contains", """["x", "e"]""", true)]
    [InlineData("string", "language", "not_contains", """["x", "e"]""", false)]
    [InlineData("string", "language", "<", """["x"]""", false)]
    [InlineData("version", "version", ">=", """["1.10"]""", true)]
    [InlineData("version", "version", "<", """["1.9.9"]""", false)]
    [InlineData("version", "version", "<", """["99999999999"]""", true)]
    [InlineData("version", "version", "=", """["v1.10.0-beta", "2"]""", true)]
    [InlineData("numeric", "level", ">", "[4]", true)]
    [InlineData("numeric", "level", ">", """["4.5"]""", true)]
    [InlineData("numeric", "level", ">", """["4,5"]""", false)]
    [InlineData("numeric", "level", "=", """[1, "5", null]""", true)]
    [InlineData("numeric", "language", ">", "[4]", false)]
    [InlineData("numeric", "level", "!=", """["many"]""", false)]
    [InlineData("numeric", "level", ">", "[]", false)]
    [InlineData("numeric", "level", ">", "null", false)]
    [InlineData("colour", "level", "=", "[5]", false)]
    [InlineData("string", "city", "set", "null", true)]
    [InlineData("string", "city", "=", """["Graz"]""", false)]
    [InlineData("string", "nothing", "not_set", "null", true)]
    [InlineData("string", "nothing", "!=", """["x"]""", false)]
    [InlineData("string", "language", "!=", "[null]", false)]
    public void A_segment_matches_by_user_property(string type, string option, string condition, string values, bool fits)
    {
        var player = new Player(new Dictionary<string, string?> { ["language"] = "en", ["version"] = "1.10.0", ["level"] = "5", ["city"] = null }, new Dictionary<string, int>());
        Assert.Equal(fits, new SegmentChecker(1, type, option, condition, JsonSerializer.Deserialize<List<JsonNode?>>(values)).IsFit(player));
    }

    [Theory]
    [InlineData("started", ">=", 1, true)]
    [InlineData("started", "=", 3, true)]
    [InlineData("started", "not_set", 0, false)]
    [InlineData("never", "not_set", 0, true)]
    [InlineData("never", "<", 5, false)]
    [InlineData("started", "contains", 3, false)]
    public void An_event_condition_matches_by_count(string name, string condition, int count, bool fits) =>
        Assert.Equal(fits, new PerformedEventChecker(1, name, count, condition).IsFit(new Player(new Dictionary<string, string?>(), new Dictionary<string, int> { ["started"] = 3 })));

    [Fact]
    public void Conditions_override_defaults_and_experiments_override_both_but_never_share_a_key()
    {
        var configuration = Configuration.Read("""
            {"remote_config": {
                "parameters": [{"id": 1, "key": "a", "value": 1, "description": "", "conditions": [{"condition_id": 5, "value": 2}, {"condition_id": 6, "value": 3}]},
                               {"id": 2, "key": "b", "value": 1, "description": "", "conditions": [{"condition_id": 5, "value": 2}]}],
                "conditions": [{"id": 5, "name": "", "priority": 5, "unknown": [null], "segments": [], "performed_events": []}, {"id": 6, "name": "", "priority": 10, "segments": [], "performed_events": []}]},
              "experiments": [
                {"id": 1, "name": "", "description": "", "status": "running", "new_users_only": false, "percentage": 100, "segments": [], "performed_events": [],
                  "variants": [{"id": 7, "name": "", "percentage": null, "parameters": [{"key": "b", "value": 9, "use_default_value": false}]}]},
                {"id": 2, "name": "", "description": "", "status": "running", "new_users_only": false, "percentage": 100, "segments": [], "performed_events": [],
                  "variants": [{"id": 8, "name": "", "percentage": null, "parameters": [{"key": "b", "value": 8, "use_default_value": false}]}]},
                {"id": 3, "name": "", "description": "", "status": "running", "new_users_only": false, "percentage": 0, "segments": [], "performed_events": [],
                  "variants": [{"id": 9, "name": "", "percentage": null, "parameters": [{"key": "a", "value": 8, "use_default_value": false}]}]}]}
            """);
        var assignments = new Assignments();
        var resolver = new ExperimentsResolver(configuration, new Player(new Dictionary<string, string?>(), new Dictionary<string, int>()), assignments, new Random(1));

        Assert.Equal(["a=3", "b=9"], resolver.Resolve().Select(value => $"{value.Key}={value.Value}"));
        Assert.Equal([1], resolver.Joined.Keys);
        Assert.Equal([3], assignments.Skipped);
    }

    private sealed class Assignments : IAssignments
    {
        public HashSet<int> Skipped { get; } = [];
        public bool IsFirstLaunch => false;
        public int GetSavedVariantId(int experimentId) => 0;
        public bool IsExperimentSkipped(int experimentId) => Skipped.Contains(experimentId);
        public void SetSkippedExperiment(int experimentId) => Skipped.Add(experimentId);
    }
}
