using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json;

namespace Nubbix.Services.Saving;

/// <summary>A read-only view of a complete save, local or remote. Packages can be read without loading it into the game.</summary>
public sealed class SavedProfile
{
    /// <summary>
    /// Members that also change while nobody plays, and groups of them, which end with a slash. Whoever plays changes others, too, such as the food, the soap or the
    /// experience.
    /// </summary>
    private static readonly string[] Passive =
    [
        Profile.VersionKey, Profile.TimeKey, "LAST_APPLICATION_QUIT", "Properties", "Modifiers", "TUTORIAL", "TIMERS_DICTIONARY_KEY", "GAME_TASKS_SERVICE/", "DAILY_REWARD/",
        "IAP/", "LIMITED_OFFER_SELECTED_CHEST_ID", "lastSessionCount", "lastSessionTime",
    ];

    private readonly Dictionary<string, string> _members;

    /// <summary>Throws if the text isn't a save.</summary>
    public SavedProfile(string text)
    {
        Text = text;
        _members = SavedMembers.Read(text, member => member.GetString(), (key, _) => throw new InvalidDataException($"\"{key}\" is not a package"));
    }

    public string Text { get; }
    public IReadOnlyDictionary<string, string> Members => _members;

    /// <summary>The save's timestamp, which identifies it.</summary>
    public string Stamp => _members.GetValueOrDefault(Profile.TimeKey, "undated");

    public DateTimeOffset? Time => DateTimeOffset.TryParse(Stamp, CultureInfo.InvariantCulture, out var time) ? time : null;

    /// <summary>A hash of the player's progress, which is the same in two saves if nobody has played between them.</summary>
    public string Progress => Convert.ToHexStringLower(SHA256.HashData(JsonSerializer.SerializeToUtf8Bytes(
        _members.Where(member => !IsPassive(member.Key)).OrderBy(member => member.Key, StringComparer.Ordinal))));

    public AppVersion Version => new(_members.GetValueOrDefault(Profile.VersionKey, ""));

    /// <summary>Throws unless the save has a version, a time and packages, and every package is valid JSON.</summary>
    public void Check()
    {
        if (!_members.ContainsKey(Profile.VersionKey) || Time is null || _members.Count <= 2 || !_members.All(IsWellFormed))
            throw new InvalidDataException("This is not a whole save");
    }

    /// <summary>False for a package whose text isn't JSON.</summary>
    public static bool IsWellFormed(KeyValuePair<string, string> member)
    {
        try
        {
            if (member.Key is not (Profile.VersionKey or Profile.TimeKey))
                JsonDocument.Parse(member.Value).Dispose();
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    /// <summary>Returns a package's value, or the initial value if it is missing or unreadable.</summary>
    public T Read<T>(TypedJson json, string packageKey, T initialValue)
    {
        try
        {
            return _members.TryGetValue(packageKey, out var text) ? json.Read<SaveContainer<T>>(text).Item ?? initialValue : initialValue;
        }
        catch (Exception exception) when (exception is JsonException or InvalidDataException or InvalidOperationException or FormatException or ArgumentException)
        {
            return initialValue;
        }
    }

    private static bool IsPassive(string key) => Passive.Any(passive => key == passive || passive.EndsWith('/') && key.StartsWith(passive, StringComparison.Ordinal));
}
