/*
 * Sets up ButtonLesson for the expand button and the SidePanelExpand step, overriding only the
 * finger's offset.
 */
using System.Numerics;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Vivarok;

/// <summary>Points at the side panel's expand button.</summary>
public sealed class SidePanelTutorialManager(HelpingHand hand, RectNode button, ITutorialService tutorial) : ButtonLesson(hand, button, tutorial, TutorialStep.SidePanelExpand)
{
    protected override Vector2 FingerOffset => new(16, 6);
}
