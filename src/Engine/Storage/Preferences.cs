using System.Security.Cryptography;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Engine;

/// <summary>Rates a preferences file by its strings, so that a damaged file gives way to its backup. A game binds it for the content that it can't do without.</summary>
public delegate FileCondition PreferencesCheck(Func<string, string> getString);

/// <summary>A persistent key-value store for numbers and strings. Changes are saved on Flush, when the game loses focus, and when it ends.</summary>
public class Preferences : IDisposable
{
    /// <summary>The file's member with a checksum of all others. A file without it counts as whole: it was edited by hand, or an earlier version wrote it.</summary>
    private const string ChecksumKey = "Checksum";

    private static readonly JsonSerializerOptions Readable = new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly DataFolder _folder;
    private readonly string _fileName;
    private readonly Dictionary<string, JsonValue> _values;
    private readonly FileSource _source;
    private bool _isChanged;

    public Preferences(DataFolder folder, AppEvents app, PreferencesCheck? check = null) : this(folder, app, "preferences.json", check)
    {
    }

    /// <summary>Creates a store in a separate file, for values that don't belong with the player's preferences.</summary>
    protected Preferences(DataFolder folder, AppEvents app, string fileName, PreferencesCheck? check = null)
    {
        (_folder, _fileName) = (folder, fileName);
        _values = folder.Read(fileName, Parse, Examine, out _source) ?? [];
        _values.Remove(ChecksumKey);
        app.FocusChanged += hasFocus =>
        {
            if (!hasFocus)
                Flush();
        };

        Dictionary<string, JsonValue> Parse(string text) => SavedMembers.Read(text, ValueOf, (name, refused) => folder.SetAside(name, refused));

        FileCondition Examine(Dictionary<string, JsonValue> values)
        {
            var condition = check?.Invoke(name => values.GetValueOrDefault(name)?.TryGetValue<string>(out var text) == true ? text : "") ?? FileCondition.Whole;
            var isChanged = values.TryGetValue(ChecksumKey, out var checksum) && checksum.ToString() != Checksum(values);
            return isChanged && condition == FileCondition.Whole ? FileCondition.Damaged : condition;
        }
    }

    /// <summary>Where the values came from. Unopened also if the file only turned up during play, in a folder that couldn't be used at the start.</summary>
    public FileSource Source => _folder.IsUnopened(_fileName) ? FileSource.Unopened : _source;

    public int GetInt(string name, int fallback = 0) => Get(name, fallback);
    public float GetFloat(string name, float fallback = 0) => Get(name, fallback) is var value && float.IsFinite(value) ? value : fallback;
    public string GetString(string name, string fallback = "") => Get(name, fallback);
    public void SetInt(string name, int value) => Set(name, value);
    public void SetFloat(string name, float value) => Set(name, value);
    public void SetString(string name, string value) => (_values[name], _isChanged) = (JsonValue.Create(value), true);
    public bool Has(string name) => _values.ContainsKey(name);

    public void Delete(string name) => _isChanged |= _values.Remove(name);

    public void Flush()
    {
        // after a failed write, retry even if nothing has changed
        if (!_isChanged && _folder.IsWritable)
            return;
        _folder.Write(_fileName, JsonSerializer.Serialize(new Dictionary<string, JsonValue>(_values) { [ChecksumKey] = JsonValue.Create(Checksum(_values)) }, Readable));
        _isChanged = false;
    }

    public void Dispose()
    {
        Flush();
        GC.SuppressFinalize(this);
    }

    /// <summary>Backs up an unreadable value for diagnosis, then deletes it.</summary>
    protected void SetAside(string name, Exception reason)
    {
        _folder.SetAside(name, GetString(name), reason);
        Delete(name);
    }

    private static string Checksum(Dictionary<string, JsonValue> values) => Convert.ToHexStringLower(SHA256.HashData(JsonSerializer.SerializeToUtf8Bytes(
        values.Where(value => value.Key != ChecksumKey).OrderBy(value => value.Key, StringComparer.Ordinal))));

    private T Get<T>(string name, T fallback)
    {
        if (!_values.TryGetValue(name, out var value))
            return fallback;
        if (value.TryGetValue<T>(out var found))
            return found;
        // the value has the wrong type; back it up, as the caller will probably overwrite it
        _folder.SetAside(name, value.ToJsonString());
        Delete(name);
        return fallback;
    }

    private void Set<T>(string name, T value)
    {
        // store it as parsed JSON, so that conversions (such as a whole float to int) work the same before and after a restart
        _values[name] = JsonValue.Create(JsonSerializer.SerializeToElement(value))!;
        _isChanged = true;
    }

    private static JsonValue? ValueOf(JsonElement element) => element.ValueKind switch
    {
        JsonValueKind.Number => JsonValue.Create(element.Clone()),
        JsonValueKind.String => JsonValue.Create(element.GetString()),
        _ => null,
    };
}
