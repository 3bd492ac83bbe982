/*
 * Keeps long, float and double values as text and converts them on each read and write. The
 * generic base does this through ISpanParsable and IFormattable, so the concrete classes only fix
 * the number type.
 */
using System.Globalization;

namespace Nubbix.Utils.Persistent;

/// <summary>A persistent dictionary that stores its numbers as strings.</summary>
public abstract class PersistentSpecialTypeDictionary<T>(Preferences preferences, string uniquePrefixKey)
    : PersistentDictionary<T>(preferences, uniquePrefixKey) where T : struct, ISpanParsable<T>, IFormattable
{
    protected override T Default => default;

    /// <summary>
    /// Null or empty text gives the caller's defaultValue, but text that can't be parsed gives 0:
    /// Get(key, 5) returns 0 if "abc" is stored.
    /// </summary>
    protected override T GetPrefValue(string key, T defaultValue) =>
        Preferences.GetString(key) is { Length: > 0 } text ? ConvertFromString(text) : defaultValue;

    /// <summary>
    /// Must use the same culture as the parsing, or 1.5 could be written as "1,5" on some systems
    /// and be misread.
    /// </summary>
    protected override void SetPrefValue(string key, T value) => Preferences.SetString(key, value.ToString(null, CultureInfo.InvariantCulture));

    private static T ConvertFromString(string text) => T.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : default;
}

public sealed class PersistentLongDictionary(Preferences preferences, string uniquePrefixKey) : PersistentSpecialTypeDictionary<long>(preferences, uniquePrefixKey);

public sealed class PersistentFloatDictionary(Preferences preferences, string uniquePrefixKey) : PersistentSpecialTypeDictionary<float>(preferences, uniquePrefixKey);

public sealed class PersistentDoubleDictionary(Preferences preferences, string uniquePrefixKey) : PersistentSpecialTypeDictionary<double>(preferences, uniquePrefixKey);
