namespace Nubbix.UI;

public enum Direction { Vertical, Horizontal }

/// <summary>Slides its node along one axis to the coordinate EndPoint, after a delay from its creation.</summary>
public sealed class AnimatedSpawn : Component
{
    [Inject] private readonly Tweens _tweens = null!;

    public Direction MoveDirection { get; init; }
    public float EndPoint { get; init; }
    public float Duration { get; init; } = 0.3f;

    /// <summary>Delay in milliseconds.</summary>
    public int Delay { get; init; }

    protected override void OnWake()
    {
        var end = MoveDirection == Direction.Vertical ? Node.Position with { Y = EndPoint } : Node.Position with { X = EndPoint };
        _tweens.MoveTo(Node, end, Duration).Delay(Delay / 1000f);
    }
}
