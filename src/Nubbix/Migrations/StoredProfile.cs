using System.Text.Json;
using System.Text.Json.Nodes;
using Nubbix.Services.Saving;

namespace Nubbix.Migrations;

/// The profile as it lies in the preferences, before anybody has loaded it.
public sealed class StoredProfile(Preferences preferences, TypedJson json)
{
    public bool IsInUse => Read()?.ContainsKey(Profile.VersionKey) == true;

    public void Clear() => preferences.SetString(Profile.CacheKey, "{}");

    public void Set<T>(string packageKey, T value) => SetText(packageKey, json.Write(new SaveContainer<T>(value)));

    public void SetText(string packageKey, string text)
    {
        var members = Read() ?? [];
        members[packageKey] = text;
        preferences.SetString(Profile.CacheKey, members.ToJsonString());
    }

    private JsonObject? Read()
    {
        try
        {
            return JsonNode.Parse(preferences.GetString(Profile.CacheKey, "{}")) as JsonObject;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
