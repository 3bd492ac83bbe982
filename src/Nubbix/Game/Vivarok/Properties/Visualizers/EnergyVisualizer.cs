/*
 * Shows low energy as a tired face and occasional yawns. The face is updated through Show on level
 * changes, while Tick polls the energy and the clock for yawns.
 */
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Properties.Visualizers;

/// <summary>Makes the pet look more tired as its energy falls, and yawn occasionally when the energy is very low.</summary>
public sealed class EnergyVisualizer(VivarokInstance vivarok, IPropertiesService propertiesService, SignalBus signalBus, Clock clock, Random random)
    : FaceVisualizer<EnergyProperty>(vivarok, propertiesService, signalBus), ITickable
{
    private const float ExhaustedLevel = 0.1f;
    private const int ShortestPause = 60, LongestPause = 120;

    private double _nextYawn = clock.Time + ShortestPause;

    public void Tick()
    {
        if (Property is null || Property.Progress > ExhaustedLevel || clock.Time < _nextYawn)
            return;
        View!.Animator.SetTrigger(AnimatorTriggers.Yawning);
        // Next excludes its upper bound, so the pause is 60 to 119.
        _nextYawn = clock.Time + random.Next(ShortestPause, LongestPause);
    }

    /// <summary>
    /// Squaring keeps tiredness faint at first: progress 0.5 gives 0.25, and 0.1 gives 0.81.
    /// </summary>
    protected override void Show(BlendsController blends, float progress) =>
        blends.SetBlendWeight(BlendType.Tiered, (1 - progress) * (1 - progress));
}
