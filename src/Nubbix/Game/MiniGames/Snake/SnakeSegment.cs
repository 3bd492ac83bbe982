using System.Numerics;
using Nubbix.Game.Friends;

namespace Nubbix.Game.MiniGames.Snake;

/// <summary>One segment of the snake, shown as a friend.</summary>
public sealed class SnakeSegment(string id) : CellContent
{
    private const float GrowTime = 1;

    [Inject] private readonly Tweens _tweens = null!;

    private readonly Friend _friend = new(id);
    private bool _isWalking;

    public Direction Direction { get; private set; }

    /// <summary>Whether this is the head, which is slightly larger.</summary>
    public bool IsHead { get; set; } = true;

    private float Size => IsHead ? 0.7f : 0.6f;

    /// <summary>Places the segment on a cell without animation.</summary>
    public void Put(Cell cell, Direction direction)
    {
        SetCell(cell);
        Direction = direction;
        (Node.Position, Node.Rotation, Node.Scale) = (cell.Node.Position, direction.ToRotation(), new Vector3(Size));
    }

    /// <summary>Scales the segment in as it comes out of the gift box.</summary>
    public void Grow()
    {
        Node.Scale = Vector3.Zero;
        _tweens.ScaleTo(Node, Size, GrowTime).Ease(Ease.OutBack).Follow(Scene.TimeScale);
    }

    /// <summary>Drops the segment onto its cell from a height in world units.</summary>
    public Task Drop(float height)
    {
        var place = Node.Position;
        Node.Position += height * Vector3.UnitY;
        return _tweens.MoveTo(Node, place, 1).Ease(Ease.OutBounce).Ended;
    }

    /// <summary>
    /// Moves to an adjacent cell. When wrapping around an edge, it shrinks away and reappears on the other side. The animation continues in a pause, because the next
    /// step may follow soon after it.
    /// </summary>
    public Task MoveToCell(Cell cell, Direction direction, float seconds)
    {
        var isLooped = Field.IsLoopedCells(Cell, cell);
        SetCell(cell);
        Direction = direction;
        _tweens.Kill(Node);
        var (place, rotation) = (cell.Node.Position, direction.ToRotation());
        var way = _tweens.Sequence(Node);
        if (isLooped)
        {
            way.Append(_tweens.ScaleTo(Node, 0, seconds / 2).Ease(Ease.Linear))
                .Call(() => (Node.Position, Node.Rotation) = (place, rotation))
                .Append(_tweens.ScaleTo(Node, Size, seconds / 2).Ease(Ease.Linear));
        }
        else
        {
            way.Append(_tweens.MoveTo(Node, place, seconds).Ease(Ease.Linear))
                .Join(_tweens.To(Node, () => Node.Rotation, rotation, seconds, turned => Node.Rotation = turned).Ease(Ease.Linear))
                .Join(_tweens.ScaleTo(Node, Size, seconds));
        }
        return way.Ended;
    }

    public void Walk() => Set("Walk", isWalking: true);

    public void Idle() => Set("Idle", isWalking: false);

    public void Death()
    {
        _friend.Animator.SetTrigger("SnakeDeath1");
        _isWalking = false;
    }

    protected override void OnWake() => Node.Add(_friend);

    private void Set(string trigger, bool isWalking)
    {
        if (_isWalking == isWalking)
            return;
        _isWalking = isWalking;
        _friend.Animator.SetTrigger(trigger);
    }
}
