using System.Text.Encodings.Web;
using System.Text.Json;

namespace Nubbix.Services.Saving;

/// <summary>The player's profile as it is stored: one JSON object with a text for every package, which begins life empty.</summary>
public sealed class Profile(Preferences preferences, DataFolder folder, AppVersion version, Log log)
{
    public const string CacheKey = "ProfileCache";
    public const string VersionKey = "AppVersion";
    public const string TimeKey = "UpdateTime";

    /// <summary>It holds texts in texts, and an escaped quotation mark is six letters long otherwise.</summary>
    private static readonly JsonSerializerOptions Relaxed = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private Dictionary<string, string> _members = [];

    public string? this[string key]
    {
        get => _members.GetValueOrDefault(key);
        set => _members[key] = value ?? throw new ArgumentNullException(nameof(value));
    }

    public void Load()
    {
        var text = preferences.GetString(CacheKey);
        if (text == "")
            return;
        try
        {
            _members = SavedMembers.Read(text, member => member.GetString(), (key, refused) => SetAside(key, refused));
        }
        catch (Exception exception)
        {
            folder.SetAside(CacheKey, text, exception);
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
        preferences.SetString(CacheKey, JsonSerializer.Serialize(_members, Relaxed));
        preferences.Flush();
    }

    /// <summary>Keeps a package that can't be read before something new takes its place.</summary>
    public void SetAside(string packageKey, string text, Exception? reason = null) => folder.SetAside($"{CacheKey}-{packageKey}", text, reason);
}
