using System.Text.Json;
using Nubbix.Services.Saving;

namespace Nubbix.Migrations;

/// <summary>Direct access to the profile's JSON in the preferences, before the profile is loaded.</summary>
public sealed class StoredProfile(Preferences preferences, TypedJson json)
{
    /// <summary>True if a profile was saved. An unreadable one counts too, so that the loader can back it up.</summary>
    public bool IsInUse
    {
        get
        {
            try
            {
                return Read().ContainsKey(Profile.VersionKey);
            }
            catch (Exception exception) when (exception is JsonException or InvalidOperationException)
            {
                return true;
            }
        }
    }

    public void Clear() => preferences.SetString(Profile.CacheKey, "{}");

    public void Set<T>(string packageKey, T value) => SetText(packageKey, json.Write(new SaveContainer<T>(value)));

    public void SetText(string packageKey, string text)
    {
        var members = Read();
        members[packageKey] = text;
        preferences.SetString(Profile.CacheKey, JsonSerializer.Serialize(members));
    }

    private Dictionary<string, string> Read() => preferences.GetString(Profile.CacheKey) is { Length: > 0 } text
        ? SavedMembers.Read(text, member => member.ToString(), (_, _) => { })
        : [];
}
