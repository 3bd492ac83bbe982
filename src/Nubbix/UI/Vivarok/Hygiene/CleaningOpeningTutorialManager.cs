using Nubbix.Game.Vivarok.Properties.Visualizers;

namespace Nubbix.UI.Vivarok;

/// <summary>A hand shows where the tweezers are. It waits for dirt, because a clean pet would end the cleaning lesson unseen.</summary>
public sealed class CleaningOpeningTutorialManager(HelpingHand hand, RectNode button, DirtSpotPicker spots) : IInitializable
{
    public void Initialize() => hand.Tap(() => spots.DirtDictionary.Count > 0 ? button.MiddleOnScreen : null);
}
