using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>A piece of the body that keeps its shape: an eye in its socket. Soft skin flows around it.</summary>
public sealed record FirmPart(Vector3 Centre, Vector3 Radii)
{
    /// <summary>So far beyond its rim, in radii, skin still feels it.</summary>
    private const float Margin = 0.6f;

    /// <summary>How firmly it holds the skin there: fully up to its rim, and not at all a little farther out.</summary>
    public float GripAt(Vector3 place)
    {
        var left = Math.Clamp((((place - Centre) / Radii).Length() - 1) / Margin, 0, 1);
        return 1 - left * left * (3 - 2 * left);
    }
}
