namespace Nubbix.Game.Mechanics.Squishing;

/// <summary>Settings for rotating the whole body towards a pull.</summary>
public sealed record RotatorSettings
{
    public float RotationSpeed { get; init; } = 5;
    public float RotationRecoverySpeed { get; init; } = 30;

    /// <summary>
    /// A pull along the up or right axis leans the body only if the grabbed patch faces along that axis (its normal's component is larger than this) and is pulled
    /// the opposite way.
    /// </summary>
    public float AxisOffsetThreshold { get; init; } = 0.35f;

    /// <summary>Multiplier for the forward component of a pull when computing the lean; higher values reduce the lean.</summary>
    public float RotationSpringForce { get; init; } = 3;
}
