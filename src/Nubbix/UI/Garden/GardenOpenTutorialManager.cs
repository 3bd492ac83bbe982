using System.Numerics;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Garden;

/// <summary>Shows the way to the garden, once there is one, until the player takes it.</summary>
public sealed class GardenOpenTutorialManager(HelpingHand hand, RectNode button, ITutorialService tutorial) : IInitializable
{
    /// <summary>At its rim, so that the picture on it is still seen.</summary>
    private static readonly Vector2 Rim = new(24, -26);

    public void Initialize()
    {
        button.Get<Button>()!.Clicked += () => tutorial.SetStepCompleted(TutorialStep.GardenOpening);
        hand.Tap(() => button.IsActiveInTree && tutorial.IsStepCompleted(TutorialStep.FridgeOpening) ? button.MiddleOnScreen + Rim : null);
    }
}
