using System.Numerics;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.UserTarget;
using Nubbix.Game.UserTarget.Providers;

namespace Nubbix.UI.Vivarok;

/// <summary>
/// Once the player has found the tasks, a hand points at the wardrobe button and then at the games button, and the pet looks there too. This class completes no
/// tutorial step. It is unused, because the bubble beside the pet suggests both places.
/// </summary>
public sealed class LeftPanelButtonTutorialManager(
    HelpingHand hand, (RectNode Customization, RectNode MiniGames) buttons, ITutorialService tutorial, UserTargetManager gaze, Container container, SignalBus signals, Waits waits)
    : IInitializable, ILateDisposable
{
    private const float Delay = 0.4f;

    private static readonly Vector2 FingerOffset = new(30, 20);

    private readonly UITargetProvider _look = container.Create<UITargetProvider>();
    private bool _isCompleted;

    public void Initialize()
    {
        if (tutorial.IsGameFlowTutorialCompleted() && tutorial.IsStepCompleted(TutorialStep.RewardsOpening)
            && !tutorial.IsStepCompleted(TutorialStep.CustomizationScreen) && !tutorial.IsStepCompleted(TutorialStep.MiniGameScreenOpening))
        {
            waits.Forget(Start);
            return;
        }
        signals.Subscribe<TutorialStepCompleted>(completed =>
        {
            if (completed.Step == TutorialStep.RewardsOpening)
                waits.Forget(Start);
        }, waits.Owner);
    }

    public void LateDispose()
    {
        buttons.MiniGames.Get<Button>()!.Clicked -= Complete;
        gaze.RemoveProvider(_look);
    }

    private async Task Start()
    {
        buttons.MiniGames.Get<Button>()!.Clicked += Complete;
        await waits.Delay(Delay);
        if (_isCompleted)
            return;
        hand.Tap(() => (tutorial.IsStepCompleted(TutorialStep.CustomizationScreen) ? buttons.MiniGames : buttons.Customization).MiddleOnScreen + FingerOffset);
        _look.SetTargetUIElement(hand.Finger);
        gaze.AddProvider(_look);
    }

    private void Complete()
    {
        _isCompleted = true;
        hand.Leave();
        _look.SetTargetUIElement(null);
    }
}
