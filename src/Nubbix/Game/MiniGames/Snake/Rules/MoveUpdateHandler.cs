namespace Nubbix.Game.MiniGames.Snake.Rules;

/// <summary>Moves the snake forward by one cell.</summary>
public sealed class MoveUpdateHandler(SnakeSegmentsManager segments, Field field, SnakeAudioManager audio) : IUpdateHandler
{
    private Direction _previous = Direction.Up;

    public Task<bool> Update(Direction direction)
    {
        segments.Move(field.GetNeighbourCell(segments.Head.Cell, direction), direction);
        if (direction != _previous)
            audio.Play(SnakeAudio.Turn);
        _previous = direction;
        return Task.FromResult(false);
    }
}
