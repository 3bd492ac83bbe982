using System.Text.Json.Nodes;

namespace Nubbix.Services.Saving;

/// The player's profile as it is stored: one JSON object with a text for every package, which begins life empty.
public sealed class Profile(Preferences preferences, DataFolder folder, AppVersion version, Log log)
{
    public const string CacheKey = "ProfileCache";
    public const string VersionKey = "AppVersion";

    private const string TimeKey = "UpdateTime";

    private JsonObject _members = [];

    public string? this[string key]
    {
        get => _members[key] is JsonValue value && value.TryGetValue<string>(out var text) ? text : null;
        set => _members[key] = value;
    }

    public void Load()
    {
        var text = preferences.GetString(CacheKey);
        if (text == "")
            return;
        try
        {
            _members = JsonNode.Parse(text)!.AsObject();
        }
        catch (Exception exception)
        {
            log.Error("The profile can't be read; it is kept aside, and a new one begins", exception);
            folder.Keep(CacheKey, text);
            return;
        }

        // this version may not understand everything in it, and will write over it
        if (AppVersion.Parse(this[VersionKey] ?? "") > version.Number)
        {
            log.Warning($"The profile is from the newer version {this[VersionKey]}; a copy is kept");
            folder.Keep(CacheKey, text);
        }
    }

    public void Store(DateTimeOffset now)
    {
        this[VersionKey] = version.Text;
        this[TimeKey] = now.ToLocalTime().ToString("O");
        preferences.SetString(CacheKey, _members.ToJsonString());
        preferences.Flush();
    }

    /// Keeps a package that can't be read before something new takes its place.
    public void KeepAside(string packageKey) => folder.Keep($"{CacheKey}-{string.Concat(packageKey.Select(c => char.IsLetterOrDigit(c) ? c : '_'))}", this[packageKey] ?? "");
}
