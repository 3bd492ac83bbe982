namespace Nubbix.Game.Mechanics.Melting;

/// <summary>How a jelly takes the heat: how far it reaches, and how fast what it reaches is gone.</summary>
public sealed record MelterSettingsConfig(float ViewDistance = 1, float FadeSpeed = 1)
{
    /// <summary>How steeply the heat falls off on its way.</summary>
    public float DistanceCoef => 0.2f;

    /// <summary>The less jelly is left the farther the heat reaches, so that nobody has to hunt for the last drops.</summary>
    public float AccelerometerCurve(float progress) => 3 * progress * progress;
}
