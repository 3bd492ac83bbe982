using System.Numerics;

namespace Nubbix.Game.Mechanics.SoftBody;

/// <summary>An ellipsoid region of the soft body that keeps its shape, such as an eye. The skin deforms around it.</summary>
public sealed record FirmPart(Vector3 Centre, Vector3 Radii)
{
    /// <summary>Width of the zone outside the ellipsoid in which the part's influence fades out, as a fraction of the ellipsoid's radius.</summary>
    private const float Margin = 0.6f;

    /// <summary>How strongly the skin at a position moves with this part: 1 inside the ellipsoid, falling smoothly to 0 across the margin.</summary>
    public float GripAt(Vector3 position)
    {
        var left = Math.Clamp((((position - Centre) / Radii).Length() - 1) / Margin, 0, 1);
        return 1 - left * left * (3 - 2 * left);
    }
}
