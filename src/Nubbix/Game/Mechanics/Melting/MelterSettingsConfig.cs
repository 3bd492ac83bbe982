namespace Nubbix.Game.Mechanics.Melting;

/// <summary>Melting settings of a jelly: the range of the heat (ViewDistance) and the melting speed (FadeSpeed).</summary>
public sealed record MelterSettingsConfig(float ViewDistance = 1, float FadeSpeed = 1)
{
    /// <summary>How steeply the heat falls off with distance.</summary>
    public float DistanceCoef { get; init; } = 0.2f;

    /// <summary>Maps the melting progress (0 to 1) to the growth of the heat's range, so that the player needn't search for the last bits of jelly.</summary>
    public Func<float, float> AccelerometerCurve { get; init; } = progress => 3 * progress * progress;
}
