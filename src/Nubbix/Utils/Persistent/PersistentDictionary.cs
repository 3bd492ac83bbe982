/*
 * Stores each value as a preference named prefix/key, and the list of keys as one comma-joined
 * preference beside them, which ToDictionary uses to enumerate the entries. The constructor loads
 * that list once; Set and Delete then update it in memory and write it back when it changes.
 * Subclasses supply the default value and the typed reads and writes, which receive the already
 * prefixed name. Keys must not contain commas, as these separate them in the stored list.
 */
namespace Nubbix.Utils.Persistent;

/// <summary>A dictionary stored in the preferences instead of the profile, with one preference per key under a common prefix.</summary>
public abstract class PersistentDictionary<T>
{
    private const string PrefsStorageKey = "__dic_keys__";

    private readonly string _keysPrefix;
    private readonly List<string> _existingKeys;

    protected PersistentDictionary(Preferences preferences, string uniquePrefixKey)
    {
        (Preferences, _keysPrefix) = (preferences, uniquePrefixKey);
        // the stored list of keys starts with an empty entry, which is kept for compatibility with old saves
        _existingKeys = [.. preferences.GetString(Prefixed(PrefsStorageKey)).Split(',')];
    }

    protected Preferences Preferences { get; }

    public T Get(string key, T defaultValue) => GetPrefValue(Prefixed(key), defaultValue);

    public void Set(string key, T value)
    {
        SetPrefValue(Prefixed(key), value);
        // The value has been written in any case; the list of keys is stored again only when the
        // key is new.
        if (_existingKeys.Contains(key))
            return;
        _existingKeys.Add(key);
        StoreKeys();
    }

    /// <summary>
    /// Asks the preferences themselves, not the list of keys.
    /// </summary>
    public bool Has(string key) => Preferences.Has(Prefixed(key));

    public void Delete(string key)
    {
        Preferences.Delete(Prefixed(key));
        if (_existingKeys.Remove(key))
            StoreKeys();
    }

    /// <summary>
    /// Distinct is needed because ToDictionary throws on a duplicate key, which the loaded list
    /// could contain. A listed key without a stored value gets Default.
    /// </summary>
    public Dictionary<string, T> ToDictionary() => _existingKeys.Distinct().ToDictionary(key => key, key => Get(key, Default));

    protected abstract T Default { get; }
    protected abstract T GetPrefValue(string key, T defaultValue);
    protected abstract void SetPrefValue(string key, T value);

    private string Prefixed(string key) => $"{_keysPrefix}/{key}";

    private void StoreKeys() => Preferences.SetString(Prefixed(PrefsStorageKey), string.Join(',', _existingKeys));
}

public sealed class PersistentBoolDictionary(Preferences preferences, string uniquePrefixKey) : PersistentDictionary<bool>(preferences, uniquePrefixKey)
{
    protected override bool Default => false;
    /// <summary>
    /// Stored as an integer, 1 for true and 0 for false; any other non-zero number also reads as
    /// true.
    /// </summary>
    protected override bool GetPrefValue(string key, bool defaultValue) => Preferences.GetInt(key, defaultValue ? 1 : 0) != 0;
    protected override void SetPrefValue(string key, bool value) => Preferences.SetInt(key, value ? 1 : 0);
}

public sealed class PersistentIntDictionary(Preferences preferences, string uniquePrefixKey) : PersistentDictionary<int>(preferences, uniquePrefixKey)
{
    protected override int Default => 0;
    protected override int GetPrefValue(string key, int defaultValue) => Preferences.GetInt(key, defaultValue);
    protected override void SetPrefValue(string key, int value) => Preferences.SetInt(key, value);
}

public sealed class PersistentStringDictionary(Preferences preferences, string uniquePrefixKey) : PersistentDictionary<string>(preferences, uniquePrefixKey)
{
    protected override string Default => "";
    protected override string GetPrefValue(string key, string defaultValue) => Preferences.GetString(key, defaultValue);
    protected override void SetPrefValue(string key, string value) => Preferences.SetString(key, value);
}
