namespace Nubbix.Game.MiniGames.Snake;

/// <summary>Continues a lost round by undoing the snake's last few steps and moving the gift box to a new cell.</summary>
public sealed class SnakeRespawnManager(
    SnakeSegmentsManager segments, SnakeManager snake, BoxSpawner boxes, SnakePathfinding pathfinding, IMiniGamesEventsProvider phases) : IInitializable, IRespawnHandler
{
    public void Initialize() => phases.AddHandler(this);

    public async Task Respawn()
    {
        boxes.Clear();
        pathfinding.ClearPath();
        segments.Walk();
        await segments.GoBack(snake.SnakeParams.RespawnGoBackCount);
        boxes.Spawn();
    }
}
