using System.Net;
using Nubbix.Services.Network;

namespace Nubbix.Tests.Services;

public sealed record SentRequest(string Address, IReadOnlyDictionary<string, string> Headers, string Body)
{
    public string Path => new Uri(Address).AbsolutePath;
}

public enum Fault
{
    None, Refused, ErrorPage, AnswerLost,

    /// <summary>Status 200 without a body.</summary>
    NoBody,

    /// <summary>Status 200 and "{}".</summary>
    EmptyObject,

    /// <summary>Status 202 and a page.</summary>
    Accepted,

    /// <summary>The real answer with status 203, as from a proxy that may have changed it.</summary>
    Proxied,
}

/// <summary>Sends real HTTP requests for a game on a simulated clock; they take no game time unless delayed. Non-local requests go to a dead proxy.</summary>
internal sealed class TestNetwork() : DelegatingHandler(WebInstaller.Network(new WebProxy("http://127.0.0.1:1")))
{
    private HeadlessHost _host = null!;
    private int _held;

    /// <summary>Response delay in game seconds; infinity for a server that never answers.</summary>
    public double Late { get; set; }

    /// <summary>Called for every request; returns the fault to inject.</summary>
    public Func<SentRequest, Fault>? OnRequest { get; set; }

    public bool WasAsked { get; private set; }

    public void Serve(HeadlessHost host)
    {
        _host = host;
        // resolved on every call, because a restart replaces the game
        host.IsExpecting = () => host.Game.Container.Resolve<JsonWebRequestWrapper>().Awaited > _held;
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end)
    {
        WasAsked = true;
        var fault = OnRequest?.Invoke(await Describe(request));
        if (Late > 0)
            await Hold(end);
        (HttpStatusCode Status, string Body)? odd = fault switch
        {
            Fault.Refused => (HttpStatusCode.ServiceUnavailable, "Out of disk space"),
            Fault.ErrorPage => (HttpStatusCode.OK, "<html>Down for maintenance</html>"),
            Fault.NoBody => (HttpStatusCode.OK, ""),
            Fault.EmptyObject => (HttpStatusCode.OK, "{}"),
            Fault.Accepted => (HttpStatusCode.Accepted, "<html>Please wait</html>"),
            _ => null,
        };
        if (odd is { } answered)
            return new HttpResponseMessage(answered.Status) { Content = new StringContent(answered.Body) };
        var answer = await base.SendAsync(request, end).ConfigureAwait(false);
        if (fault == Fault.Proxied)
            answer.StatusCode = HttpStatusCode.NonAuthoritativeInformation;
        return fault == Fault.AnswerLost ? throw new HttpRequestException("The connection broke") : answer;
    }

    private static async Task<SentRequest> Describe(HttpRequestMessage request) => new(
        $"{request.RequestUri}",
        request.Headers.NonValidated.Concat(request.Content?.Headers.NonValidated ?? default).ToDictionary(header => header.Key, header => $"{header.Value}"),
        request.Content is null ? "" : await request.Content.ReadAsStringAsync());

    private async Task Hold(CancellationToken end)
    {
        _held++;
        try
        {
            await _host.Game.Container.Resolve<Waits>().Delay(Late).WaitAsync(end);
        }
        finally
        {
            _held--;
        }
    }
}
