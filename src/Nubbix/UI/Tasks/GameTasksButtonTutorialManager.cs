using System.Numerics;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Tasks;

/// <summary>Reveals the tasks button a few seconds after the main tutorial, and points the tutorial hand at it.</summary>
public sealed class GameTasksButtonTutorialManager(HelpingHand hand, GameTasksButton tasks, ITutorialService tutorial, Waits waits)
    : ButtonLesson(hand, tasks.Button, tutorial, TutorialStep.RewardsOpening)
{
    private const float RevealDelay = 4;

    private bool _isRevealed;

    protected override bool ShouldPoint => _isRevealed;
    protected override Vector2 FingerOffset => new(16, -20);

    public override void Initialize()
    {
        base.Initialize();
        if (!Tutorial.IsGameFlowTutorialCompleted())
            tasks.Node.Scale = Vector3.Zero;
        waits.Forget(Reveal);
    }

    /// <summary>Restores the button's scale, as the header outlives the home scene.</summary>
    public override void Dispose()
    {
        base.Dispose();
        tasks.Node.Scale = Vector3.One;
    }

    private async Task Reveal()
    {
        await waits.Until(Tutorial.IsGameFlowTutorialCompleted);
        await waits.Delay(RevealDelay);
        (tasks.Node.Scale, _isRevealed) = (Vector3.One, true);
    }
}
