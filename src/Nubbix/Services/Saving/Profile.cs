using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Nubbix.Services.Saving;

/// <summary>The stored form of the player's profile: one JSON object with a string per package. Empty for a new player.</summary>
public sealed class Profile(Preferences preferences, DataFolder folder, AppVersion version, Log log)
{
    public const string CacheKey = "ProfileCache";
    public const string VersionKey = "AppVersion";
    public const string TimeKey = "UpdateTime";

    /// <summary>How many copies of replaced saves are kept.</summary>
    private const int MaxReplaced = 20;

    /// <summary>A checksum of the profile alone shows whether somebody has replaced it by hand. In files of earlier versions it is the only checksum.</summary>
    private const string ChecksumKey = "ProfileChecksum";

    private const string GenerationKey = "ProfileGeneration";

    /// <summary>The profile holds JSON inside strings, and the default encoder would write every quotation mark as a six-character escape.</summary>
    private static readonly JsonSerializerOptions Relaxed = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private Dictionary<string, string> _members = [];

    public string? this[string key]
    {
        get => _members.GetValueOrDefault(key);
        set => _members[key] = value ?? throw new ArgumentNullException(nameof(value));
    }

    /// <summary>The most recently stored save.</summary>
    public SavedProfile Stored => new(preferences.GetString(CacheKey));

    /// <summary>Like <see cref="Stored"/>, but returns null if there is no readable save. Use it before <see cref="Load"/>.</summary>
    public SavedProfile? TryReadStored()
    {
        try
        {
            return Stored;
        }
        catch (Exception exception) when (exception is JsonException or InvalidDataException or InvalidOperationException)
        {
            return null;
        }
    }

    /// <summary>An id for one unbroken series of saves. It changes whenever the profile is found damaged, is lost or is replaced.</summary>
    public string Generation => preferences.GetString(GenerationKey);

    /// <summary>Rates the profile in a preferences file. A profile without a checksum is whole: it was put there by hand, or by an earlier version.</summary>
    public static FileCondition Examine(Func<string, string> getString)
    {
        var (text, checksum) = (getString(CacheKey), getString(ChecksumKey));
        if (!IsObject(text))
            return FileCondition.Incomplete;
        return checksum == "" || checksum == Checksum(text) ? FileCondition.Whole : FileCondition.Damaged;
    }

    public void Load()
    {
        var (text, checksum) = (preferences.GetString(CacheKey), preferences.GetString(ChecksumKey));
        var isUnchanged = checksum == Checksum(text);
        if (!isUnchanged || preferences.Source != FileSource.Current)
            BeginGeneration();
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

        // remove malformed packages: other computers reject a save that contains one
        foreach (var (key, package) in _members.Where(member => !SavedProfile.IsWellFormed(member)).ToArray())
        {
            SetAside(key, package);
            _members.Remove(key);
        }

        // a damaged profile is loaded only if there is no better backup
        if (!isUnchanged && checksum != "")
            folder.SetAside(CacheKey, text);
        // keep a copy of a profile from a newer game version: this version may not understand all of it, and will overwrite it
        else if (AppVersion.Parse(this[VersionKey] ?? "") > version.Number)
        {
            log.Warning($"[Auth] The profile is from the newer version {this[VersionKey]}; a copy is kept");
            folder.Keep(CacheKey, text);
        }
    }

    public void Store(DateTimeOffset now)
    {
        this[VersionKey] = version.Text;
        this[TimeKey] = now.ToLocalTime().ToString("O");
        Write(JsonSerializer.Serialize(_members, Relaxed));
        preferences.Flush();
    }

    /// <summary>Writes the given entries into the profile, replacing those with the same key. For a package that is in use, the next save overwrites the entry again.</summary>
    public IReadOnlyDictionary<string, string> SetData(IReadOnlyDictionary<string, string> members)
    {
        foreach (var (key, text) in members)
            this[key] = text;
        return _members;
    }

    /// <summary>Replaces the stored profile and keeps a copy of the old one. False, and nothing is replaced, if no copy can be kept. Call it before <see cref="Load"/>.</summary>
    public bool Replace(SavedProfile save)
    {
        if (!KeepReplaced(preferences.GetString(CacheKey)))
            return false;
        Write(JsonSerializer.Serialize(save.Members, Relaxed));
        BeginGeneration();
        return true;
    }

    /// <summary>Keeps a copy of a save that the player chose to discard. If it returns false, that save must not be replaced.</summary>
    public bool KeepReplaced(string text)
    {
        if (!folder.TryKeep($"{CacheKey}-replaced", text))
            return false;
        folder.DropOldCopies($"{CacheKey}-replaced", MaxReplaced);
        return true;
    }

    /// <summary>Keeps a copy of an unreadable package before it is overwritten.</summary>
    public void SetAside(string packageKey, string text, Exception? reason = null)
    {
        folder.SetAside($"{CacheKey}-{packageKey}", text, reason);
        BeginGeneration();
    }

    private static bool IsObject(string text)
    {
        try
        {
            using var document = JsonDocument.Parse(text);
            return document.RootElement.ValueKind == JsonValueKind.Object;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    private void BeginGeneration() => preferences.SetString(GenerationKey, Guid.NewGuid().ToString());

    private void Write(string text)
    {
        preferences.SetString(CacheKey, text);
        preferences.SetString(ChecksumKey, Checksum(text));
    }

    private static string Checksum(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}
