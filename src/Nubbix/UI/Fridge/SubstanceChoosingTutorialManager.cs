using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Fridge;

/// <summary>Lesson in which the tutorial hand taps the first jelly in the fridge until the player presses any jelly.</summary>
public sealed class SubstanceChoosingTutorialManager(HelpingHand hand, FridgeScreen screen, ITutorialService tutorial, Lifetime life) : IInitializable
{
    public void Initialize()
    {
        screen.OnSubstancePressed.AddListener(_ => Complete(), life);
        hand.Tap(() => (screen.Containers[0].Children.FirstOrDefault() as RectNode)?.MiddleOnScreen);
    }

    private void Complete()
    {
        tutorial.SetStepCompleted(TutorialStep.SubstanceChoosing);
        hand.Leave();
    }
}
