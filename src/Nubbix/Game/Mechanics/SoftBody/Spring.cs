using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>A way that follows a hand and swings out when it is let go. Solved exactly, so no step is too long for it.</summary>
public struct Spring(float quickness, float swingsPerSecond, float damping)
{
    /// <summary>A finger that jumps in one frame is not infinitely fast.</summary>
    private const float FastestThrow = 10;

    public Vector3 Value { get; private set; }
    public Vector3 Velocity { get; private set; }

    public readonly bool IsAtRest => Value.Length() + Velocity.Length() / 20 < 0.0015f;

    /// <summary>Goes to a goal as fast as it can without passing it.</summary>
    public void Follow(Vector3 goal, float seconds)
    {
        var away = Value - goal;
        var rush = Velocity + quickness * away;
        var left = MathF.Exp(-quickness * seconds);
        Value = goal + (away + rush * seconds) * left;
        Velocity = (Velocity - quickness * rush * seconds) * left;
    }

    /// <summary>Is at a place at once, and keeps some of the speed with which it came there.</summary>
    public void Jump(Vector3 goal, float seconds)
    {
        var speed = Vector3.Lerp(Velocity, (goal - Value) / seconds, 0.5f);
        Velocity = speed * (FastestThrow / Math.Max(FastestThrow, speed.Length()));
        Value = goal;
    }

    /// <summary>What holds it has moved.</summary>
    public void Push(Vector3 way) => Value += way;

    /// <summary>Swings around nothing, and less each time.</summary>
    public void Swing(float seconds)
    {
        var pace = MathF.Tau * swingsPerSecond;
        var fading = damping * pace;
        var swinging = pace * MathF.Sqrt(1 - damping * damping);
        var (sin, cos) = MathF.SinCos(swinging * seconds);
        var left = MathF.Exp(-fading * seconds);
        var aside = (Velocity + fading * Value) / swinging;
        (Value, Velocity) = ((Value * cos + aside * sin) * left, (Velocity * cos - (fading * aside + swinging * Value) * sin) * left);
    }
}
