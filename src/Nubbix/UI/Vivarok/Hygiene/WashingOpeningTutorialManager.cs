using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok.Properties.Visualizers;

namespace Nubbix.UI.Vivarok;

/// <summary>Points at the wash button until the washing lesson is done, but not while another hand points at the tweezers.</summary>
public sealed class WashingOpeningTutorialManager(HelpingHand hand, RectNode button, DirtSpotPicker spots, ITutorialService tutorial) : IInitializable
{
    public void Initialize() => hand.Tap(() => tutorial.IsStepCompleted(TutorialStep.Cleaning) || spots.DirtDictionary.Count == 0 ? button.MiddleOnScreen : null, delay: 1);
}
