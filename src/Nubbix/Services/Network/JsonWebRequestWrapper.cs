using System.Diagnostics;
using System.Net;
using System.Net.Http.Headers;
using System.Text;
using System.Text.Json;

namespace Nubbix.Services.Network;

/// <summary>An HTTP response. Status 0 means that no usable response arrived.</summary>
public sealed record WebAnswer(int Status, byte[] Body)
{
    public static readonly WebAnswer None = new(0, []);

    /// <summary>Why no usable response arrived.</summary>
    public string Error { get; init; } = "no answer";

    public bool IsGood => Status is >= 200 and < 300;
    public string Text => Encoding.UTF8.GetString(Body);

    /// <summary>False for an error page, which may come with status 200.</summary>
    public bool IsJsonObject
    {
        get
        {
            try
            {
                using var document = JsonDocument.Parse(Body);
                return document.RootElement.ValueKind == JsonValueKind.Object;
            }
            catch (JsonException)
            {
                return false;
            }
        }
    }

    /// <summary>The reason why the request must be retried, or null if it was delivered.</summary>
    public string? Failure => Status == 0 ? Error : !IsGood ? $"status {Status}" : Body.Length > 0 && !IsJsonObject ? "the answer is not a JSON object" : null;
}

public interface IWeb
{
    /// <summary>
    /// POSTs the JSON, or sends a GET if there is none. Network errors are neither thrown nor logged: they return status 0 and the reason. The call is cancelled when
    /// the owner ends. An empty address sends nothing. With <paramref name="accept"/> the request has that "Accept" header and JSON as its "Content-Type", even
    /// without a body.
    /// </summary>
    Task<WebAnswer> Send(string address, Lifetime owner, string? json = null, double seconds = 10, int mostBytes = 1_000_000, string authorization = "", string accept = "");

    /// <summary>Call on exit: blocks until all requests have finished, including follow-up requests, or the time is up.</summary>
    void Finish(double mostSeconds);
}

/// <summary>HTTP client that allows https, and plain http only to localhost. Timeouts count real time, including system sleep.</summary>
public sealed class JsonWebRequestWrapper(HttpMessageHandler network, Scheduler scheduler, Waits waits, Clock clock) : IWeb, IDisposable
{
    public const string Json = "application/json";

    private readonly HttpClient _client = new(network, disposeHandler: false) { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>Number of requests in flight.</summary>
    public int Awaited { get; private set; }

    public static bool IsAllowed(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback);

    public async Task<WebAnswer> Send(string address, Lifetime owner, string? json = null, double seconds = 10, int mostBytes = 1_000_000, string authorization = "", string accept = "")
    {
        if (address == "")
            return WebAnswer.None;
        if (!IsAllowed(address))
            return WebAnswer.None with { Error = $"only https is allowed to other computers, not {address}" };

        var uri = new Uri(address);
        using var exchange = new Lifetime(owner);
        var end = clock.SinceStart + TimeSpan.FromSeconds(seconds);
        waits.Forget(CancelOnTimeout());
        Awaited++;
        // run the whole exchange off the main loop, where each await would cost a frame
        var answer = Exchange(uri, json, mostBytes, authorization, accept, exchange.Token);
        try
        {
            return await waits.For(exchange).Await(answer);
        }
        catch (Exception exception)
        {
            owner.Token.ThrowIfCancellationRequested();
            return WebAnswer.None with { Error = exception is OperationCanceledException ? $"nothing for {seconds} seconds" : exception.Message };
        }
        finally
        {
            Awaited--;
        }

        async Task CancelOnTimeout()
        {
            await waits.For(exchange).Until(() => clock.SinceStart >= end);
            exchange.End();
        }
    }

    public void Finish(double mostSeconds)
    {
        var start = Stopwatch.GetTimestamp();
        while (Awaited > 0 && Stopwatch.GetElapsedTime(start).TotalSeconds < mostSeconds)
        {
            Thread.Sleep(1);
            // the main loop has stopped, so run the continuations here
            scheduler.RunPosted();
        }
    }

    public void Dispose() => _client.Dispose();

    private async Task<WebAnswer> Exchange(Uri uri, string? json, int mostBytes, string authorization, string accept, CancellationToken end)
    {
        using var request = new HttpRequestMessage(json is null ? HttpMethod.Get : HttpMethod.Post, uri);
        if (json is not null || accept != "")
            request.Content = new StringContent(json ?? "", new MediaTypeHeaderValue(Json));
        if (accept != "")
            request.Headers.Add("Accept", accept);
        if (authorization != "")
            request.Headers.TryAddWithoutValidation("Authorization", authorization);
        using var response = await _client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, end).ConfigureAwait(false);
        await using var stream = await response.Content.ReadAsStreamAsync(end).ConfigureAwait(false);
        using var body = new MemoryStream();
        var part = new byte[16 * 1024];
        while (await stream.ReadAsync(part, end).ConfigureAwait(false) is > 0 and var read)
        {
            if (body.Length + read > mostBytes)
                throw new InvalidDataException($"it sends more than {mostBytes} bytes");
            body.Write(part, 0, read);
        }
        return new WebAnswer((int)response.StatusCode, body.ToArray());
    }
}

public static class WebInstaller
{
    public static void Install(Container container)
    {
        if (container.TryResolve<HttpMessageHandler>() is null)
            container.Value(Network(HttpClient.DefaultProxy));
        container.Lazy<JsonWebRequestWrapper>();
        container.Lazy<RemoteImageLoader>();
    }

    /// <summary>Creates the HTTP handler: no redirects, no cookies, and no proxy for localhost.</summary>
    public static HttpMessageHandler Network(IWebProxy proxy) => new SocketsHttpHandler
    {
        AllowAutoRedirect = false,
        UseCookies = false,
        Proxy = new ProxyToOthers(proxy),
        // an HTTP/1.0 server closes each connection without notice, so a request that reuses a closing connection would fail
        PooledConnectionLifetime = TimeSpan.Zero,
    };

    private sealed class ProxyToOthers(IWebProxy proxy) : IWebProxy
    {
        public ICredentials? Credentials { get => proxy.Credentials; set => proxy.Credentials = value; }
        public Uri? GetProxy(Uri destination) => proxy.GetProxy(destination);
        public bool IsBypassed(Uri host) => host.IsLoopback || proxy.IsBypassed(host);
    }
}
