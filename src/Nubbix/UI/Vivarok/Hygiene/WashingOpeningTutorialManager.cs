using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok.Properties.Visualizers;

namespace Nubbix.UI.Vivarok;

/// <summary>Points at the wash button until the washing lesson is done, but not while another hand points at the tweezers.</summary>
public sealed class WashingOpeningTutorialManager(HelpingHand hand, RectNode button, DirtSpotPicker spots, ITutorialService tutorial) : IInitializable
{
    public void Initialize()
    {
        // a hand from below would hide the caption
        hand.PointsDown = true;
        hand.Tap(() => tutorial.IsStepCompleted(TutorialStep.Cleaning) || spots.DirtDictionary.Count == 0 ? button.MiddleOnScreen + HygieneScreen.AbovePicture : null, delay: 1);
    }
}
