namespace Nubbix.Game.Mechanics.Squishing.Sound;

/// <summary>How the sound of stretched skin follows the pull. Distances are in the body's units, magnitudes in units a second.</summary>
public sealed record SquishingSoundConfig
{
    /// <summary>So far a patch must have been pulled before it can be heard.</summary>
    public float TriggerDist { get; init; } = 0.6f;
    public float DragSensitivity { get; init; } = 0.12f;
    public float MagnitudeMax { get; init; } = 100;
    public float MagnitudeMin { get; init; }
    public float PitchChangeSpeed { get; init; } = 10;
    public float PitchMax { get; init; } = 2;
    public float PitchMin { get; init; } = 0.6f;
    public float VolumeChangeSpeed { get; init; } = 10;
    public float VolumeMin { get; init; }
    public float VolumeMax { get; init; } = 1;

    /// <summary>How loud the slap is after a mere touch, and how far skin must spring back for the full one.</summary>
    public float SoftestSlap { get; init; } = 0.25f;
    public float FullSlapDist { get; init; } = 2;
}
