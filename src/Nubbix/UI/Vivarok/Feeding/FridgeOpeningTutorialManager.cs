using System.Numerics;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Vivarok;

/// <summary>Points at the fridge button after the main tutorial.</summary>
public sealed class FridgeOpeningTutorialManager(HelpingHand hand, RectNode button, ITutorialService tutorial) : ButtonLesson(hand, button, tutorial, TutorialStep.FridgeOpening)
{
    protected override Vector2 FingerOffset => HomeTile.BelowCaption;

    public static bool IsDue(ITutorialService tutorial) => tutorial.IsStepCompleted(TutorialStep.EnergyContext) && tutorial.IsGameFlowTutorialCompleted();
}
