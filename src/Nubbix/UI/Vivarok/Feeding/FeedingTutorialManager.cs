using System.Numerics;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine.States;

namespace Nubbix.UI.Vivarok;

/// <summary>A hand brings food to the pet's mouth until the pet has had enough. During the first lessons nothing else is to be found here.</summary>
public sealed class FeedingTutorialManager(
    HelpingHand hand, SatietyScreen screen, RectNode fridgeButton, VivarokInstance vivarok, ITutorialService tutorial, IPropertiesService properties, Lifetime life) : IInitializable
{
    private const float Enough = 0.95f;

    /// <summary>Below its middle, so that the food is still seen under the hand.</summary>
    private static readonly Vector2 Grip = new(0, -24);

    /// <summary>Not while the pet still enjoys the last one.</summary>
    private FoodItem? Food => vivarok.StateMachine!.CurrentState is EatingState or FoodReactionState ? null : screen.Items.LastOrDefault();

    public void Initialize()
    {
        fridgeButton.IsActive = tutorial.IsGameFlowTutorialCompleted();
        hand.Drag(() => Food?.Rect.MiddleOnScreen + Grip, () => Food?.Mouth);
        var satiety = properties.PropertiesSet.Get<SatietyProperty>()!.Level;
        satiety.AddOnChangeListener(HandlePropertyChange, life);
        // the player may have left while the pet was still chewing
        HandlePropertyChange(satiety.Value, 0);
    }

    private void HandlePropertyChange(float level, float oldLevel)
    {
        if (level < Enough)
            return;
        tutorial.SetStepCompleted(TutorialStep.Feeding);
        hand.Leave();
    }
}
