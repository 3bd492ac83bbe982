using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok.Properties.Visualizers;

namespace Nubbix.UI.Vivarok;

/// <summary>After the first lessons, a hand shows where the tweezers are as soon as something sticks to the pet.</summary>
public sealed class CleaningOpeningTutorialManager(HelpingHand hand, RectNode button, DirtSpotPicker spots, ITutorialService tutorial) : IInitializable
{
    public void Initialize() => hand.Tap(() => tutorial.IsGameFlowTutorialCompleted() && spots.DirtDictionary.Count > 0 ? button.MiddleOnScreen : null);
}
