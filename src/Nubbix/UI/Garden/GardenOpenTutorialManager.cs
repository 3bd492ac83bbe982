using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Garden;

/// <summary>Shows the way to the garden, once there is one, until the player takes it.</summary>
public sealed class GardenOpenTutorialManager(HelpingHand hand, RectNode button, ITutorialService tutorial) : IInitializable
{
    public void Initialize()
    {
        button.Get<Button>()!.Clicked += () => tutorial.SetStepCompleted(TutorialStep.GardenOpening);
        hand.Tap(() => button.IsActiveInTree && tutorial.IsStepCompleted(TutorialStep.FridgeOpening) ? button.MiddleOnScreen : null);
    }
}
