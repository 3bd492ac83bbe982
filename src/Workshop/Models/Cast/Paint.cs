using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Cast;

/// <summary>Paints bellies, cheeks and spots as vertex colours with soft borders. Thin layers of geometry would have jagged edges.</summary>
public static class Paint
{
    private static readonly Vector4 Blush = Colour(0xFF8FA0);

    /// <summary>Paints an oval on the front of the skin, mirrored across x = 0.</summary>
    public static Shape Dab(this Shape skin, float x, float y, float width, float height, Vector4 colour, float edge = 0.12f)
    {
        var at = skin.Front(x, y);
        var normal = skin.Normal(at, 0.02f);
        var (east, up) = (Along(Vector3.UnitX), Along(Vector3.UnitY));
        return skin.Paint((point, own) =>
        {
            var offset = (x == 0 ? point : point with { X = Math.Abs(point.X) }) - at;
            if (point.Z < -0.1f || offset.LengthSquared() > 4 * (width * width + height * height))
                return own;
            var outside = new Vector2(Vector3.Dot(offset, east) / width, Vector3.Dot(offset, up) / height).Length();
            return Vector4.Lerp(own, colour, Ramp(1 + edge, 1 - edge, outside));
        });

        Vector3 Along(Vector3 axis) => Vector3.Normalize(axis - normal * Vector3.Dot(axis, normal));
    }

    public static Shape Blushing(this Shape skin, float x, float y, float radius, Vector4? colour = null) =>
        skin.Dab(x, y, radius, radius * 0.75f, colour ?? Blush, 0.25f);

    public static Shape Spotted(this Shape skin, params IReadOnlyList<(Vector3 Place, float Radius, Vector4 Colour)> spots) => skin.Paint((point, own) =>
    {
        foreach (var (place, radius, colour) in spots)
            own = Vector4.Lerp(own, colour, Ramp(radius + 0.03f, radius - 0.03f, Vector3.Distance(point, place)));
        return own;
    });
}
