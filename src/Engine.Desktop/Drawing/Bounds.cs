using System.Numerics;

namespace Engine.Desktop;

/// <summary>The box around a mesh, in its own space, or around what a picture shows of something.</summary>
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

    /// <summary>The box around this one as it is elsewhere, or in a picture.</summary>
    public Bounds Through(Matrix4x4 way)
    {
        var there = Nothing;
        for (var i = 0; i < 8; i++)
        {
            var corner = Vector4.Transform(new Vector4(Corner(i), 1), way);
            // what reaches behind the eye may be anywhere
            if (corner.W <= 0)
                return Everything;
            var point = corner.AsVector3() / corner.W;
            there = there.With(new(point, point));
        }
        return there;
    }

    public Vector3 Middle => (Low + High) / 2;

    /// <summary>Like floors, stairs and lids.</summary>
    public bool IsFlat => High.Y - Low.Y < 0.6f * Math.Min(High.X - Low.X, High.Z - Low.Z);

    /// <summary>One of eight.</summary>
    public Vector3 Corner(int i) => new((i & 1) == 0 ? Low.X : High.X, (i & 2) == 0 ? Low.Y : High.Y, (i & 4) == 0 ? Low.Z : High.Z);
}
