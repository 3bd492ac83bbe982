using System.Numerics;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Vivarok;

/// <summary>Who has been through the first lessons is shown the way to the fridge until he takes it.</summary>
public sealed class FridgeOpeningTutorialManager(HelpingHand hand, RectNode fridgeButton, ITutorialService tutorial) : IInitializable
{
    /// <summary>At its rim, so that the picture on it is still seen.</summary>
    private static readonly Vector2 Rim = new(24, -26);

    public void Initialize()
    {
        fridgeButton.Get<Button>()!.Clicked += Complete;
        hand.Tap(() => tutorial.IsGameFlowTutorialCompleted() ? fridgeButton.MiddleOnScreen + Rim : null);
    }

    private void Complete()
    {
        tutorial.SetStepCompleted(TutorialStep.FridgeOpening);
        hand.Leave();
    }
}
