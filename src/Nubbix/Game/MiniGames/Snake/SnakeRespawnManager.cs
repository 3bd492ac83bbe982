namespace Nubbix.Game.MiniGames.Snake;

/// <summary>A lost play goes on some steps before its end, with the box elsewhere.</summary>
public sealed class SnakeRespawnManager(
    SnakeSegmentsManager segments, SnakeManager snake, BoxSpawner boxes, SnakePathfinding pathfinding, IMiniGamesEventsProvider phases) : IInitializable, IRespawnHandler
{
    public void Initialize() => phases.AddHandler(this);

    public async Task Respawn()
    {
        pathfinding.ClearPath();
        segments.Walk();
        await segments.GoBack(snake.SnakeParams.RespawnGoBackCount);
        boxes.Spawn();
    }
}
