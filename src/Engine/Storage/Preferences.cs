using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Engine;

/// Numbers and texts by name that outlast the game. Changes reach the disk with Flush, when the game loses focus and when it ends.
public sealed class Preferences : IDisposable
{
    private const string FileName = "preferences.json";

    private static readonly JsonSerializerOptions Readable = new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly DataFolder _folder;
    private readonly AppEvents _app;
    private readonly JsonObject _values;
    private bool _isChanged;

    public Preferences(DataFolder folder, AppEvents app)
    {
        (_folder, _app) = (folder, app);
        _values = folder.Read(FileName, text => JsonNode.Parse(text)!.AsObject()) ?? [];
        _app.FocusChanged += FlushOnLeaving;
    }

    public int GetInt(string name, int fallback = 0) => Get(name, fallback);
    public float GetFloat(string name, float fallback = 0) => Get(name, fallback);
    public string GetString(string name, string fallback = "") => Get(name, fallback);
    public void SetInt(string name, int value) => Set(name, value);
    public void SetFloat(string name, float value) => Set(name, value);
    public void SetString(string name, string value) => Set(name, value);
    public bool Has(string name) => _values.ContainsKey(name);

    public void Delete(string name) => _isChanged |= _values.Remove(name);

    public void Flush()
    {
        if (!_isChanged)
            return;
        _folder.Write(FileName, _values.ToJsonString(Readable));
        _isChanged = !_folder.IsWritable;
    }

    public void Dispose()
    {
        _app.FocusChanged -= FlushOnLeaving;
        Flush();
    }

    private T Get<T>(string name, T fallback) => _values[name] is JsonValue value && value.TryGetValue<T>(out var found) ? found : fallback;

    private void Set(string name, JsonNode value)
    {
        _values[name] = value;
        _isChanged = true;
    }

    private void FlushOnLeaving(bool hasFocus)
    {
        if (!hasFocus)
            Flush();
    }
}
