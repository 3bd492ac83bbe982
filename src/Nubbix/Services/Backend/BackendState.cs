using Nubbix.Services.Network;
using Nubbix.Services.Saving;

namespace Nubbix.Services.Backend;

/// <summary>What this computer remembers about one save server. Each address has its own preferences, so no server gets another's token.</summary>
public sealed class BackendState(ServiceAddresses addresses, Preferences preferences, Profile profile)
{
    private const string TokenKey = "BackendAuthToken", UserKey = "PlatformUserId", BoundKey = "BackendIsBound", StampsKey = "BackendSentSaves";
    private const int MostStamps = 50;

    /// <summary>A new token isn't bound.</summary>
    public string Token
    {
        get => Get(TokenKey);
        set
        {
            IsBound = false;
            Set(TokenKey, value);
        }
    }

    /// <summary>Empty while the player is anonymous.</summary>
    public string PlatformUserId { get => Get(UserKey); set => Set(UserKey, value); }

    /// <summary>Whether the server has confirmed that the token's saves are the account's.</summary>
    public bool IsBound { get => Get(BoundKey) != ""; set => Set(BoundKey, value ? "1" : ""); }

    /// <summary>Stored after a first line with the profile's generation: they say nothing about a later one.</summary>
    private string[] Stamps => Get(StampsKey).Split('\n') is [var generation, .. var stamps] && generation == profile.Generation ? stamps : [];

    /// <summary>Whether the local pet may replace this save without a question.</summary>
    public bool IsKnown(SavedProfile save) => Stamps.Contains(save.Stamp);

    public bool IsNewest(SavedProfile save) => Stamps.LastOrDefault() == save.Stamp;

    public void Remember(SavedProfile save) =>
        Set(StampsKey, string.Join('\n', [profile.Generation, .. Stamps.Where(stamp => stamp != save.Stamp).TakeLast(MostStamps - 1), save.Stamp]));

    public void SignOut()
    {
        Token = PlatformUserId = "";
        Set(StampsKey, "");
    }

    /// <summary>Earlier builds stored a sign-in without its address, so it can't be sent anywhere. True if there was one.</summary>
    public bool DropSignInWithoutAddress()
    {
        var wasSignedIn = preferences.GetString(UserKey) != "";
        foreach (var key in new[] { TokenKey, UserKey, StampsKey })
            preferences.Delete(key);
        return wasSignedIn;
    }

    private string Get(string key) => preferences.GetString($"{key}/{addresses.Backend}");

    private void Set(string key, string value)
    {
        preferences.SetString($"{key}/{addresses.Backend}", value);
        preferences.Flush();
    }
}
