using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Nubbix.Services.RemoteConfig;

/// One value as the reader needs it. Nothing reads as false, 0, the empty text or no record.
public sealed record ParameterVariant(string? Value)
{
    private static readonly JsonSerializerOptions Options = new()
    {
        PropertyNameCaseInsensitive = true,
        IncludeFields = true,
        Converters = { new JsonStringEnumConverter() },
    };

    /// Answers when the value can't be converted.
    public ParameterVariant? Fallback { get; init; }

    /// Hears of every value that can't be converted.
    public Action<Exception>? Failed { get; init; }

    public bool BoolValue => Convert(bool.Parse);
    public double DoubleValue => Convert(text => double.Parse(text, CultureInfo.InvariantCulture));
    public long LongValue => Convert(text => long.Parse(text, CultureInfo.InvariantCulture));
    public string StringValue => Value ?? "";

    /// Lists and records travel as JSON.
    public T? Parse<T>() => Convert(Read<T>);

    public static T? Read<T>(string json) => JsonSerializer.Deserialize<T>(json, Options);

    private T? Convert<T>(Func<string, T?> convert)
    {
        if (string.IsNullOrEmpty(Value))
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
}
