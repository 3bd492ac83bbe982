using System.Text.Json.Nodes;
using Nubbix.Services.Saving;

namespace Nubbix.Tests.App;

/// <summary>The save in a data folder.</summary>
public static class SaveFile
{
    public static string PathIn(string folder) => Path.Combine(folder, "preferences.json");

    /// <summary>Edits the profile by hand. That removes the checksum, so that the game accepts the profile as it is.</summary>
    public static void Edit(string folder, Action<JsonObject> edit)
    {
        var preferences = JsonNode.Parse(File.ReadAllText(PathIn(folder)))!;
        var profile = JsonNode.Parse((string)preferences[Profile.CacheKey]!)!.AsObject();
        edit(profile);
        preferences[Profile.CacheKey] = profile.ToJsonString();
        preferences.AsObject().Remove("ProfileChecksum");
        File.WriteAllText(PathIn(folder), preferences.ToJsonString());
    }
}
