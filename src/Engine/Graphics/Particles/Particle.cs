using System.Numerics;

namespace Engine;

/// <summary>One particle. Angles are degrees about x, y and z (sprites rotate about z only); Life and Age are seconds.</summary>
public record struct Particle(Vector3 Position, Vector3 Size, Vector3 Angles, Color Color, float Life)
{
    public Vector3 Velocity { get; set; }
    public Vector3 Spin { get; set; }
    public float Age { get; set; }

    /// <summary>Normalised age, from 0 to 1.</summary>
    public readonly float Part => Life > 0 ? Age / Life : 0;
}
