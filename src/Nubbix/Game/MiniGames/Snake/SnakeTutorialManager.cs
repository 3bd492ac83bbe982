using System.Numerics;
using Nubbix.Game.MiniGames.Snake.Rules;
using Nubbix.UI.MiniGames;

namespace Nubbix.Game.MiniGames.Snake;

/// <summary>Lets the snake reach the first gift box without steering, then stops the snake until the player taps a cell.</summary>
public sealed class SnakeTutorialManager(
    HelpingHand hand, SnakeUI ui, Camera camera, Field field, SnakeStartupManager start, GrowUpdateHandler growth, SnakePathfinding pathfinding,
    TutorialUpdateHandler stop, Waits waits) : IInitializable
{
    private const double MeetingTime = 0.5;

    /// <summary>Where the hand asks for the first tap, as a fraction of the screen. Any other place would do.</summary>
    private static readonly Vector2 StartPlace = new(0.5f, 0.4f);

    public void Initialize()
    {
        start.OnAnimationCompleted.AddListener(() => Show(SnakeHint.TapToStart, StartPlace * Camera.Screen));
        start.OnStart.AddListener(() => Show(SnakeHint.CollectTheBox, null));
        growth.OnBoxCollected.AddListener(HandleBoxCollected);
        pathfinding.OnCellSelect.AddListener(_ => HandleCellSelect());
    }

    private void HandleBoxCollected()
    {
        if (pathfinding.CanSelectCell)
            return;
        stop.ShouldStop = true;
        Show(null, null);
        waits.Forget(ExplainTurns);
    }

    private async Task ExplainTurns()
    {
        await waits.Delay(MeetingTime);
        pathfinding.CanSelectCell = true;
        Show(SnakeHint.TapToTurn, camera.ToScreen(field.SecondBoxCell.Node.WorldPosition));
    }

    private void HandleCellSelect()
    {
        stop.ShouldStop = false;
        Show(null, null);
    }

    private void Show(SnakeHint? hint, Vector2? place)
    {
        ui.Show(hint);
        if (place is null)
            hand.Leave();
        else
            hand.Tap(() => place);
    }
}
