using System.Text.Json.Nodes;

namespace Nubbix.Services.RemoteConfig.Experiments;

/// <summary>Stores which experiment variants this installation is assigned to, and which experiments it is permanently excluded from.</summary>
public interface IAssignments
{
    bool IsFirstLaunch { get; }

    /// <summary>Returns the assigned variant's id, or 0.</summary>
    int GetSavedVariantId(int experimentId);
    bool IsExperimentSkipped(int experimentId);
    void SetSkippedExperiment(int experimentId);
}

/// <summary>Resolves each parameter: an experiment's value overrides a condition's, which overrides the default.</summary>
public sealed class ExperimentsResolver(Configuration configuration, Player player, IAssignments assignments, Random random)
{
    private readonly Dictionary<string, JsonNode?> _values = [];

    /// <summary>The newly joined experiments: variant ids by experiment id.</summary>
    public Dictionary<int, int> Joined { get; } = [];

    public IReadOnlyDictionary<string, JsonNode?> Resolve()
    {
        ResolveConditions();
        ResolveExperiments();
        return _values;
    }

    private void ResolveConditions()
    {
        // among equal priorities, the condition that comes last in the server's response wins
        var conditions = configuration.RemoteConfig.Conditions.Reverse().OrderByDescending(condition => condition.Priority).ToArray();
        foreach (var parameter in configuration.RemoteConfig.Parameters)
        {
            var condition = conditions.FirstOrDefault(condition => parameter.Conditions.Any(value => value.ConditionId == condition.Id) && ((IAudience)condition).IsFit(player));
            _values[parameter.Key] = condition is null ? parameter.Value : parameter.Conditions.First(value => value.ConditionId == condition.Id).Value;
        }
    }

    private void ResolveExperiments()
    {
        var tested = new HashSet<string>();
        foreach (var experiment in configuration.Experiments.Where(experiment => experiment.Variants.Count > 0 && !assignments.IsExperimentSkipped(experiment.Id)))
        {
            var variant = assignments.GetSavedVariantId(experiment.Id) is not 0 and var saved
                ? experiment.Variants.FirstOrDefault(variant => variant.Id == saved && experiment.Status != ExperimentStatus.Skipped)
                : Join(experiment, tested);
            if (variant is null)
                continue;
            tested.UnionWith(variant.Parameters.Select(parameter => parameter.Key));
            Apply(variant);
        }
    }

    /// <summary>Tries to join an experiment. It is not joined if an experiment already applied sets any of the chosen variant's parameters.</summary>
    private ExperimentVariant? Join(Experiment experiment, HashSet<string> tested)
    {
        if (experiment.Status != ExperimentStatus.Running || experiment.NewUsersOnly && !assignments.IsFirstLaunch || !((IAudience)experiment).IsFit(player))
            return null;
        var variant = ChooseVariant(experiment);
        if (variant.Parameters.Any(parameter => tested.Contains(parameter.Key)))
            return null;
        if (random.NextDouble() >= experiment.Percentage / 100)
        {
            assignments.SetSkippedExperiment(experiment.Id);
            return null;
        }
        Joined[experiment.Id] = variant.Id;
        return variant;
    }

    private ExperimentVariant ChooseVariant(Experiment experiment)
    {
        var variants = experiment.Variants;
        var free = variants.Count(variant => Own(variant) == 0);
        var share = free == 0 ? 0 : (100 - variants.Sum(Own)) / free;
        var drawn = random.NextDouble() * 100;
        foreach (var variant in variants)
        {
            drawn -= Own(variant) is not 0 and var own ? own : share;
            if (drawn <= 0)
                return variant;
        }
        return variants[^1];

        static float Own(ExperimentVariant variant) => variant.Percentage ?? 0;
    }

    private void Apply(ExperimentVariant variant)
    {
        foreach (var parameter in variant.Parameters.Where(parameter => _values.ContainsKey(parameter.Key)))
            _values[parameter.Key] = parameter.UseDefaultValue ? configuration.RemoteConfig.Parameters.First(one => one.Key == parameter.Key).Value : parameter.Value;
    }
}
