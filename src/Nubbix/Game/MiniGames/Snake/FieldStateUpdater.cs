using Nubbix.Game.MiniGames.Snake.Rules;

namespace Nubbix.Game.MiniGames.Snake;

/// <summary>Lets the row make one step after the other. The first rule that applies decides what a step is.</summary>
public sealed class FieldStateUpdater(
    TutorialUpdateHandler tutorial, SelfCollisionUpdateHandler collision, GrowUpdateHandler growth, MoveUpdateHandler move, SnakePathfinding pathfinding, SnakeManager snake,
    IMiniGameManager game, IMiniGamesEventsProvider phases, Clock clock, Waits waits) : IInitializable, IResumeHandler
{
    /// <summary>After a pause the player needs a moment to find his friends again.</summary>
    private const float ResumeTime = 0.5f;

    private readonly IUpdateHandler[] _rules = [tutorial, collision, growth, move];
    private float _untilStep;

    public void Initialize() => phases.AddHandler(this);

    public async Task Run()
    {
        while (true)
        {
            // what the last frame was too long counts for the next step: so nobody stands between two of them
            _untilStep += snake.SnakeParams.IterationTime;
            await waits.Until(() => !game.IsPaused && (_untilStep -= clock.Delta) <= 0);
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
        _untilStep += ResumeTime;
        return Task.CompletedTask;
    }
}
