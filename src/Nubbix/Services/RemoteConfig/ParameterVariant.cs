using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Nubbix.Services.RemoteConfig;

/// <summary>One value as the reader needs it. Nothing reads as false, 0, the empty text, no record or an empty list.</summary>
public sealed record ParameterVariant(string? Value)
{
    /// <summary>Beyond every number that tunes the game, and far from where sums and dates break.</summary>
    private const double Largest = 1e9;

    private static readonly JsonSerializerOptions Options = new()
    {
        PropertyNameCaseInsensitive = true,
        IncludeFields = true,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        Converters = { new KnownNames() },
    };

    /// <summary>Answers when the value can't be converted.</summary>
    public ParameterVariant? Fallback { get; init; }

    /// <summary>Hears of every value that can't be converted.</summary>
    public Action<Exception>? Failed { get; init; }

    public bool BoolValue => Convert(bool.Parse);
    public double DoubleValue => Convert(text => Checked(double.Parse(text, CultureInfo.InvariantCulture)));
    public long LongValue => Convert(text => (long)Checked(long.Parse(text, CultureInfo.InvariantCulture)));
    public string StringValue => Value ?? "";

    /// <summary>A parameter without a value is false, 0 or empty, but no record: readers count on the default one.</summary>
    private ParameterVariant OrFallback => Value is null ? Fallback ?? this : this;

    /// <summary>Lists and records travel as JSON. What its reader can't use counts as unreadable.</summary>
    public T? Parse<T>(Predicate<T>? isUsable = null) => OrFallback.Convert(text =>
    {
        var value = Read<T>(text);
        return isUsable?.Invoke(value) != false ? value : throw new InvalidDataException($"The game can't use {text}");
    });

    public List<T> ParseList<T>() => Parse<List<T>>() ?? [];

    /// <summary>A list whose records stand alone: what can't be used is left out, and reported.</summary>
    public List<T> ParseEach<T>(Predicate<T>? isUsable = null) => OrFallback.Convert(text =>
    {
        using var document = JsonDocument.Parse(text);
        var (read, refused) = (new List<T>(), new List<string>());
        foreach (var item in document.RootElement.EnumerateArray())
        {
            if (TryRead(item.GetRawText(), isUsable) is { } value)
                read.Add(value);
            else
                refused.Add(item.GetRawText());
        }
        if (refused.Count > 0)
            Failed?.Invoke(new InvalidDataException($"The game can't use {string.Join(", ", refused)}"));
        return read;
    }) ?? [];

    /// <summary>Throws for whatever isn't one.</summary>
    public static T Read<T>(string json)
    {
        using var document = JsonDocument.Parse(json);
        Check(document.RootElement);
        return document.RootElement.Deserialize<T>(Options) ?? throw new InvalidDataException("There is nothing in it");
    }

    /// <summary>How a value of a configuration is written here.</summary>
    public static string? TextOf(JsonNode? value) => value?.GetValueKind() switch
    {
        null => null,
        JsonValueKind.True => bool.TrueString,
        JsonValueKind.False => bool.FalseString,
        JsonValueKind.String => (string?)value,
        _ => value.ToJsonString(),
    };

    private static T? TryRead<T>(string json, Predicate<T>? isUsable)
    {
        try
        {
            var value = Read<T>(json);
            return isUsable?.Invoke(value) != false ? value : default;
        }
        catch (Exception exception) when (exception is JsonException or InvalidDataException)
        {
            return default;
        }
    }

    private T? Convert<T>(Func<string, T?> convert)
    {
        if (Value is null || Value == "" && Fallback is null)
            return default;
        try
        {
            return convert(Value);
        }
        catch (Exception exception)
        {
            Failed?.Invoke(exception);
            return Fallback is null ? default : Fallback.Convert(convert);
        }
    }

    private static double Checked(double number) => Math.Abs(number) <= Largest ? number : throw new InvalidDataException($"{number} is no number to play with");

    /// <summary>No reader expects a gap in a list, or a number beyond all sense.</summary>
    private static void Check(JsonElement value)
    {
        switch (value.ValueKind)
        {
            case JsonValueKind.Number:
                Checked(value.GetDouble());
                break;
            case JsonValueKind.Array:
                foreach (var item in value.EnumerateArray())
                {
                    if (item.ValueKind == JsonValueKind.Null)
                        throw new InvalidDataException("A list has a gap");
                    Check(item);
                }
                break;
            case JsonValueKind.Object:
                foreach (var member in value.EnumerateObject())
                    Check(member.Value);
                break;
        }
    }
}
