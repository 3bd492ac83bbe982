using System.Text;
using Nubbix.Services.AppState;
using Nubbix.Services.Network;
using Nubbix.Services.Saving;

namespace Nubbix.Services.Backend;

/// <summary>Where the server takes what.</summary>
public sealed record BackendApi(string BaseUrl)
{
    public string RegisterUrl => BaseUrl + "/register";
    public string DataUrl => BaseUrl + "/data";
    public string PlatformDataUrl => BaseUrl + "/google/get";
    public string BindUrl => BaseUrl + "/google/bind";
}

/// <summary>
/// Talks to the server that keeps one save for each player. What lies on this computer never waits for it. A save that somebody else may
/// have written since is never written over: IsOurs tells when that is known.
/// </summary>
public sealed class BackendProvider(
    ServiceAddresses addresses, ISocialProvider account, ISavingService saving, Preferences preferences, IWeb web, AppVersion version, SignalBus signals, Lifetime life, Waits waits, Log log)
{
    private const string TokenKey = "BackendAuthToken";
    private const string UserKey = "PlatformUserId";

    /// <summary>The saves that may lie there without anybody else having written: the last that arrived, and those sent since.</summary>
    private const string SentKey = "BackendSentSaves";
    private const int MostSent = 50;
    private const double LastSeconds = 2;

    private readonly BackendApi _api = new(addresses.Backend);
    private int _underway;

    /// <summary>Without an address there is nothing to sign in to.</summary>
    public bool IsAvailable => addresses.Backend != "";

    /// <summary>Who signed in on this computer; empty until somebody does.</summary>
    public string PlatformUserId { get => preferences.GetString(UserKey); set => preferences.SetString(UserKey, value); }

    /// <summary>Whether the server's save is one of ours, and may be replaced.</summary>
    public bool IsOurs { get; set; }

    private string Token { get => preferences.GetString(TokenKey); set => preferences.SetString(TokenKey, value); }
    private string[] Sent
    {
        get => preferences.GetString(SentKey).Split('\n');
        // the first are those that have arrived, which count for as long as no other does
        set => preferences.SetString(SentKey, string.Join('\n', value.Length > MostSent ? [.. value.Take(MostSent / 2), .. value.TakeLast(MostSent / 2)] : value));
    }

    public void Bootstrap()
    {
        if (!IsAvailable)
            return;
        signals.Subscribe<AppStateChangeSignal>(signal =>
        {
            if (!signal.HasFocus)
                waits.Forget(Save);
        });
        signals.Subscribe<AppQuitSignal>(() => web.Finish(LastSeconds));
        if (!IsAuthenticated())
            waits.Forget(BecomeKnown);
    }

    public bool IsAuthenticated() => Token != "";

    /// <summary>Makes the server know this player, who needs no account for it.</summary>
    public async Task<string> Register()
    {
        var known = Token;
        var token = TextOf(await web.Send(_api.RegisterUrl, life)).Trim();
        // an error page is none
        if (token.Length is 0 or > 500 || !token.All(letter => letter is > ' ' and <= '~'))
            throw new IOException("The server for saves registers nobody");
        // whoever has signed in meanwhile stays the one he is
        if (Token == known)
            Token = token;
        preferences.Flush();
        return Token;
    }

    /// <summary>What the server keeps for the player's account, or null. Throws if that can't be known, or if this game can't read it.</summary>
    public async Task<SavedProfile?> GetPlatformData()
    {
        var answer = await account.ProcessWithServeAuthData(body => web.Send(_api.PlatformDataUrl, life, body, authorization: Token));
        var text = TextOf(answer);
        if (answer.Status != 200 || text == "" || new SavedProfile(text) is not { IsEmpty: false } save)
            return null;
        save.Check();
        return save.Version.Number <= version.Number ? save : throw new InvalidDataException($"The server's save is from the newer version {save.Version.Text}");
    }

    /// <summary>From now on the player is found by his account.</summary>
    public async Task<string> BindSocialPlatform() =>
        TextOf(await account.ProcessWithServeAuthData(body => web.Send(_api.BindUrl, life, body, authorization: Token)));

    /// <summary>Sends what was last saved here.</summary>
    public async Task Save()
    {
        if (!IsAuthenticated())
            await BecomeKnown();
        if (!IsAuthenticated() || PlatformUserId != "" && !IsOurs)
            return;
        var text = preferences.GetString(Profile.CacheKey);
        var stamp = new SavedProfile(text).Stamp;
        Sent = [.. Sent, stamp];
        preferences.Flush();
        _underway++;
        var answer = await web.Send(_api.DataUrl, life, text, authorization: Token);
        _underway--;
        if (!answer.IsGood)
        {
            log.Warning("The server has not taken the save; it is safe on this computer");
            ForgetIfUnknown(answer);
            return;
        }
        // as long as others are on their way, any of them may be the last to arrive
        if (_underway == 0)
            Sent = [.. Sent.SkipWhile(sent => sent != stamp)];
    }

    public bool IsKnown(SavedProfile save) => Sent.Contains(save.Stamp);

    /// <summary>The pet on this computer is the player's, whatever the server has.</summary>
    public Task KeepLocal(SavedProfile? other)
    {
        IsOurs = true;
        // he has decided, also if the server can't hear it now
        if (other is not null)
            Sent = [.. Sent, other.Stamp];
        saving.Save();
        return Save();
    }

    /// <summary>Another account has another pet: nothing of this one may reach the old one's place.</summary>
    public void SignOut()
    {
        Forget();
        Sent = [];
    }

    /// <summary>For the game that is to begin with another save.</summary>
    public static void Adopt(SavedProfile save, Preferences preferences)
    {
        preferences.SetString(Profile.CacheKey, save.Text);
        preferences.SetString(SentKey, save.Stamp);
    }

    private async Task BecomeKnown()
    {
        try
        {
            await Register();
        }
        catch (IOException exception)
        {
            log.Warning($"[Auth] next time: {exception.Message}");
        }
    }

    private string TextOf(WebAnswer answer)
    {
        ForgetIfUnknown(answer);
        return answer.IsGood ? Encoding.UTF8.GetString(answer.Body) : throw new IOException($"The server for saves doesn't help ({answer.Status})");
    }

    /// <summary>A server that doesn't know the player any more never will: he has to sign in anew.</summary>
    private void ForgetIfUnknown(WebAnswer answer)
    {
        if (answer.Status == 401)
            Forget();
    }

    private void Forget()
    {
        IsOurs = false;
        PlatformUserId = Token = "";
    }
}
