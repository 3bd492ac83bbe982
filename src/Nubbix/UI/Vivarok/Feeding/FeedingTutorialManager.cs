using System.Numerics;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine.States;

namespace Nubbix.UI.Vivarok;

/// <summary>The feeding tutorial: a hand drags food to the pet's mouth until the pet is full. Hides the fridge button during the main tutorial.</summary>
public sealed class FeedingTutorialManager(
    HelpingHand hand, SatietyScreen screen, RectNode fridgeButton, VivarokInstance vivarok, ITutorialService tutorial, IPropertiesService properties, Lifetime life) : IInitializable
{
    private const float Enough = 0.95f;

    /// <summary>Offset of the fingertip below the food's centre, to keep the food visible.</summary>
    private static readonly Vector2 Grip = new(0, -24);

    /// <summary>The food to point at; null while the pet is eating or reacting.</summary>
    private FoodItem? Food => vivarok.StateMachine!.CurrentState is EatingState or FoodReactionState ? null : screen.Items.LastOrDefault();

    public void Initialize()
    {
        if (!FridgeOpeningTutorialManager.IsDue(tutorial))
            fridgeButton.IsActive = false;
        hand.Drag(() => Food?.Rect.MiddleOnScreen + Grip, () => Food?.Mouth, delay: 0.5f);
        var satiety = properties.PropertiesSet.Get<SatietyProperty>()!.Level;
        satiety.AddOnChangeListener(HandlePropertyChange, life);
        // the pet may already be full, if the player left this screen while it was still chewing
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
