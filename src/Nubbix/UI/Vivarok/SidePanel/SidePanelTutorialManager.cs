using System.Numerics;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Vivarok;

/// <summary>Shows that the panel beside the pet unfolds, once the player has found his way through all that is in view.</summary>
public sealed class SidePanelTutorialManager(HelpingHand hand, RectNode expandButton, ITutorialService tutorial) : IInitializable, IDisposable
{
    /// <summary>Below the arrow, so that it is still seen.</summary>
    private static readonly Vector2 Rim = new(16, -20);

    public void Initialize()
    {
        expandButton.Get<Button>()!.Clicked += Complete;
        hand.Tap(() => tutorial.IsStepCompleted(TutorialStep.GardenOpening) ? expandButton.MiddleOnScreen + Rim : null);
    }

    /// <summary>The button outlives the screen on which the hand points at it.</summary>
    public void Dispose() => expandButton.Get<Button>()!.Clicked -= Complete;

    private void Complete()
    {
        tutorial.SetStepCompleted(TutorialStep.SidePanelExpand);
        hand.Leave();
    }
}
