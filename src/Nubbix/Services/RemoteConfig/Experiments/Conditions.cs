using System.Globalization;
using System.Text.Json.Nodes;
using Nubbix.Services.Saving;

namespace Nubbix.Services.RemoteConfig.Experiments;

/// <summary>
/// Defines which players a condition or experiment applies to: those who pass all checks in Segments and PerformedEvents. Without checks, it applies to every
/// player.
/// </summary>
public interface IAudience
{
    IReadOnlyList<SegmentChecker> Segments { get; }
    IReadOnlyList<PerformedEventChecker> PerformedEvents { get; }

    bool IsFit(Player player) => Segments.All(segment => segment.IsFit(player)) && PerformedEvents.All(performed => performed.IsFit(player));
}

/// <summary>The player data that conditions are checked against: user and device properties as strings, and event counts.</summary>
public sealed record Player(IReadOnlyDictionary<string, string?> Properties, IReadOnlyDictionary<string, int> Events);

/// <summary>Tests one property. A value that can't be compared doesn't match.</summary>
public sealed record SegmentChecker(int Id, string Type, string Option, string Condition, IReadOnlyList<JsonNode?>? Value)
{
    public bool IsFit(Player player)
    {
        var isKnown = player.Properties.TryGetValue(Option, out var property);
        if (Condition is "set" or "not_set")
            return isKnown == (Condition == "set");
        string[] values = [.. (Value ?? []).Select(ParameterVariant.TextOf).OfType<string>()];
        if (property is null || values is [])
            return false;
        return Type switch
        {
            "numeric" => Compare.Numbers(property, Condition, values),
            "string" => Compare.Texts(property, Condition, values),
            "version" => Compare.Versions(property, Condition, values),
            _ => false,
        };
    }
}

/// <summary>Tests how often an analytics event has occurred. An event that never occurred only matches "not_set".</summary>
public sealed record PerformedEventChecker(int Id, string Name, int Count, string Condition)
{
    public bool IsFit(Player player) => player.Events.TryGetValue(Name, out var count)
        ? Condition != "not_set" && Compare.Ordered((float)count, Condition, [Count])
        : Condition == "not_set";
}

public static class Compare
{
    public static bool Numbers(string property, string condition, IEnumerable<string> values) =>
        Number(property) is { } number && Ordered(number, condition, [.. values.Select(Number).OfType<float>()]);

    /// <summary>Compares strings, ignoring case.</summary>
    public static bool Texts(string property, string condition, IReadOnlyList<string> values) => condition switch
    {
        "=" => values.Contains(property, StringComparer.OrdinalIgnoreCase),
        "!=" => !values.Contains(property, StringComparer.OrdinalIgnoreCase),
        "contains" => values.Any(value => property.Contains(value, StringComparison.OrdinalIgnoreCase)),
        "not_contains" => !values.Any(value => property.Contains(value, StringComparison.OrdinalIgnoreCase)),
        _ => false,
    };

    public static bool Versions(string property, string condition, IEnumerable<string> values) =>
        Ordered(AppVersion.Parse(property), condition, [.. values.Select(AppVersion.Parse)]);

    /// <summary>Compares a property with a list of values. "=" and "!=" test whether the list contains it; the other operators compare it with the first value.</summary>
    public static bool Ordered<T>(T property, string condition, IReadOnlyList<T> values) where T : IComparable<T> => values.Count > 0 && condition switch
    {
        "<" => property.CompareTo(values[0]) < 0,
        "<=" => property.CompareTo(values[0]) <= 0,
        ">" => property.CompareTo(values[0]) > 0,
        ">=" => property.CompareTo(values[0]) >= 0,
        "=" => values.Contains(property),
        "!=" => !values.Contains(property),
        _ => false,
    };

    private static float? Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number : null;
}
