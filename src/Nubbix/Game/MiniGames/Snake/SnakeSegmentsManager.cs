using Nubbix.Game.Friends;

namespace Nubbix.Game.MiniGames.Snake;

/// <summary>The snake's segments, with a history of steps that a respawn can undo.</summary>
public sealed class SnakeSegmentsManager(Field field, SnakeManager snake, Random random, Waits waits)
{
    private const float StepBackTime = 0.2f, DropHeight = 2;

    /// <summary>A history entry: a move, with the cell that the tail left, or a growth step if TailCell is null.</summary>
    private readonly record struct SnakeAction(Cell? TailCell, Direction TailDirection);

    /// <summary>Ordered from the tail to the head.</summary>
    private readonly List<SnakeSegment> _segments = [];
    private readonly Stack<SnakeAction> _history = [];
    private readonly List<string> _unusedIds = [];

    public IReadOnlyList<SnakeSegment> Segments => _segments;
    public SnakeSegment Head => _segments[^1];

    /// <summary>Spawns the first segment with a drop animation.</summary>
    public Task Appear() => SpawnAt(field.StartCell, Direction.Up).Drop(DropHeight);

    /// <summary>Adds a new head on a cell. The other segments don't move.</summary>
    public void Grow(Cell cell, Direction direction)
    {
        Head.IsHead = false;
        SpawnAt(cell, direction).Grow();
        _history.Push(default);
        foreach (var segment in _segments)
            segment.Idle();
    }

    /// <summary>Moves the head to a cell and every other segment to the cell of the one ahead.</summary>
    public void Move(Cell cell, Direction direction)
    {
        _history.Push(new(_segments[0].Cell, _segments[0].Direction));
        var time = snake.SnakeParams.IterationTime;
        for (var i = 0; i < _segments.Count - 1; i++)
            waits.Forget(_segments[i].MoveToCell(_segments[i + 1].Cell, _segments[i + 1].Direction, time));
        waits.Forget(Head.MoveToCell(cell, direction, time));
        Walk();
    }

    public void Walk()
    {
        foreach (var segment in _segments)
            segment.Walk();
    }

    /// <summary>Undoes up to this many steps.</summary>
    public async Task GoBack(int count)
    {
        for (; count > 0 && _history.TryPop(out var action); count--)
        {
            if (action.TailCell is { } cell)
                await MoveBackwards(cell, action.TailDirection);
            else
                Shrink();
        }
    }

    private Task MoveBackwards(Cell tailCell, Direction tailDirection)
    {
        // start with the head, so that each segment reads the cell of the segment behind it before that segment moves
        var moves = new List<Task>();
        for (var i = _segments.Count - 1; i > 0; i--)
            moves.Add(_segments[i].MoveToCell(_segments[i - 1].Cell, _segments[i - 1].Direction, StepBackTime));
        moves.Add(_segments[0].MoveToCell(tailCell, tailDirection, StepBackTime));
        return Task.WhenAll(moves);
    }

    private void Shrink()
    {
        Head.Leave();
        Head.Node.Destroy();
        _segments.RemoveAt(_segments.Count - 1);
        Head.IsHead = true;
    }

    /// <summary>Spawns a random character. None repeats until all have been used.</summary>
    private SnakeSegment SpawnAt(Cell cell, Direction direction)
    {
        if (_unusedIds.Count == 0)
            _unusedIds.AddRange(Characters.All.Select(character => character.Name));
        var index = random.Next(_unusedIds.Count);
        var segment = new SnakeSegment(_unusedIds[index]);
        _unusedIds.RemoveAt(index);
        field.Node.Add(new Node("Friend", segment));
        segment.Put(cell, direction);
        _segments.Add(segment);
        return segment;
    }
}
