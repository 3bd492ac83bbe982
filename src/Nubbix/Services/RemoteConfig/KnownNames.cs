/*
 * Converts enums to and from JSON through one factory: the serializer asks CanConvert and then
 * gets a converter for the concrete enum type from CreateConverter. Values and dictionary keys
 * both go through Find, so they follow the same rules.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Nubbix.Services.RemoteConfig;

/// <summary>Reads enums by name or number, and rejects undefined values.</summary>
public sealed class KnownNames : JsonConverterFactory
{
    public override bool CanConvert(Type type) => type.IsEnum;

    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Converter<>).MakeGenericType(type))!;

    private sealed class Converter<T> : JsonConverter<T> where T : struct, Enum
    {
        /// <summary>
        /// A number is turned into text so that Find can handle both forms: 2 becomes "2".
        /// </summary>
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            Find(reader.TokenType == JsonTokenType.Number ? reader.GetInt32().ToString() : reader.GetString());

        public override T ReadAsPropertyName(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => Find(reader.GetString());

        /// <summary>
        /// TryParse alone also accepts numeric text that matches no member, such as "99" in an enum
        /// of three names; IsDefined turns that into an error.
        /// </summary>
        private static T Find(string? text) => Enum.TryParse<T>(text, ignoreCase: true, out var value) && Enum.IsDefined(value)
            ? value
            : throw new JsonException($"\"{text}\" is not a valid {typeof(T).Name}");

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteStringValue(value.ToString());
    }
}
