using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Engine;

/// <summary>Numbers and texts by name that outlast the game. Changes go to the disk with Flush, when the game loses focus and when it ends.</summary>
public sealed class Preferences : IDisposable
{
    private const string FileName = "preferences.json";

    private static readonly JsonSerializerOptions Readable = new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly DataFolder _folder;
    private readonly Dictionary<string, JsonValue> _values;
    private bool _isChanged;

    public Preferences(DataFolder folder, AppEvents app)
    {
        _folder = folder;
        _values = folder.Read(FileName, text => SavedMembers.Read(text, ValueOf, (name, refused) => folder.SetAside(name, refused))) ?? [];
        app.FocusChanged += hasFocus =>
        {
            if (!hasFocus)
                Flush();
        };
    }

    public int GetInt(string name, int fallback = 0) => Get(name, fallback);
    public float GetFloat(string name, float fallback = 0) => Get(name, fallback) is var value && float.IsFinite(value) ? value : fallback;
    public string GetString(string name, string fallback = "") => Get(name, fallback);
    public void SetInt(string name, int value) => Set(name, value);
    public void SetFloat(string name, float value) => Set(name, value);
    public void SetString(string name, string value) => Set(name, value);
    public bool Has(string name) => _values.ContainsKey(name);

    public void Delete(string name) => _isChanged |= _values.Remove(name);

    public void Flush()
    {
        // what failed before may go well now
        if (!_isChanged && _folder.IsWritable)
            return;
        _folder.Write(FileName, JsonSerializer.Serialize(_values, Readable));
        _isChanged = false;
    }

    public void Dispose() => Flush();

    private T Get<T>(string name, T fallback)
    {
        if (!_values.TryGetValue(name, out var value))
            return fallback;
        if (value.TryGetValue<T>(out var found))
            return found;
        // whoever finds nothing here will soon write over it
        _folder.SetAside(name, value.ToJsonString());
        Delete(name);
        return fallback;
    }

    private void Set<T>(string name, T value)
    {
        // as it will be read from the file, so that a whole float can be read as an int today and tomorrow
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
