using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>A damped spring for a 3D offset: it follows a target and oscillates after release. Solved analytically, so it is stable at any time step.</summary>
public struct Spring(float quickness, float swingsPerSecond, float damping)
{
    /// <summary>Speed limit in units per second, for a pointer that jumps within one frame.</summary>
    private const float MaxSpeed = 10;

    public Vector3 Value { get; private set; }
    public Vector3 Velocity { get; private set; }

    public readonly bool IsAtRest => Value.Length() + Velocity.Length() / 20 < 0.0015f;

    /// <summary>Moves towards a target with critical damping.</summary>
    public void Follow(Vector3 goal, float seconds)
    {
        var away = Value - goal;
        var rush = Velocity + quickness * away;
        var decay = MathF.Exp(-quickness * seconds);
        Value = goal + (away + rush * seconds) * decay;
        Velocity = (Velocity - quickness * rush * seconds) * decay;
    }

    /// <summary>Jumps to the goal. The new velocity is the average of the old one and the jump's (offset / seconds), limited to MaxSpeed.</summary>
    public void Jump(Vector3 goal, float seconds)
    {
        var speed = Vector3.Lerp(Velocity, (goal - Value) / seconds, 0.5f);
        Velocity = speed * (MaxSpeed / Math.Max(MaxSpeed, speed.Length()));
        Value = goal;
    }

    /// <summary>Displaces the value, for when the spring's anchor has moved.</summary>
    public void Push(Vector3 displacement) => Value += displacement;

    /// <summary>Advances the damped oscillation around zero.</summary>
    public void Swing(float seconds)
    {
        var omega = MathF.Tau * swingsPerSecond;
        var decayRate = damping * omega;
        var dampedOmega = omega * MathF.Sqrt(1 - damping * damping);
        var (sin, cos) = MathF.SinCos(dampedOmega * seconds);
        var decay = MathF.Exp(-decayRate * seconds);
        var aside = (Velocity + decayRate * Value) / dampedOmega;
        (Value, Velocity) = ((Value * cos + aside * sin) * decay, (Velocity * cos - (decayRate * aside + dampedOmega * Value) * sin) * decay);
    }
}
