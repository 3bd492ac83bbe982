using System.Text.Json.Nodes;
using Nubbix.Services.Saving;

namespace Nubbix.Tests.App;

/// <summary>The save in a data folder.</summary>
public static class SaveFile
{
    /// <summary>Edits the profile by hand. That removes the checksums, so that the game accepts the profile as it is.</summary>
    public static void Edit(string folder, Action<JsonObject> edit)
    {
        var file = Path.Combine(folder, "preferences.json");
        var preferences = JsonNode.Parse(File.ReadAllText(file))!;
        var profile = JsonNode.Parse((string)preferences[Profile.CacheKey]!)!.AsObject();
        edit(profile);
        preferences[Profile.CacheKey] = profile.ToJsonString();
        preferences.AsObject().Remove("ProfileChecksum");
        preferences.AsObject().Remove("Checksum");
        File.WriteAllText(file, preferences.ToJsonString());
    }
}
