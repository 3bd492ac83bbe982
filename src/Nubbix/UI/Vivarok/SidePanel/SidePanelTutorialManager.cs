using System.Numerics;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Vivarok;

/// <summary>Shows that the panel beside the pet unfolds.</summary>
public sealed class SidePanelTutorialManager(HelpingHand hand, RectNode button, ITutorialService tutorial) : ButtonLesson(hand, button, tutorial, TutorialStep.SidePanelExpand)
{
    protected override Vector2 Rim => new(16, 6);
}
