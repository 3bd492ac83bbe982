/*
 * Answers the game's requests from a local HTTP server. A client registers for a token and sends
 * it with its save requests; its saves stay under the token until it binds an account code, and go
 * to that account from then on. Requests in the group set up by MapSaves pass a token check first,
 * while the config, status and report paths answer without one.
 */
using System.Collections.Concurrent;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Nubbix.Tests.Services;

/// <summary>Stand-in for the server of docs/server.md. It keeps saves in memory, discards all reports and serves an empty remote config.</summary>
internal sealed class StandInServer : IDisposable
{
    /// <summary>Maps each token to its account code, or to null while the token is unbound.</summary>
    private readonly ConcurrentDictionary<string, string?> _accounts = [];
    /// <summary>
    /// Saves by token, for tokens without an account. Binding moves the entry to Saves.
    /// </summary>
    private readonly ConcurrentDictionary<string, string> _unboundSaves = [];
    private readonly LoopbackServer _server;

    public StandInServer(int port = 0, Action<string>? log = null) => _server = new LoopbackServer(app =>
    {
        // Added first so that it wraps the endpoints. It logs after the call, when the status code
        // is known.
        app.Use(async (call, next) =>
        {
            await next(call);
            log?.Invoke($"{call.Request.Method} {call.Request.Path} {call.Response.StatusCode}");
        });
        MapSaves(app);
        app.MapGet("/api/v1.0/config", () => """{"remote_config": {"parameters": [], "conditions": []}, "experiments": []}""");
        app.MapGet("/json", () => "{}");
        app.MapGet("/status", Results.NoContent);
        // The game's reports get an empty 204 and are not stored.
        foreach (var path in new[] { "/collector/event", "/collector/user-property", "/api/v1.0/experiment-variant", "/api/v2/transaction/", "/api/v2/transactions-restore/" })
            app.MapPost(path, Results.NoContent);
    }, port);

    public string Address => _server.Address;

    /// <summary>Saves by account code.</summary>
    public ConcurrentDictionary<string, string> Saves { get; } = [];

    /// <summary>
    /// Clients with an old token get 401 from then on and have to register again. Saves stay, so
    /// binding and fetching by account code still work with a new token.
    /// </summary>
    public void ForgetTokens() => _accounts.Clear();
    public void WaitForStop() => _server.WaitForStop();
    public void Dispose() => _server.Dispose();

    private static string TokenOf(HttpRequest request) => request.Headers.Authorization.ToString();

    private void MapSaves(WebApplication app)
    {
        app.MapGet("/register", () =>
        {
            var token = $"token-{Guid.NewGuid():N}";
            _accounts[token] = null;
            return token;
        });
        // The filter covers the endpoints mapped on this group. /register stays outside it,
        // because a new client has no token yet.
        var registered = app.MapGroup("").AddEndpointFilter(async (call, next) => _accounts.ContainsKey(TokenOf(call.HttpContext.Request)) ? await next(call) : Results.Unauthorized());
        registered.MapPost("/data", async (HttpRequest request) =>
        {
            var save = await new StreamReader(request.Body).ReadToEndAsync();
            // Null here means the token is registered but not bound, so the save is set aside
            // under the token.
            if (_accounts.GetValueOrDefault(TokenOf(request)) is { } account)
                Saves[account] = save;
            else
                _unboundSaves[TokenOf(request)] = save;
            return "{}";
        });
        // Looks up by the code in the request, whether or not the token is bound to it. 204 tells
        // the client that the account has no save.
        registered.MapPost("/google/get", (Identity identity) => Saves.TryGetValue(identity.Code, out var save) ? Results.Text(save) : Results.NoContent());
        registered.MapPost("/google/bind", (HttpRequest request, Identity identity) =>
        {
            _accounts[TokenOf(request)] = identity.Code;
            // The token's own save moves over and replaces what the account held. For example, a
            // client that uploads S and then binds "anna" leaves S in Saves["anna"]; without an
            // earlier upload the account's save stays as it was.
            if (_unboundSaves.TryRemove(TokenOf(request), out var save))
                Saves[identity.Code] = save;
            return "bound";
        });
    }

    private sealed record Identity(string Code);
}
