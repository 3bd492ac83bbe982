namespace Nubbix.Game.Mechanics.Squishing;

/// How readily the whole body leans towards a pull.
public sealed record RotatorSettings
{
    public float RotationSpeed { get; init; } = 5;
    public float RotationRecoverySpeed { get; init; } = 30;
    public float AxisOffsetThreshold { get; init; } = 0.05f;
    public float RotationSpringForce { get; init; } = 1;
}
