using Nubbix.Game.MiniGames.BubbleSmile.Board;

namespace Nubbix.Game.MiniGames.BubbleSmile.States;

/// <summary>A board state that runs a coroutine and then sets the next state. Its waits pause with the round.</summary>
public abstract class BaseLevelState(Level level, Waits waits, TimeScale pace) : BaseState
{
    protected Level Level => level;

    public sealed override void Enter() => waits.Forget(Run);

    protected abstract Task Run();

    protected Task Wait(float seconds) => waits.Delay(seconds, pace);
}
