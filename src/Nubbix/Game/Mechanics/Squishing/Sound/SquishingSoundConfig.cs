namespace Nubbix.Game.Mechanics.Squishing.Sound;

/// <summary>Settings of the stretch and slap sounds. Distances are in mesh units; MagnitudeMin and MagnitudeMax limit the drag speed, in mesh units per second.</summary>
public sealed record SquishingSoundConfig
{
    /// <summary>Distance that a patch must be dragged before the stretch sound starts.</summary>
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

    /// <summary>Slap volume (0 to 1) after a touch without a pull. It rises to 1 at a pull of FullSlapDist.</summary>
    public float SoftestSlap { get; init; } = 0.25f;
    public float FullSlapDist { get; init; } = 2;
}
