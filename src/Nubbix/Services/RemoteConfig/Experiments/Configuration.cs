using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Nubbix.Services.RemoteConfig.Experiments;

/// <summary>
/// The experiment server's response: default values, conditional values and experiments. Every member is required, also ids and names that the game doesn't use;
/// only a "value" may be missing.
/// </summary>
public sealed record Configuration(RemoteValues RemoteConfig, IReadOnlyList<Experiment> Experiments)
{
    private static readonly JsonSerializerOptions Options = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        Converters = { new StatusConverter() },
    };

    /// <summary>The members that hold lists, at any depth. The server may send other members, which are ignored.</summary>
    private static readonly HashSet<string> Lists = ["remote_config", "parameters", "conditions", "experiments", "variants", "segments", "performed_events"];

    /// <summary>Parses and validates the whole configuration; throws if any part is invalid.</summary>
    public static Configuration Read(string text)
    {
        using var document = JsonDocument.Parse(text);
        var configuration = document.Deserialize<Configuration>(Options) ?? throw new JsonException("There is no configuration");
        if (HasNullItem(document.RootElement))
            throw new JsonException("A list contains null");
        if (configuration.RemoteConfig.Parameters.DistinctBy(parameter => parameter.Key).Count() < configuration.RemoteConfig.Parameters.Count)
            throw new JsonException("A parameter is listed twice");
        if (configuration.RemoteConfig.Parameters.Any(parameter => parameter.Conditions.DistinctBy(value => value.ConditionId).Count() < parameter.Conditions.Count))
            throw new JsonException("A parameter has two values for one condition");
        return configuration;
    }

    /// <summary>True if one of the configuration's lists contains null.</summary>
    private static bool HasNullItem(JsonElement part) => part.ValueKind switch
    {
        JsonValueKind.Array => part.EnumerateArray().Any(item => item.ValueKind == JsonValueKind.Null || HasNullItem(item)),
        JsonValueKind.Object => part.EnumerateObject().Any(member => Lists.Contains(member.Name) && HasNullItem(member.Value)),
        _ => false,
    };

    private sealed class StatusConverter : JsonConverter<ExperimentStatus>
    {
        public override ExperimentStatus Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.GetString() switch
        {
            "running" => ExperimentStatus.Running,
            "collecting" => ExperimentStatus.Collecting,
            "skipped" => ExperimentStatus.Skipped,
            var other => throw new JsonException($"\"{other}\" is not an experiment status"),
        };

        public override void Write(Utf8JsonWriter writer, ExperimentStatus value, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}

public sealed record RemoteValues(IReadOnlyList<Parameter> Parameters, IReadOnlyList<Condition> Conditions);

/// <summary>A parameter's default value and its values by condition.</summary>
public sealed record Parameter(int Id, string Key, string Description, IReadOnlyList<ParameterValueByCondition> Conditions, JsonNode? Value = null);

public sealed record ParameterValueByCondition(int ConditionId, JsonNode? Value = null);

/// <summary>A targeting condition. Higher priorities are checked first.</summary>
public sealed record Condition(
    int Id, string Name, int Priority, IReadOnlyList<SegmentChecker> Segments, IReadOnlyList<PerformedEventChecker> PerformedEvents) : IAudience;

public sealed record Experiment(
    int Id, string Name, string Description, ExperimentStatus Status, bool NewUsersOnly, float Percentage, IReadOnlyList<ExperimentVariant> Variants,
    IReadOnlyList<SegmentChecker> Segments, IReadOnlyList<PerformedEventChecker> PerformedEvents) : IAudience;

/// <summary>In the Collecting state, current participants stay but no new ones join. In the Skipped state, the experiment applies to no player.</summary>
public enum ExperimentStatus { Running, Collecting, Skipped }

/// <summary>One variant of an experiment. Variants without a percentage get equal shares of the players not assigned to the other variants.</summary>
public sealed record ExperimentVariant(int Id, string Name, float? Percentage, IReadOnlyList<ExperimentVariantParameter> Parameters);

public sealed record ExperimentVariantParameter(string Key, bool UseDefaultValue, JsonNode? Value = null);
