using System.Numerics;
using Nubbix.Game.Friends;

namespace Nubbix.Game.MiniGames.Snake;

/// <summary>A friend in the row.</summary>
public sealed class SnakeSegment(string id) : CellContent
{
    private const float GrowTime = 1;

    [Inject] private readonly Tweens _tweens = null!;

    private readonly Friend _friend = new(id);
    private bool _isWalking;

    public Direction Direction { get; private set; }

    /// <summary>Who leads the row is a little larger.</summary>
    public bool IsHead { get; set; } = true;

    private float Size => IsHead ? 0.7f : 0.6f;

    /// <summary>Stands there at once.</summary>
    public void Put(Cell cell, Direction direction)
    {
        SetCell(cell);
        Direction = direction;
        (Node.Position, Node.Rotation, Node.Scale) = (cell.Node.Position, direction.ToRotation(), new Vector3(Size));
    }

    /// <summary>Out of the box.</summary>
    public void Grow()
    {
        Node.Scale = Vector3.Zero;
        _tweens.ScaleTo(Node, Size, GrowTime).Ease(Ease.OutBack).Follow(Scene.TimeScale);
    }

    /// <summary>From above onto its cell.</summary>
    public Task Drop(float height)
    {
        var place = Node.Position;
        Node.Position += height * Vector3.UnitY;
        return _tweens.MoveTo(Node, place, 1).Ease(Ease.OutBounce).Follow(Scene.TimeScale).Ended;
    }

    /// <summary>To a neighbouring cell. Over an edge of the field it goes by vanishing here and coming back there.</summary>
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
        return way.Follow(Scene.TimeScale).Ended;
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
