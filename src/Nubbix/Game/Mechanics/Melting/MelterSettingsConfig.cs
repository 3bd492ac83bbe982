namespace Nubbix.Game.Mechanics.Melting;

/// <summary>Melting settings of a jelly. ViewDistance is the heat's strength: a higher value melts further and faster. FadeSpeed scales the melting speed.</summary>
public sealed record MelterSettingsConfig(float ViewDistance = 1, float FadeSpeed = 1)
{
    /// <summary>How steeply the heat falls off with distance.</summary>
    public float DistanceCoef { get; init; } = 0.2f;

    /// <summary>Maps the melting progress (0 to 1) to the growth of the heat's strength and range, so that the player needn't search for the last bits of jelly.</summary>
    public Func<float, float> AccelerometerCurve { get; init; } = progress => 3 * progress * progress;
}
