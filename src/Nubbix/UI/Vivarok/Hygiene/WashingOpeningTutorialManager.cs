namespace Nubbix.UI.Vivarok;

/// <summary>Whoever turned back before the pet was washed is shown the way to the bath again.</summary>
public sealed class WashingOpeningTutorialManager(HelpingHand hand, RectNode button) : IInitializable
{
    public void Initialize() => hand.Tap(() => button.MiddleOnScreen);
}
