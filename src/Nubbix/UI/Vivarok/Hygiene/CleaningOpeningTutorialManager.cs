using Nubbix.Game.Vivarok.Properties.Visualizers;

namespace Nubbix.UI.Vivarok;

/// <summary>Points at the tweezers button. It waits for dirt, because a clean pet would end the cleaning lesson at once.</summary>
public sealed class CleaningOpeningTutorialManager(HelpingHand hand, RectNode button, DirtSpotPicker spots) : IInitializable
{
    public void Initialize()
    {
        // a hand from below would hide the caption
        hand.PointsDown = true;
        hand.Tap(() => spots.DirtDictionary.Count > 0 ? button.MiddleOnScreen + HygieneScreen.AbovePicture : null, delay: 1);
    }
}
