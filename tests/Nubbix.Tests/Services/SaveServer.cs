/*
 * Runs a local HTTP server that registers players, stores their saves and links them to accounts.
 * _owners maps a token to the key its saves go under: the token itself at first, the account after
 * binding. Uploads look up that key, while reading and binding go through Answer, which checks the
 * token and uses up the proof.
 */
using System.Collections.Concurrent;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Nubbix.Tests.Services;

/// <summary>Keeps one save for each player, and finds it by his account. It takes each proof of an account once.</summary>
internal sealed class SaveServer : IDisposable
{
    // a game may ask for several things at once
    private readonly ConcurrentDictionary<string, string> _owners = [];
    private readonly ConcurrentDictionary<string, bool> _codes = [];
    private readonly LoopbackServer _server;

    public SaveServer() => _server = new LoopbackServer(app =>
    {
        app.MapGet("/register", () =>
        {
            var token = $"player-{_owners.Count + 1}";
            _owners[token] = token;
            return token;
        });
        app.MapPost("/data", async (HttpRequest request) =>
        {
            // An unknown token gets 401, as it does after ForgetPlayers.
            if (!_owners.TryGetValue(request.Headers.Authorization.ToString(), out var owner))
                return Results.StatusCode(401);
            Saves[owner] = await new StreamReader(request.Body).ReadToEndAsync();
            return Results.Text("{}");
        });
        app.MapPost("/google/get", (HttpRequest request, Proof proof) => Answer(request, proof, account => Saves.GetValueOrDefault(account) is { } save ? Results.Text(save) : Results.NoContent()));
        app.MapPost("/google/bind", (HttpRequest request, Proof proof) => Answer(request, proof, account =>
        {
            // Redirects later uploads to the account. A save already stored under the token stays
            // where it is.
            _owners[request.Headers.Authorization.ToString()] = account;
            return Results.Text("bound");
        }));
    });

    public string Address => _server.Address;

    /// <summary>By account, or by token for whoever has none.</summary>
    public ConcurrentDictionary<string, string> Saves { get; } = [];

    /// <summary>
    /// Saves and used proofs survive, so a player who registers again can still fetch his account's
    /// save with a new proof.
    /// </summary>
    public void ForgetPlayers() => _owners.Clear();
    public void Dispose() => _server.Dispose();

    /// <summary>
    /// The token is checked first, so a request with an unknown one does not use up its proof. The
    /// account is the part before the first dot: "anna.1" and "anna.2" both mean "anna", and each
    /// works once.
    /// </summary>
    private IResult Answer(HttpRequest request, Proof proof, Func<string, IResult> answer) =>
        _owners.ContainsKey(request.Headers.Authorization.ToString()) && _codes.TryAdd(proof.Code, true) ? answer(proof.Code.Split('.')[0]) : Results.StatusCode(401);

    private sealed record Proof(string Code);
}
