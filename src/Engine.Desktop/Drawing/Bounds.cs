using System.Numerics;

namespace Engine.Desktop;

/// <summary>An axis-aligned bounding box, in mesh, world or normalised device coordinates.</summary>
internal readonly record struct Bounds(Vector3 Low, Vector3 High)
{
    public static readonly Bounds Nothing = new(new(float.PositiveInfinity), new(float.NegativeInfinity));
    public static readonly Bounds Everything = new(new(float.NegativeInfinity), new(float.PositiveInfinity));

    public static Bounds Of(ReadOnlySpan<Vector3> points)
    {
        var bounds = Nothing;
        foreach (var point in points)
            bounds = bounds.With(new(point, point));
        return bounds;
    }

    public Bounds With(Bounds other) => new(Vector3.Min(Low, other.Low), Vector3.Max(High, other.High));

    public Bounds Grown(Vector3 margin) => new(Low - margin, High + margin);
    public bool Touches(Bounds other) => Vector3.LessThanOrEqualAll(Low, other.High) && Vector3.LessThanOrEqualAll(other.Low, High);

    /// <summary>Returns the bounds of this box after a transform or projection.</summary>
    public Bounds Through(Matrix4x4 transform)
    {
        var there = Nothing;
        for (var i = 0; i < 8; i++)
        {
            var corner = Vector4.Transform(new Vector4(Corner(i), 1), transform);
            // a box that extends behind the camera may project anywhere
            if (corner.W <= 0)
                return Everything;
            var point = corner.AsVector3() / corner.W;
            there = there.With(new(point, point));
        }
        return there;
    }

    public Vector3 Middle => (Low + High) / 2;

    /// <summary>True for wide, low shapes such as floors, stairs and lids.</summary>
    public bool IsFlat => High.Y - Low.Y < 0.6f * Math.Min(High.X - Low.X, High.Z - Low.Z);

    /// <summary>Returns a corner by its index, 0 to 7.</summary>
    public Vector3 Corner(int i) => new((i & 1) == 0 ? Low.X : High.X, (i & 2) == 0 ? Low.Y : High.Y, (i & 4) == 0 ? Low.Z : High.Z);
}
