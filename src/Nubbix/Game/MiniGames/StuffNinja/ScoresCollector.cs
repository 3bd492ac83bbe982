using Nubbix.Game.MiniGames.StuffNinja.Slicing;

namespace Nubbix.Game.MiniGames.StuffNinja;

/// <summary>
/// Gives a point per common item, an extra point per item in a combo and, for each special item, a point for every hit on special items in the round so far.
/// Reports each score change to MiniGameImpactAccumulator.
/// </summary>
public sealed class ScoresCollector(SignalBus signals, IMiniGameProgressManager progress, MiniGameImpactAccumulator impact) : IInitializable
{
    public void Initialize()
    {
        signals.Subscribe<CommonItemSlicingSignal>(() => progress.AddScore(1));
        signals.Subscribe<SpecialItemSlicingSignal>(cut => progress.AddScore(cut.HitsCount));
        signals.Subscribe<ComboSignal>(combo => progress.AddScore(combo.Count));
        progress.OnScoreChange.AddListener(_ => impact.TriggerPositiveAction());
    }
}
