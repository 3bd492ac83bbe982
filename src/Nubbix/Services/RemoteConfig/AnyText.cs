using System.Text.Json;
using System.Text.Json.Serialization;

namespace Nubbix.Services.RemoteConfig;

/// <summary>Reads any JSON value as a string, so that numbers and objects in the config needn't be quoted.</summary>
public sealed class AnyText : JsonConverter<string>
{
    public override string? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        using var value = JsonDocument.ParseValue(ref reader);
        return value.RootElement.ValueKind == JsonValueKind.String ? value.RootElement.GetString() : value.RootElement.GetRawText();
    }

    public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WriteStringValue(value);
}
