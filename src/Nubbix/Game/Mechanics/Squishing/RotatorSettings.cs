namespace Nubbix.Game.Mechanics.Squishing;

/// How readily the whole body leans towards a pull.
public sealed record RotatorSettings
{
    public float RotationSpeed { get; init; } = 5;
    public float RotationRecoverySpeed { get; init; } = 30;
    /// The body leans only when the pulled patch faces up, down or aside at least so much.
    public float AxisOffsetThreshold { get; init; } = 0.35f;

    /// How firmly it keeps facing forwards.
    public float RotationSpringForce { get; init; } = 3;
}
