using Nubbix.Game.MiniGames.Snake.Rules;

namespace Nubbix.Game.MiniGames.Snake;

/// <summary>Runs the snake's step loop. Each step calls the rules (IUpdateHandler) in order until one returns true.</summary>
public sealed class FieldStateUpdater(
    TutorialUpdateHandler tutorial, SelfCollisionUpdateHandler collision, GrowUpdateHandler growth, MoveUpdateHandler move, SnakePathfinding pathfinding, SnakeManager snake,
    IMiniGameManager game, IMiniGamesEventsProvider phases, Clock clock, Waits waits) : IInitializable, IResumeHandler
{
    /// <summary>Minimum time in seconds from the end of a pause to the next step, so that the player can find the snake again.</summary>
    private const float ResumeTime = 0.2f;

    private readonly IUpdateHandler[] _rules = [tutorial, collision, growth, move];
    private float _untilStep;

    public void Initialize() => phases.AddHandler(this);

    public async Task Run()
    {
        while (true)
        {
            // after a game over, the whole wait starts when the round continues
            if (game.IsPaused)
                await waits.Until(() => !game.IsPaused);
            // a late step shortens the next wait by up to a frame, so that the movement doesn't stutter
            _untilStep = Math.Clamp(_untilStep, -clock.Delta, 0) + snake.SnakeParams.IterationTime;
            await waits.Until(() => (_untilStep -= clock.Delta) <= 0 && !game.IsPaused);
            var direction = pathfinding.GetNextDirection();
            foreach (var rule in _rules)
            {
                if (await rule.Update(direction))
                    break;
            }
        }
    }

    public Task Resume()
    {
        _untilStep = Math.Max(_untilStep, ResumeTime);
        return Task.CompletedTask;
    }
}
