using System.Numerics;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Vivarok;

/// <summary>Shows that the panel beside the pet unfolds, once the player has found his way through all that is in view.</summary>
public sealed class SidePanelTutorialManager(HelpingHand hand, RectNode button, ITutorialService tutorial) : ButtonLesson(hand, button, tutorial, TutorialStep.SidePanelExpand)
{
    protected override bool IsTime => Tutorial.IsStepCompleted(TutorialStep.GardenOpening);
    protected override Vector2 Rim => new(16, 6);
}
