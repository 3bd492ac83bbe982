using System.Numerics;
using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI.Tasks;

/// <summary>Shows the way to the tasks, once it is there.</summary>
public sealed class GameTasksButtonTutorialManager(HelpingHand hand, GameTasksButton tasks, ITutorialService tutorial) : ButtonLesson(hand, tasks.Button, tutorial, TutorialStep.RewardsOpening)
{
    protected override Vector2 Rim => new(16, -20);
}
