using System.Numerics;

namespace Workshop.Clay;

/// <summary>The lumps that everything is pressed together from, and short names for writing recipes.</summary>
public static class Shapes
{
    public static Vector3 At(float x, float y, float z) => new(x, y, z);

    public static Vector4 Colour(uint rgb) => new(((rgb >> 16) & 255) / 255f, ((rgb >> 8) & 255) / 255f, (rgb & 255) / 255f, 1);

    public static Shape Ball(Vector3 centre, float radius, Vector4 colour) =>
        new(Box.Around(centre, new Vector3(radius)), point => new Sample((point - centre).Length() - radius, colour));

    /// <summary>An ellipsoid. Its distance is a first-order estimate, exact at the surface.</summary>
    public static Shape Ball(Vector3 centre, Vector3 radii, Vector4 colour)
    {
        var (squares, thinnest) = (radii * radii, Math.Min(radii.X, Math.Min(radii.Y, radii.Z)));
        return new Shape(Box.Around(centre, radii), point =>
        {
            var way = point - centre;
            var (scaled, steepness) = ((way / radii).Length(), (way / squares).Length());
            return new Sample(steepness < 1e-6f ? -thinnest : Math.Max(scaled * (scaled - 1) / steepness, -thinnest), colour);
        });
    }

    /// <summary>A sausage whose ends may differ in size.</summary>
    public static Shape Capsule(Vector3 from, Vector3 to, float radius, float endRadius, Vector4 colour)
    {
        var axis = to - from;
        return new Shape(Box.Around(from, new Vector3(radius)).Join(Box.Around(to, new Vector3(endRadius))), point =>
        {
            var share = Math.Clamp(Vector3.Dot(point - from, axis) / axis.LengthSquared(), 0, 1);
            return new Sample((point - from - axis * share).Length() - float.Lerp(radius, endRadius, share), colour);
        });
    }

    public static Shape Capsule(Vector3 from, Vector3 to, float radius, Vector4 colour) => Capsule(from, to, radius, radius, colour);

    /// <summary>A sausage through several points.</summary>
    public static Shape Rope(float radius, Vector4 colour, params IReadOnlyList<Vector3> points) =>
        Shape.Join(radius * 0.5f, [.. points.Zip(points.Skip(1), (from, to) => Capsule(from, to, radius, colour))]);

    /// <summary>A block with rounded edges; <paramref name="reach"/> is half its size.</summary>
    public static Shape Block(Vector3 centre, Vector3 reach, float rounding, Vector4 colour) =>
        new(Box.Around(centre, reach), point =>
        {
            var way = Vector3.Abs(point - centre) - reach + new Vector3(rounding);
            return new Sample(Vector3.Max(way, Vector3.Zero).Length() + Math.Min(Math.Max(way.X, Math.Max(way.Y, way.Z)), 0) - rounding, colour);
        });

    /// <summary>An upright disc or cylinder with rounded edges.</summary>
    public static Shape Disc(Vector3 centre, float radius, float halfHeight, float rounding, Vector4 colour) =>
        new(Box.Around(centre, new Vector3(radius, halfHeight, radius)), point =>
        {
            var way = point - centre;
            var edge = new Vector2(new Vector2(way.X, way.Z).Length() - radius + rounding, Math.Abs(way.Y) - halfHeight + rounding);
            return new Sample(Vector2.Max(edge, Vector2.Zero).Length() + Math.Min(Math.Max(edge.X, edge.Y), 0) - rounding, colour);
        });

    /// <summary>A flat oval slab with a round edge: leaves, petals, slices.</summary>
    public static Shape Slab(Vector3 centre, float radiusX, float radiusZ, float halfThickness, Vector4 colour)
    {
        var (radii, reach) = (new Vector2(radiusX, radiusZ) - new Vector2(halfThickness), new Vector3(radiusX, halfThickness, radiusZ));
        return new Shape(Box.Around(centre, reach), point =>
        {
            var way = point - centre;
            var flat = new Vector2(way.X, way.Z);
            var (scaled, steepness) = ((flat / radii).Length(), (flat / (radii * radii)).Length());
            var beside = scaled <= 1 ? 0 : scaled * (scaled - 1) / steepness;
            return new Sample(new Vector2(beside, way.Y).Length() - halfThickness, colour);
        });
    }

    /// <summary>A ring that lies flat.</summary>
    public static Shape Ring(Vector3 centre, float radius, float thickness, Vector4 colour) =>
        new(Box.Around(centre, new Vector3(radius + thickness, thickness, radius + thickness)), point =>
        {
            var way = point - centre;
            return new Sample(new Vector2(new Vector2(way.X, way.Z).Length() - radius, way.Y).Length() - thickness, colour);
        });

    /// <summary>0 below <paramref name="from"/>, 1 above <paramref name="to"/>, a soft ramp between.</summary>
    public static float Ramp(float from, float to, float value)
    {
        var share = Math.Clamp((value - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }
}
