/*
 * Turns property progress into blend weights on the pet's face. The base class receives level
 * changes and passes the current progress to the subclass's Show, unless the pet is in
 * FoodReactionState. A change skipped this way isn't queued; the next call to Show reads the
 * progress afresh.
 */
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.Game.Vivarok.Properties.Visualizers;

/// <summary>Shows a property's level on the pet's face, except during a food reaction.</summary>
public abstract class FaceVisualizer<T>(VivarokInstance vivarok, IPropertiesService propertiesService, SignalBus signalBus)
    : AbstractPropertyVisualizer<T>(vivarok, propertiesService, signalBus) where T : AbstractProperty
{
    protected sealed override void HandlePropertyLevelChange(float level, float oldLevel)
    {
        // Without a state machine or a current state the test succeeds, so the face is still
        // updated.
        if (Vivarok.StateMachine?.CurrentState is not FoodReactionState)
            Show(View!.BlendsController, Property!.Progress);
    }

    protected abstract void Show(BlendsController blends, float progress);
}

public sealed class MoodVisualizer(VivarokInstance vivarok, IPropertiesService propertiesService, SignalBus signalBus)
    : FaceVisualizer<MoodProperty>(vivarok, propertiesService, signalBus)
{
    protected override void Show(BlendsController blends, float progress)
    {
        // At most one of the two weights is above 0: progress 0.75 gives Happy 0.5 and Sad 0, and
        // 0.5 gives 0 for both.
        blends.SetBlendWeight(BlendType.Happy, Math.Clamp((progress - 0.5f) * 2, 0, 1));
        blends.SetBlendWeight(BlendType.Sad, Math.Clamp((0.5f - progress) * 2, 0, 1));
    }
}

public sealed class SatietyVisualizer(VivarokInstance vivarok, IPropertiesService propertiesService, SignalBus signalBus)
    : FaceVisualizer<SatietyProperty>(vivarok, propertiesService, signalBus)
{
    protected override void Show(BlendsController blends, float progress) => blends.SetBlendWeight(BlendType.Hungry, 1 - progress);
}
