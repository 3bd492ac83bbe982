using Nubbix.Game.MiniGames.BubbleSmile.Board;
using Nubbix.Game.MiniGames.BubbleSmile.States;

namespace Nubbix.Game.MiniGames.BubbleSmile;

/// <summary>Starts the round when the loading screen is gone and ends it when the time is up.</summary>
public sealed class GameDirector(
    TimerManager timer, Level level, IMiniGameManager game, [Inject(NavigatorId.RootLoader)] QueueNavigator loaders, Waits waits) : IInitializable
{
    public void Initialize()
    {
        timer.Timer.OnTimeIsUp.AddListener(() => waits.Forget(HandleTimeIsUp));
        waits.Forget(Begin);
    }

    private async Task Begin()
    {
        await waits.Until(() => loaders.Current is null);
        game.StartGame();
    }

    /// <summary>Waits for a move in progress before ending the round, because that move may still add time.</summary>
    private async Task HandleTimeIsUp()
    {
        await waits.Until(() => level.CurrentState is LevelIdleState or LevelFillState);
        if (timer.Timer.TimeLeft == 0)
            game.GameOver();
        else if (!game.IsPaused)
            timer.Timer.Start();
    }
}
