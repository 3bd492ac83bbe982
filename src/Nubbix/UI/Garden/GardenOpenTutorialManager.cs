using System.Numerics;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Garden;

/// <summary>Points the tutorial hand at the garden button once the button is visible and the fridge lesson is done.</summary>
public sealed class GardenOpenTutorialManager(HelpingHand hand, RectNode button, ITutorialService tutorial) : ButtonLesson(hand, button, tutorial, TutorialStep.GardenOpening)
{
    protected override bool ShouldPoint => Tutorial.IsStepCompleted(TutorialStep.FridgeOpening);
    protected override Vector2 FingerOffset => HomeTile.BelowCaption;
}
