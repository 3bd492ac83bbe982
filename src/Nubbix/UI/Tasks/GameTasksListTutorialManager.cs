using System.Numerics;
using Nubbix.Game.Services.GameTasks;

namespace Nubbix.UI.Tasks;

/// <summary>Points at a tutorial task's Claim button, or else at its Go button.</summary>
public sealed class GameTasksListTutorialManager(HelpingHand hand, IReadOnlyList<GameTaskView> cards) : IInitializable
{
    public void Initialize() => hand.Tap(() => Find(card => card.ClaimButton) ?? Find(card => card.PlayButton), delay: 1);

    private Vector2? Find(Func<GameTaskView, RectNode> button)
    {
        foreach (var card in cards)
        {
            if (card.AssignedTask is ITutorialGameTask && button(card) is { IsActiveInTree: true } found)
                return found.MiddleOnScreen + new Vector2(52, -32);
        }
        return null;
    }
}
