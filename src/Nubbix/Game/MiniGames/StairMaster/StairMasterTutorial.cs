using System.Numerics;

namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>Shows the starting tap, then stops before the first barrier until the player swipes right. The barrier hops meanwhile, because the pet hides it.</summary>
public sealed class StairMasterTutorial(
    HelpingHand hand, StairsMover mover, StairMasterBallControllerProvider balls, StairMasterStartGameProvider start, Tweens tweens, Waits waits) : IInitializable
{
    private const int AllowControlsAfter = 4;
    private const float HopHeight = 1.6f, HopTime = 0.7f, HopPause = 0.3f;

    /// <summary>Screen position of the tap hint, where the hand covers neither the pet nor the text below it.</summary>
    private static readonly Vector2 Beside = new(575, 270);

    private static readonly Vector2 Place = new(310, 190), Right = new(410, 190);

    private bool _isRunning;

    public void Initialize()
    {
        balls.Current.CanControl = false;
        hand.Tap(() => start.IsWaiting ? Beside : null);
        mover.OnStep.AddListener(CountHop);
        balls.Current.OnSwipe.AddListener(StopSwipeRight);
    }

    private void CountHop()
    {
        if (mover.Beat != AllowControlsAfter)
            return;
        mover.Pace.Pause(this);
        (balls.Current.CanControl, _isRunning) = (true, true);
        hand.Swipe(() => Place, () => Right);
        waits.Forget(ShowBarrier(mover.Next.Barriers.First().Node));
    }

    private async Task ShowBarrier(Node barrier)
    {
        while (_isRunning)
        {
            await tweens.Jump(barrier, barrier.Position, HopHeight, HopTime);
            await waits.Delay(HopPause);
        }
    }

    private void StopSwipeRight(float way)
    {
        if (!_isRunning || way < 0)
            return;
        _isRunning = false;
        mover.Pace.Resume(this);
        start.GoOn(); // after a pause, the swipe also counts as the tap that the stairs wait for
        hand.Tap(() => start.IsWaiting ? Beside : null);
    }
}
