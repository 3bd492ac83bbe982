using Nubbix.Game.MiniGames.BubbleSmile.Board;

namespace Nubbix.Game.MiniGames.BubbleSmile.States;

/// <summary>Something that the board does by itself, and then goes on to the next state. It rests with the play.</summary>
public abstract class BaseLevelState(Level level, Waits waits, TimeScale pace) : BaseState
{
    protected Level Level => level;

    public sealed override void Enter() => waits.Forget(Run);

    protected abstract Task Run();

    protected Task Wait(float seconds) => waits.Delay(seconds, pace);
}
