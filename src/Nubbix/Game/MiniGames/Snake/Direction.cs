using System.Numerics;

namespace Nubbix.Game.MiniGames.Snake;

public enum Direction { Left, Right, Up, Down }

public static class DirectionHelper
{
    /// <summary>Tilts friends backwards so that their faces are visible from above.</summary>
    private static readonly Quaternion Lean = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(16));

    public static GridPosition ToVector(this Direction direction) => direction switch
    {
        Direction.Left => new(-1, 0),
        Direction.Right => new(1, 0),
        Direction.Up => new(0, 1),
        Direction.Down => new(0, -1),
        _ => default,
    };

    public static Direction GetOppositeDirection(this Direction direction) => direction switch
    {
        Direction.Left => Direction.Right,
        Direction.Up => Direction.Down,
        Direction.Down => Direction.Up,
        _ => Direction.Left,
    };

    /// <summary>Returns a friend's rotation for a walking direction. Left and right are only partial turns, so that friends don't hide each other's faces.</summary>
    public static Quaternion ToRotation(this Direction direction)
    {
        var turn = direction switch { Direction.Left => 215f, Direction.Right => 145, Direction.Down => 180, _ => 0 };
        return Lean * Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(turn));
    }
}
