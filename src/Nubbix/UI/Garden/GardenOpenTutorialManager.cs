using System.Numerics;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Garden;

/// <summary>Shows the way to the garden, as soon as there is one.</summary>
public sealed class GardenOpenTutorialManager(HelpingHand hand, RectNode button, ITutorialService tutorial) : ButtonLesson(hand, button, tutorial, TutorialStep.GardenOpening)
{
    protected override bool IsTime => Tutorial.IsStepCompleted(TutorialStep.FridgeOpening);
    protected override Vector2 Rim => new(24, -26);
}
