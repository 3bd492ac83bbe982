using System.Globalization;
using System.Text.Json;

namespace Nubbix.Services.RemoteConfig;

/// One value as the reader needs it. What can't be converted reads as false, 0 or the empty text.
public sealed record ParameterVariant(string? Value)
{
    private static readonly JsonSerializerOptions Options = new() { PropertyNameCaseInsensitive = true, IncludeFields = true };

    public bool BoolValue => bool.TryParse(Value, out var value) && value;
    public double DoubleValue => double.TryParse(Value, CultureInfo.InvariantCulture, out var value) ? value : 0;
    public long LongValue => long.TryParse(Value, CultureInfo.InvariantCulture, out var value) ? value : 0;
    public string StringValue => Value ?? "";

    /// Lists and records travel as JSON.
    public T? Parse<T>() => JsonSerializer.Deserialize<T>(StringValue, Options);
}
