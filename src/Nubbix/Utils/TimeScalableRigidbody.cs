using System.Numerics;

namespace Nubbix.Utils;

public enum ForceMode
{
    /// <summary>A force applied for one fixed step.</summary>
    Force,
    Impulse,
}

/// <summary>A rigid body on which forces are multiplied by the scene's time scale, so that a steady push has the same effect in slow motion.</summary>
public sealed class TimeScalableRigidbody(Form form) : Body(form)
{
    public bool IsTimeScaleZero() => Scene.TimeScale.Effective == 0;

    public void AddForce(Vector3 force, ForceMode mode = ForceMode.Force) => Push(Impulse(force, mode));

    public void AddForceAtPosition(Vector3 force, Vector3 position, ForceMode mode = ForceMode.Force) => Push(Impulse(force, mode), position);

    private Vector3 Impulse(Vector3 force, ForceMode mode) => force * Scene.TimeScale.Effective * (mode == ForceMode.Force ? Clock.FixedStep : 1);
}
