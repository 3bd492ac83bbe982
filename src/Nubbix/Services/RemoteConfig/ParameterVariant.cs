using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;

namespace Nubbix.Services.RemoteConfig;

/// <summary>A config value with typed accessors. A missing value reads as false, 0, an empty string, null or an empty list.</summary>
public sealed record ParameterVariant(string? Value)
{
    /// <summary>Largest accepted number: above any real tuning value, and small enough that sums and dates don't overflow.</summary>
    private const double MaxNumber = 1e9;

    private static readonly JsonSerializerOptions Options = new()
    {
        PropertyNameCaseInsensitive = true,
        IncludeFields = true,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        Converters = { new KnownNames() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { AllowMissingNumbers } },
    };

    /// <summary>The default value, used when this instance's value can't be converted to the requested type.</summary>
    public ParameterVariant? Fallback { get; init; }

    /// <summary>For lists that the game can do without, and for callers with a substitute of their own: an unreadable list from the server is empty, and a record null.</summary>
    public ParameterVariant WithoutDefault => this with { Fallback = null };

    /// <summary>Called for every conversion error.</summary>
    public Action<Exception>? Failed { get; init; }

    public bool BoolValue => Number is { } number ? number != 0 : Convert(bool.Parse);
    public double DoubleValue => Convert(text => Checked(double.Parse(text, CultureInfo.InvariantCulture)));
    public long LongValue => Number is { } number ? (long)Math.Round(number) : Convert(text => (long)Checked(long.Parse(text, CultureInfo.InvariantCulture)));
    public string StringValue => Value ?? "";

    /// <summary>Set if the server sent a JSON number. Unlike a string, a number converts to any scalar type: 1 reads as true, and 30.0 as the integer 30.</summary>
    private double? Number { get; init; }

    /// <summary>This instance, or Fallback if this instance has no value. Used to read records and lists, whose callers expect the default when the value is missing.</summary>
    private ParameterVariant OrFallback => Value is null ? Fallback ?? this : this;

    /// <summary>Parses a JSON list or record. A value that isUsable rejects counts as a conversion error.</summary>
    public T? Parse<T>(Predicate<T>? isUsable = null) => OrFallback.Convert(text =>
    {
        var value = Read<T>(text);
        return isUsable?.Invoke(value) != false ? value : throw new InvalidDataException($"The game can't use {text}");
    });

    public List<T> ParseList<T>() => Parse<List<T>>() ?? [];

    /// <summary>Parses a JSON list item by item; invalid items are skipped and reported.</summary>
    public List<T> ParseEach<T>(Predicate<T>? isUsable = null) => OrFallback.Convert(text =>
    {
        using var document = JsonDocument.Parse(text);
        var (read, refused) = (new List<T>(), new List<string>());
        foreach (var item in document.RootElement.EnumerateArray())
        {
            if (TryRead(item.GetRawText(), isUsable, out var value))
                read.Add(value);
            else
                refused.Add(item.GetRawText());
        }
        if (refused.Count > 0)
            Failed?.Invoke(new InvalidDataException($"The game can't use {string.Join(", ", refused)}"));
        return read;
    }) ?? [];

    /// <summary>Deserializes JSON; throws if it isn't a valid T.</summary>
    public static T Read<T>(string json)
    {
        using var document = JsonDocument.Parse(json);
        Check(document.RootElement);
        return document.RootElement.Deserialize<T>(Options) ?? throw new InvalidDataException("The value is null");
    }

    /// <summary>Wraps a value from the server.</summary>
    public static ParameterVariant Of(JsonNode? value) => new(TextOf(value))
    {
        Number = value is JsonValue scalar && scalar.TryGetValue(out double number) && Math.Abs(number) <= MaxNumber ? number : null,
    };

    /// <summary>Converts a JSON value to the string form that this class stores.</summary>
    public static string? TextOf(JsonNode? value) => value?.GetValueKind() switch
    {
        null => null,
        JsonValueKind.True => bool.TrueString,
        JsonValueKind.False => bool.FalseString,
        JsonValueKind.String => (string?)value,
        _ => value.ToJsonString(),
    };

    /// <summary>Lets a missing number, bool or enum member of a record read as 0, false or the first name, but still rejects a missing text or list.</summary>
    private static void AllowMissingNumbers(JsonTypeInfo type)
    {
        foreach (var member in type.Properties)
            member.IsRequired &= !member.PropertyType.IsValueType;
    }

    private static bool TryRead<T>(string json, Predicate<T>? isUsable, [MaybeNullWhen(false)] out T value)
    {
        try
        {
            value = Read<T>(json);
            return isUsable?.Invoke(value) != false;
        }
        catch (Exception exception) when (exception is JsonException or InvalidDataException)
        {
            value = default;
            return false;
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

    private static double Checked(double number) => Math.Abs(number) <= MaxNumber ? number : throw new InvalidDataException($"{number} is out of range");

    /// <summary>Rejects null list items and numbers that are too large.</summary>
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
                        throw new InvalidDataException("A list contains null");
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
