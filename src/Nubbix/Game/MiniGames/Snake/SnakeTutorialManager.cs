using Nubbix.Game.MiniGames.Snake.Rules;
using Nubbix.UI.MiniGames;

namespace Nubbix.Game.MiniGames.Snake;

/// <summary>Lets the snake reach the first gift box without steering, then stops the snake until the player taps a cell.</summary>
public sealed class SnakeTutorialManager(
    HelpingHand hand, SnakeUI ui, Camera camera, Field field, SnakeStartupManager start, GrowUpdateHandler growth, SnakePathfinding pathfinding,
    TutorialUpdateHandler stop, Waits waits, TimeScale pace) : IInitializable
{
    private const double MeetingTime = 0.5;

    public void Initialize()
    {
        start.OnAnimationCompleted.AddListener(() => Show(SnakeHint.TapToStart, field.StartCell));
        start.OnStart.AddListener(() => Show(SnakeHint.CollectTheBox, null));
        growth.OnBoxCollected.AddListener(HandleBoxCollected);
        pathfinding.OnCellSelect.AddListener(HandleCellSelect);
    }

    private void HandleBoxCollected()
    {
        if (pathfinding.CanSelectCell)
            return;
        stop.ShouldStop = true;
        waits.Forget(ExplainTurns);
    }

    private async Task ExplainTurns()
    {
        await waits.Delay(MeetingTime, pace);
        pathfinding.CanSelectCell = true;
        Show(SnakeHint.TapToTurn, field.SecondBoxCell);
    }

    private void HandleCellSelect()
    {
        stop.ShouldStop = false;
        Show(null, null);
    }

    private void Show(SnakeHint? hint, Cell? cell)
    {
        ui.Show(hint);
        if (cell is null)
            hand.Leave();
        else
            hand.Tap(() => camera.ToScreen(cell.Node.WorldPosition));
    }
}
