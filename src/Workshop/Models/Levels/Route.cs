using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Levels;

/// <summary>The layout of the level map's path, which runs on y = 0 from the front (z = +15) to the back (z = -17).</summary>
internal static class Route
{
    public const int Levels = 25;

    private static readonly float[] Sides = [0.2f, -0.5f, -0.75f, -0.1f, 0.65f, 0, -0.7f, -0.05f, 0.6f, -0.35f, 0.5f, 0.85f, 0.1f, -0.7f, -0.4f, 0.5f, 0.7f, 0, -0.7f, -0.3f, 0.55f, 0.6f, -0.1f, -0.6f, 0];

    /// <summary>The z position of each level. The gaps are larger where the bridge and the bends need room.</summary>
    private static readonly float[] Depths = [14.8f, 13.5f, 12.2f, 9.9f, 8.6f, 7.3f, 6, 4.7f, 3.4f, 1.75f, 0.6f, -1.5f, -2.67f, -3.84f, -5.01f, -6.18f, -7.35f, -8.52f, -9.69f, -10.86f, -12.03f, -13.2f, -14.37f, -15.54f, -16.71f];

    /// <summary>The course of the brook as (x, z) points. It crosses the path between levels 9 and 10.</summary>
    private static readonly Vector2[] Brook = [new(-3.6f, 1.5f), new(-2.4f, 1.95f), new(-1.3f, 2.55f), new(-0.3f, 2.72f), new(0.6f, 2.45f), new(1.5f, 2.4f), new(2.4f, 2.85f), new(3.8f, 3.1f)];

    public static Vector3 Place(int level) => At(Sides[level - 1], 0, Depths[level - 1]);

    public static Shape Bed(float halfWidth, Vector4 colour) => Along(Brook, halfWidth, -0.1f, 0.4f, colour);

    /// <summary>The path between two levels, curving from one level marker to the next.</summary>
    public static Shape Path(int from, int to, Vector4 colour) => Along([.. Enumerable.Range(from, to - from).SelectMany(Stride), Flat(Place(to))], 0.3f, -0.07f, 0.1f, colour);

    /// <summary>The distance along z by which a point lies behind the brook; negative in front of it.</summary>
    public static float BeyondBrook(Vector3 point)
    {
        var i = 1;
        while (i < Brook.Length - 1 && point.X > Brook[i].X)
            i++;
        var (from, to) = (Brook[i - 1], Brook[i]);
        return float.Lerp(from.Y, to.Y, (point.X - from.X) / (to.X - from.X)) - point.Z;
    }

    private static IEnumerable<Vector2> Stride(int level)
    {
        var (from, to) = (Place(level), Place(level + 1));
        return Enumerable.Range(0, 5).Select(i => new Vector2(float.Lerp(from.X, to.X, Ramp(0, 1, i / 5f)), float.Lerp(from.Z, to.Z, i / 5f)));
    }

    private static Vector2 Flat(Vector3 point) => new(point.X, point.Z);

    /// <summary>A band with rounded edges that follows a polyline on the ground.</summary>
    private static Shape Along(Vector2[] points, float halfWidth, float middle, float halfHeight, Vector4 colour)
    {
        const float rounding = 0.05f;
        var (low, high) = (points.Aggregate(Vector2.Min), points.Aggregate(Vector2.Max));
        var bounds = new Box(At(low.X - halfWidth, middle - halfHeight, low.Y - halfWidth), At(high.X + halfWidth, middle + halfHeight, high.Y + halfWidth));
        return new Shape(bounds, point =>
        {
            var (at, nearest) = (Flat(point), float.MaxValue);
            for (var i = 1; i < points.Length; i++)
            {
                var line = points[i] - points[i - 1];
                var share = Math.Clamp(Vector2.Dot(at - points[i - 1], line) / line.LengthSquared(), 0, 1);
                nearest = Math.Min(nearest, (points[i - 1] + line * share - at).LengthSquared());
            }
            var edge = new Vector2(MathF.Sqrt(nearest) - halfWidth + rounding, Math.Abs(point.Y - middle) - halfHeight + rounding);
            return new Sample(Vector2.Max(edge, Vector2.Zero).Length() + Math.Min(Math.Max(edge.X, edge.Y), 0) - rounding, colour);
        });
    }
}
