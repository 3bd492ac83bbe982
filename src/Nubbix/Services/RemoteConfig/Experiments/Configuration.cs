using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Nubbix.Services.RemoteConfig.Experiments;

/// <summary>What the experiments' server tells: values for everybody, for some, and those that are being tried.</summary>
public sealed record Configuration(RemoteValues RemoteConfig, IReadOnlyList<Experiment> Experiments)
{
    private static readonly JsonSerializerOptions Options = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        Converters = { new JsonStringEnumConverter(JsonNamingPolicy.SnakeCaseLower, allowIntegerValues: false) },
    };

    /// <summary>Fails if anything in it can't be understood, before any of it counts.</summary>
    public static Configuration Read(string text)
    {
        using var document = JsonDocument.Parse(text);
        var configuration = document.Deserialize<Configuration>(Options) ?? throw new JsonException("There is no configuration");
        if (HasGap(document.RootElement))
            throw new JsonException("A list has a gap");
        if (configuration.RemoteConfig.Parameters.DistinctBy(parameter => parameter.Key).Count() < configuration.RemoteConfig.Parameters.Count)
            throw new JsonException("A parameter stands there twice");
        if (configuration.RemoteConfig.Parameters.Any(parameter => parameter.Conditions.DistinctBy(value => value.ConditionId).Count() < parameter.Conditions.Count))
            throw new JsonException("A parameter has two values for one condition");
        return configuration;
    }

    /// <summary>Only a value may be a list with nothing in it, or nothing at all.</summary>
    private static bool HasGap(JsonElement part) => part.ValueKind switch
    {
        JsonValueKind.Array => part.EnumerateArray().Any(item => item.ValueKind == JsonValueKind.Null || HasGap(item)),
        JsonValueKind.Object => part.EnumerateObject().Any(member => member.Name != "value" && HasGap(member.Value)),
        _ => false,
    };
}

public sealed record RemoteValues(IReadOnlyList<Parameter> Parameters, IReadOnlyList<Condition> Conditions);

/// <summary>The value for everybody, and others for those who fit a condition.</summary>
public sealed record Parameter(string Key, IReadOnlyList<ParameterValueByCondition> Conditions, JsonNode? Value = null);

public sealed record ParameterValueByCondition(int ConditionId, JsonNode? Value = null);

/// <summary>The higher its priority, the earlier it is asked.</summary>
public sealed record Condition(int Id, int Priority, IReadOnlyList<SegmentChecker> Segments, IReadOnlyList<PerformedEventChecker> PerformedEvents) : IAudience;

public sealed record Experiment(
    int Id, ExperimentStatus Status, bool NewUsersOnly, float Percentage, IReadOnlyList<ExperimentVariant> Variants,
    IReadOnlyList<SegmentChecker> Segments, IReadOnlyList<PerformedEventChecker> PerformedEvents) : IAudience;

/// <summary>Collecting: whoever is in it stays, but nobody joins. Skipped: it doesn't count for anybody.</summary>
public enum ExperimentStatus { Running, Collecting, Skipped }

/// <summary>Without a percentage of its own it shares what the others leave.</summary>
public sealed record ExperimentVariant(int Id, float? Percentage, IReadOnlyList<ExperimentVariantParameter> Parameters);

public sealed record ExperimentVariantParameter(string Key, bool UseDefaultValue, JsonNode? Value = null);
