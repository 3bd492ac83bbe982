using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;

namespace Nubbix.Game.MiniGames;

/// <summary>How playing changes the pet's properties, in percent. A null MaxImpact means no limit.</summary>
public sealed record MiniGamePropertiesImpact(
    float ActivationEnergy, int PositiveActionsToActivate, int PositiveActionsToApplyImpact, IReadOnlyList<PropertyModificationData>? MaxImpact = null)
{
    public IReadOnlyList<PropertyModificationData> Impact { get; init; } = [];
}

/// <summary>
/// Counts the player's successful actions. When a round's count reaches PositiveActionsToActivate, the pet loses energy once. After that, every
/// PositiveActionsToApplyImpact actions add Impact to the changes of the pet's properties, up to MaxImpact per round. One instance serves consecutive rounds, and
/// the changes are applied on returning home.
/// </summary>
public sealed class MiniGameImpactAccumulator(
    MiniGamePropertiesImpact impact, [Inject(MiniGameLoadCommand.MultiplierId)] int multiplier, IPropertiesService properties)
{
    private readonly List<PropertyModificationData> _totalImpact = [];
    private readonly Dictionary<PropertyType, float> _sessionImpact = [];
    private int _positiveActionsCount;

    /// <summary>The property changes of all finished rounds.</summary>
    public IReadOnlyList<PropertyModificationData> TotalImpact => _totalImpact;

    public void StartNewSession() => CollectTotalImpact();

    public void CollectTotalImpact()
    {
        _totalImpact.AddRange(_sessionImpact.Select(change => new PropertyModificationData(change.Key, change.Value)));
        _sessionImpact.Clear();
        _positiveActionsCount = 0;
    }

    public void TriggerPositiveAction()
    {
        var beyond = ++_positiveActionsCount - impact.PositiveActionsToActivate;
        if (beyond == 0)
            properties.PropertiesSet.Get<EnergyProperty>()!.UpdateLevelValue(-impact.ActivationEnergy / 100);
        else if (beyond > 0 && impact.PositiveActionsToApplyImpact > 0 && beyond % impact.PositiveActionsToApplyImpact == 0)
            Accumulate();
    }

    private void Accumulate()
    {
        foreach (var (type, change) in impact.Impact)
        {
            var limit = impact.MaxImpact is { } limits ? Math.Abs(limits.FirstOrDefault(most => most.Type == type).Impact) : float.MaxValue;
            _sessionImpact[type] = Math.Clamp(_sessionImpact.GetValueOrDefault(type) + change * multiplier, -limit, limit);
        }
    }
}
