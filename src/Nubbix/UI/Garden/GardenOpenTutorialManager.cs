using System.Numerics;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Garden;

/// <summary>Shows the way to the garden, once there is one, until the player takes it.</summary>
public sealed class GardenOpenTutorialManager(HelpingHand hand, RectNode button, ITutorialService tutorial) : IInitializable, IDisposable
{
    /// <summary>At its rim, so that the picture on it is still seen.</summary>
    private static readonly Vector2 Rim = new(24, -26);

    public void Initialize()
    {
        button.Get<Button>()!.Clicked += Complete;
        hand.Tap(() => button.IsActiveInTree && tutorial.IsStepCompleted(TutorialStep.FridgeOpening) ? button.MiddleOnScreen + Rim : null);
    }

    /// <summary>The button outlives the screen on which the hand points at it.</summary>
    public void Dispose() => button.Get<Button>()!.Clicked -= Complete;

    private void Complete() => tutorial.SetStepCompleted(TutorialStep.GardenOpening);
}
