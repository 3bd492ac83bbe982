using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Nubbix.Services.Network;

namespace Nubbix.Tests.Services;

public sealed class WebTests : IDisposable
{
    private readonly LoopbackServer _server = new(app =>
    {
        app.MapPost("/echo", async (HttpRequest request) => Results.Text(await new StreamReader(request.Body).ReadToEndAsync()));
        app.MapGet("/elsewhere", () => Results.Redirect("http://example.org/"));
        app.MapGet("/huge", (HttpContext context) => Flood(context));
    });

    private readonly TestNetwork _network = new();
    private readonly HeadlessHost _host;

    public WebTests()
    {
        _host = new HeadlessHost(new TestScene(_ => { }), install: container =>
        {
            container.Value<HttpMessageHandler>(_network);
            WebInstaller.Install(container);
        });
        _network.Serve(_host);
    }

    public void Dispose()
    {
        _host.Dispose();
        _server.Dispose();
        _network.Dispose();
    }

    private IWeb Web => _host.Game.Container.Resolve<IWeb>();

    private Task<WebAnswer> Send(string path, string? json = null, double seconds = 10, Lifetime? owner = null)
    {
        Task<WebAnswer> answer = null!;
        _host.Do(() => answer = Web.Send(path.StartsWith('/') ? _server.Address + path : path, owner ?? _host.Game.Container.Lifetime, json, seconds));
        return answer;
    }

    /// <summary>Steps one frame and returns the response, which must have arrived by then.</summary>
    private WebAnswer Now(Task<WebAnswer> answer)
    {
        _host.Step();
        Assert.True(answer.IsCompletedSuccessfully);
        return answer.Result;
    }

    [Fact]
    public void A_response_takes_no_game_time()
    {
        var answer = Send("/echo", "{\"cakes\": 3}");
        Assert.Equal("{\"cakes\": 3}", Encoding.UTF8.GetString(Now(answer).Body));
    }

    [Fact]
    public void A_request_times_out_after_its_own_limit()
    {
        _network.Late = 3;
        var (patient, hasty) = (Send("/echo", "1", seconds: 4), Send("/echo", "2", seconds: 2));
        _host.Run(1.9);
        Assert.False(hasty.IsCompleted);
        _host.Run(0.2);
        Assert.Contains("2 seconds", Now(hasty).Failure);
        _host.Run(1);
        Assert.True(Now(patient).IsGood);
    }

    [Fact]
    public void A_refused_connection_returns_its_reason() => Assert.Contains("refused", Now(Send("http://127.0.0.1:1/")).Failure);

    [Fact]
    public void A_request_is_cancelled_when_its_owner_ends()
    {
        _network.Late = double.PositiveInfinity;
        using var screen = new Lifetime();
        var answer = Send("/echo", "1", owner: screen);
        _host.Do(screen.End);
        _host.Step();
        Assert.True(answer.IsCanceled);
        Assert.DoesNotContain(_host.Log, entry => entry.Level != LogLevel.Message);
    }

    [Theory]
    [InlineData("")]
    [InlineData("http://example.org/")]
    [InlineData("file:///etc/passwd")]
    [InlineData("https://example.org/", true)]
    public void Remote_hosts_are_contacted_only_over_https(string address, bool isAsked = false)
    {
        _network.OnRequest = _ => Fault.Refused;
        Now(Send(address));
        Assert.Equal(isAsked, _network.WasAsked);
    }

    [Fact]
    public void An_oversized_response_is_dropped() => Assert.Equal(0, Now(Send("/huge")).Status);

    [Fact]
    public void Redirects_are_not_followed() => Assert.Equal(302, Now(Send("/elsewhere")).Status);

    private static async Task Flood(HttpContext context)
    {
        var part = new byte[100_000];
        for (var i = 0; i < 20 && !context.RequestAborted.IsCancellationRequested; i++)
            await context.Response.Body.WriteAsync(part, context.RequestAborted);
    }

    /// <summary>As in the real game, frames continue while the request is pending, and the response arrives on the game thread.</summary>
    [Fact]
    public void A_pending_request_does_not_block_frames()
    {
        var (answer, thread) = (new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously), 0);
        using var server = new LoopbackServer(app => app.MapGet("/", () => answer.Task));
        using var host = new HeadlessHost(new TestScene(_ => { }), install: WebInstaller.Install);
        var container = host.Game.Container;
        host.Do(() => container.Resolve<Waits>().Forget(async () =>
        {
            Assert.True((await container.Resolve<IWeb>().Send(server.Address, container.Lifetime)).IsGood);
            thread = Environment.CurrentManagedThreadId;
        }));
        host.Run(5);
        Assert.Equal(0, thread);
        answer.SetResult();
        host.IsExpecting = () => container.Resolve<JsonWebRequestWrapper>().Awaited > 0;
        host.Step();
        Assert.Equal(Environment.CurrentManagedThreadId, thread);
    }
}
