using System.Numerics;

namespace Workshop.Clay;

/// <summary>An axis-aligned bounding box.</summary>
public readonly record struct Box(Vector3 Low, Vector3 High)
{
    public static Box Around(Vector3 centre, Vector3 reach) => new(centre - reach, centre + reach);

    public Vector3 Size => High - Low;

    public Box Grow(float by) => new(Low - new Vector3(by), High + new Vector3(by));

    public Box Join(Box other) => new(Vector3.Min(Low, other.Low), Vector3.Max(High, other.High));

    public float DistanceTo(Vector3 point) => Vector3.Max(Vector3.Max(Low - point, point - High), Vector3.Zero).Length();

    public Box Transform(Matrix4x4 matrix)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (var corner = 0; corner < 8; corner++)
        {
            var point = Vector3.Transform(new Vector3((corner & 1) == 0 ? Low.X : High.X, (corner & 2) == 0 ? Low.Y : High.Y, (corner & 4) == 0 ? Low.Z : High.Z), matrix);
            (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
        }
        return new Box(low, high);
    }
}
