using Nubbix.Game.MiniGames.StuffNinja.Slicing;

namespace Nubbix.Game.MiniGames.StuffNinja;

/// <summary>A point for each common thing, another one for each in a combo, and one for each hit on a special thing. The pet is glad of every one of these.</summary>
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
