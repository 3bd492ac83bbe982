namespace Nubbix.Game.Mechanics.Squishing;

/// <summary>How readily the whole body leans towards a pull.</summary>
public sealed record RotatorSettings
{
    public float RotationSpeed { get; init; } = 5;
    public float RotationRecoverySpeed { get; init; } = 30;

    /// <summary>The body leans only when the pulled patch faces up, down or aside at least so much.</summary>
    public float AxisOffsetThreshold { get; init; } = 0.35f;

    /// <summary>How firmly it keeps facing forwards.</summary>
    public float RotationSpringForce { get; init; } = 3;
}
