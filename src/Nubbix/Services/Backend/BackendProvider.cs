using System.Text.Encodings.Web;
using System.Text.Json;
using Nubbix.Services.Network;
using Nubbix.Services.Saving;

namespace Nubbix.Services.Backend;

/// <summary>The endpoints of the save server.</summary>
public sealed record BackendApi(string BaseUrl)
{
    /// <summary>JSON options for request bodies.</summary>
    public static readonly JsonSerializerOptions Indented = new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public string RegisterUrl => BaseUrl + "/register";
    public string DataUrl => BaseUrl + "/data";
    public string PlatformDataUrl => BaseUrl + "/google/get";
    public string BindUrl => BaseUrl + "/google/bind";
}

/// <summary>The requests to the save server. Each throws if it fails; <see cref="AuthService"/> decides their order.</summary>
public sealed class BackendProvider(
    ServiceAddresses addresses, BackendState state, ISocialProvider account, Profile profile, IWeb web, AppVersion version, Lifetime life, Log log)
{
    private const int MaxTokenLength = 500;

    private readonly BackendApi _api = new(addresses.Backend);

    public bool IsAuthenticated() => state.Token != "";

    /// <summary>Gets a token for a new anonymous player.</summary>
    public async Task<string> Register()
    {
        var before = state.Token;
        var token = Check(await web.Send(_api.RegisterUrl, life)).Text.Trim();
        if (token.Length is 0 or > MaxTokenLength || !token.All(letter => letter is > ' ' and <= '~'))
            throw new IOException("The server's answer is not a token.");
        // if two registrations overlap, keep the token that arrived first, as it may be in use already
        if (state.Token == before)
            state.Token = token;
        return state.Token;
    }

    /// <summary>Returns the account's save, or null if the server says that it has none. Throws if the save is unreadable or from a newer version.</summary>
    public async Task<SavedProfile?> GetPlatformData()
    {
        var answer = await account.ProcessWithServeAuthData(body => MakeRequest(_api.PlatformDataUrl, body));
        if (answer.Status == 204)
            return null;
        // an upload replaces the account's save, so any answer that doesn't hold it is a failure
        if (answer.Status != 200)
            throw new IOException($"The server answered with status {answer.Status}.");
        try
        {
            var save = new SavedProfile(answer.Text);
            save.Check();
            return save.Version.Number <= version.Number ? save : throw new IOException($"The server's pet needs version {save.Version.Number}.");
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException or InvalidDataException)
        {
            throw new IOException("The server's pet can't be read.", exception);
        }
    }

    /// <summary>Binds this computer's access token to the player's account. An empty response means that it wasn't bound.</summary>
    public async Task<string> BindSocialPlatform()
    {
        var answer = await account.ProcessWithServeAuthData(body => MakeRequest(_api.BindUrl, body));
        state.IsBound = answer.Body.Length > 0;
        return answer.Text;
    }

    /// <summary>Uploads the most recent local save, overwriting the server's. Without a token it only logs an error.</summary>
    public async Task Save()
    {
        if (!IsAuthenticated())
        {
            log.Error("Could not save remote data without authentication");
            return;
        }
        var save = profile.Stored;
        // remember the save's timestamp first: the upload may succeed even if the response is lost
        state.Remember(save);
        if (!(await MakeRequest(_api.DataUrl, JsonSerializer.Serialize(save.Members, BackendApi.Indented))).IsJsonObject)
            throw new IOException("The server didn't confirm the save.");
        if (state.IsBound)
            state.RememberProgress(save);
    }

    private async Task<WebAnswer> MakeRequest(string url, string body)
    {
        log.Message("[Backend] request");
        log.Message($"[Backend] {url}");
        log.Message("[Backend] POST");
        var answer = await web.Send(url, life, body, authorization: state.Token, accept: "*/*");
        // the server has forgotten this token: the next sync registers and binds again
        if (answer.Status == 401)
            state.Token = "";
        return Check(answer);
    }

    private WebAnswer Check(WebAnswer answer) => answer.IsGood ? answer : throw new IOException(
        answer.Status != 0 ? $"The server answered with error {answer.Status}."
        : JsonWebRequestWrapper.IsAllowed(_api.BaseUrl) ? $"The server doesn't answer: {answer.Error}"
        : "The server's address must begin with https://",
        // for the log: the player sees only the message
        answer.Body.Length > 0 ? new IOException(answer.Text) : null);
}
