using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Vivarok;

/// <summary>Who has been through the first lessons is shown the way to the fridge until he takes it.</summary>
public sealed class FridgeOpeningTutorialManager(HelpingHand hand, RectNode fridgeButton, ITutorialService tutorial) : IInitializable
{
    public void Initialize()
    {
        fridgeButton.Get<Button>()!.Clicked += Complete;
        hand.Tap(() => tutorial.IsGameFlowTutorialCompleted() ? fridgeButton.MiddleOnScreen : null);
    }

    private void Complete()
    {
        tutorial.SetStepCompleted(TutorialStep.FridgeOpening);
        hand.Leave();
    }
}
