using System.Text.Json;
using System.Text.Json.Serialization;

namespace Nubbix.Services.RemoteConfig;

/// <summary>Reads a number or a whole record as its text, so that it needn't be written as one.</summary>
public sealed class AnyText : JsonConverter<string>
{
    public override string? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        using var value = JsonDocument.ParseValue(ref reader);
        return value.RootElement.ValueKind == JsonValueKind.String ? value.RootElement.GetString() : value.RootElement.GetRawText();
    }

    public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WriteStringValue(value);
}
