using System.Numerics;

namespace Workshop.Clay;

/// <summary>The primitive shapes from which all models are built, and shorthands for recipes.</summary>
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
            var offset = point - centre;
            var (scaled, steepness) = ((offset / radii).Length(), (offset / squares).Length());
            return new Sample(steepness < 1e-6f ? -thinnest : Math.Max(scaled * (scaled - 1) / steepness, -thinnest), colour);
        });
    }

    /// <summary>A tapered capsule: two spheres of different radius joined by a cone.</summary>
    public static Shape Capsule(Vector3 from, Vector3 to, float radius, float endRadius, Vector4 colour)
    {
        var (axis, taper) = (to - from, radius - endRadius);
        var length = axis.Length();
        if (length <= Math.Abs(taper)) // the larger sphere contains the smaller one
            return radius > endRadius ? Ball(from, radius, colour) : Ball(to, endRadius, colour);

        var (direction, lean) = (axis / length, taper / length);
        var upright = MathF.Sqrt(1 - lean * lean);
        return new Shape(Box.Around(from, new Vector3(radius)).Join(Box.Around(to, new Vector3(endRadius))), point =>
        {
            var along = Vector3.Dot(point - from, direction);
            var aside = (point - from - along * direction).Length();
            var foot = along - aside * lean / upright; // where the cone's normal through the point meets the axis
            return new Sample(foot <= 0 ? (point - from).Length() - radius
                : foot >= length ? (point - to).Length() - endRadius
                : aside * upright + along * lean - radius, colour);
        });
    }

    public static Shape Capsule(Vector3 from, Vector3 to, float radius, Vector4 colour) => Capsule(from, to, radius, radius, colour);

    /// <summary>A tube of constant radius along a smooth curve through the points.</summary>
    public static Shape Rope(float radius, Vector4 colour, params IReadOnlyList<Vector3> points) => Rope(colour, [.. points.Select(p => new Vector4(p, radius))]);

    /// <summary>A tube of varying radius along a smooth curve: w is the radius at each point.</summary>
    public static Shape Rope(Vector4 colour, params IReadOnlyList<Vector4> points)
    {
        const int steps = 5;
        var path = Enumerable.Range(0, (points.Count - 1) * steps + 1).Select(i => CatmullRom(points, i / (float)steps)).ToArray();
        return Shape.Join(points.Min(p => p.W) * 0.3f, [.. path.Zip(path.Skip(1), (a, b) => Capsule(At(a.X, a.Y, a.Z), At(b.X, b.Y, b.Z), a.W, b.W, colour))]);
    }

    /// <summary>Evaluates a Catmull-Rom spline through the points; <paramref name="along"/> is 0 at the first point, 1 at the second, and so on.</summary>
    private static Vector4 CatmullRom(IReadOnlyList<Vector4> points, float along)
    {
        var i = Math.Min((int)along, points.Count - 2);
        var (t, from, to) = (along - i, points[i], points[i + 1]);
        var (before, after) = (i > 0 ? points[i - 1] : 2 * from - to, i + 2 < points.Count ? points[i + 2] : 2 * to - from);
        return 0.5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * (t * t) + (3 * from - before - 3 * to + after) * (t * t * t));
    }

    /// <summary>A block with rounded edges; <paramref name="reach"/> is half its size.</summary>
    public static Shape Block(Vector3 centre, Vector3 reach, float rounding, Vector4 colour) =>
        new(Box.Around(centre, reach), point =>
        {
            var offset = Vector3.Abs(point - centre) - reach + new Vector3(rounding);
            return new Sample(Vector3.Max(offset, Vector3.Zero).Length() + Math.Min(Math.Max(offset.X, Math.Max(offset.Y, offset.Z)), 0) - rounding, colour);
        });

    /// <summary>An upright disc or cylinder with rounded edges.</summary>
    public static Shape Disc(Vector3 centre, float radius, float halfHeight, float rounding, Vector4 colour) =>
        new(Box.Around(centre, new Vector3(radius, halfHeight, radius)), point =>
        {
            var offset = point - centre;
            var edge = new Vector2(new Vector2(offset.X, offset.Z).Length() - radius + rounding, Math.Abs(offset.Y) - halfHeight + rounding);
            return new Sample(Vector2.Max(edge, Vector2.Zero).Length() + Math.Min(Math.Max(edge.X, edge.Y), 0) - rounding, colour);
        });

    /// <summary>A flat oval slab with a round edge, for leaves, petals and slices.</summary>
    public static Shape Slab(Vector3 centre, float radiusX, float radiusZ, float halfThickness, Vector4 colour)
    {
        var (radii, reach) = (new Vector2(radiusX, radiusZ) - new Vector2(halfThickness), new Vector3(radiusX, halfThickness, radiusZ));
        return new Shape(Box.Around(centre, reach), point =>
        {
            var offset = point - centre;
            var flat = new Vector2(offset.X, offset.Z);
            var (scaled, steepness) = ((flat / radii).Length(), (flat / (radii * radii)).Length());
            var beside = scaled <= 1 ? 0 : scaled * (scaled - 1) / steepness;
            return new Sample(new Vector2(beside, offset.Y).Length() - halfThickness, colour);
        });
    }

    /// <summary>A horizontal torus; <paramref name="thickness"/> is the radius of its tube.</summary>
    public static Shape Ring(Vector3 centre, float radius, float thickness, Vector4 colour) =>
        new(Box.Around(centre, new Vector3(radius + thickness, thickness, radius + thickness)), point =>
        {
            var offset = point - centre;
            return new Sample(new Vector2(new Vector2(offset.X, offset.Z).Length() - radius, offset.Y).Length() - thickness, colour);
        });

    /// <summary>Smoothstep from 0 at <paramref name="from"/> to 1 at <paramref name="to"/>. The two may be in descending order.</summary>
    public static float Ramp(float from, float to, float value)
    {
        var share = Math.Clamp((value - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }
}
