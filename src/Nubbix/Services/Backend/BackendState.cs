using System.Globalization;
using Nubbix.Services.Network;
using Nubbix.Services.Saving;

namespace Nubbix.Services.Backend;

/// <summary>The locally stored sign-in and sync state for one save server. Its storage keys include the server's address, so a token is never sent to another server.</summary>
public sealed class BackendState(ServiceAddresses addresses, Preferences preferences, Profile profile)
{
    private const string TokenKey = "BackendAuthToken", UserKey = "PlatformUserId", BoundKey = "BackendIsBound", StampsKey = "BackendSentSaves", ProgressKey = "BackendProgress";
    private const int MaxStamps = 50;

    /// <summary>Setting a new token clears IsBound.</summary>
    public string Token
    {
        get => Get(TokenKey);
        set
        {
            IsBound = false;
            Set(TokenKey, value);
        }
    }

    /// <summary>The signed-in account's user id; empty while the player is anonymous.</summary>
    public string PlatformUserId { get => Get(UserKey); set => Set(UserKey, value); }

    /// <summary>Whether the server has confirmed that the access token is bound to the player's account.</summary>
    public bool IsBound { get => Get(BoundKey) != ""; set => Set(BoundKey, value ? "1" : ""); }

    /// <summary>Timestamps of the saves that this computer has uploaded or downloaded. They are ignored once Profile.Generation differs from the value stored with them.</summary>
    private string[] Stamps => Get(StampsKey).Split('\n') is [var generation, .. var stamps] && generation == profile.Generation ? stamps : [];

    /// <summary>Whether this computer has uploaded or downloaded this remote save. If so, the local save may overwrite it without asking the player.</summary>
    public bool IsKnown(SavedProfile save) => Stamps.Contains(save.Stamp);

    public bool IsNewest(SavedProfile save) => Stamps.LastOrDefault() == save.Stamp;

    public void Remember(SavedProfile save) =>
        Set(StampsKey, string.Join('\n', [profile.Generation, .. Stamps.Where(stamp => stamp != save.Stamp).TakeLast(MaxStamps - 1), save.Stamp]));

    /// <summary>Stores the progress of a save that is the account's.</summary>
    public void RememberProgress(SavedProfile save) => Set(ProgressKey, save.Progress);

    /// <summary>Makes the player choose at the next conflict, even if nobody has played here.</summary>
    public void ForgetProgress() => Set(ProgressKey, "");

    /// <summary>
    /// Whether the account's save may replace the local one without asking the player: nobody has played here since the local progress was the account's, and the
    /// account's save is newer than this computer's last upload or download.
    /// </summary>
    public bool IsOutdated(SavedProfile local, SavedProfile remote) =>
        !IsKnown(remote) && Get(ProgressKey) == local.Progress && Stamps is [.., var last] && DateTimeOffset.TryParse(last, CultureInfo.InvariantCulture, out var time) && remote.Time > time;

    public void SignOut()
    {
        Token = PlatformUserId = "";
        Set(StampsKey, "");
        ForgetProgress();
    }

    /// <summary>Deletes a sign-in that earlier builds stored without its server address, which makes it unusable. True if there was one.</summary>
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
