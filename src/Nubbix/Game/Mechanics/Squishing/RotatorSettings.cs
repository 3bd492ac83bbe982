namespace Nubbix.Game.Mechanics.Squishing;

/// <summary>Settings for rotating the whole body towards a pull.</summary>
public sealed record RotatorSettings
{
    public float RotationSpeed { get; init; } = 5;
    public float RotationRecoverySpeed { get; init; } = 30;

    /// <summary>The body leans along an axis only if the grabbed patch's normal has a larger component than this on it.</summary>
    public float AxisOffsetThreshold { get; init; } = 0.35f;

    /// <summary>Weight of the forward direction; higher values reduce the lean.</summary>
    public float RotationSpringForce { get; init; } = 3;
}
