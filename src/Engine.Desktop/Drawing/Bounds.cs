using System.Numerics;

namespace Engine.Desktop;

/// <summary>The box around a mesh, in its own space.</summary>
internal readonly record struct Bounds(Vector3 Low, Vector3 High)
{
    public static Bounds Of(ReadOnlySpan<Vector3> points)
    {
        var (low, high) = (new Vector3(float.PositiveInfinity), new Vector3(float.NegativeInfinity));
        foreach (var point in points)
            (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
        return new(low, high);
    }

    public Vector3 Middle => (Low + High) / 2;

    /// <summary>Like floors, stairs and lids.</summary>
    public bool IsFlat => High.Y - Low.Y < 0.6f * Math.Min(High.X - Low.X, High.Z - Low.Z);

    /// <summary>One of eight.</summary>
    public Vector3 Corner(int i) => new((i & 1) == 0 ? Low.X : High.X, (i & 2) == 0 ? Low.Y : High.Y, (i & 4) == 0 ? Low.Z : High.Z);
}
