using System.Numerics;

namespace Workshop.Pictures.Kit;

/// <summary>A shadow map: the depth of the scene as seen from the sun.</summary>
internal sealed class ShadowMap
{
    private const int Softness = 5;

    private readonly int _size;
    private readonly float[] _depths;
    private readonly Quaternion _turn;
    private readonly Vector2 _low;
    private readonly float _scale;

    public ShadowMap(IReadOnlyList<Surface> surfaces, int size)
    {
        var side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, Daylight.ToLight));
        var up = Vector3.Cross(Daylight.ToLight, side);
        var view = new Matrix4x4(side.X, up.X, Daylight.ToLight.X, 0, side.Y, up.Y, Daylight.ToLight.Y, 0, side.Z, up.Z, Daylight.ToLight.Z, 0, 0, 0, 0, 1);
        (_size, _turn, _depths) = (size, Quaternion.CreateFromRotationMatrix(view), new float[size * size]);
        Array.Fill(_depths, float.MinValue);

        var seen = surfaces.Select(s => s.Positions.Select(p => Vector3.Transform(p, _turn)).ToArray()).ToList();
        var (low, high) = (seen.SelectMany(p => p).Aggregate(Vector3.Min), seen.SelectMany(p => p).Aggregate(Vector3.Max));
        (_low, _scale) = (new Vector2(low.X, low.Y), size / Math.Max(high.X - low.X, high.Y - low.Y));
        foreach (var (surface, points) in surfaces.Zip(seen))
            Triangles.Fill([.. points.Select(ToPixel)], surface.Triangles, size, size, (pixel, depth, _, _) => _depths[pixel] = Math.Max(_depths[pixel], depth));
    }

    /// <summary>Returns 0 in shadow, 1 in sunlight, and values in between at a shadow's soft edge.</summary>
    public float At(Vector3 point, Vector3 normal)
    {
        var spot = ToPixel(Vector3.Transform(point + normal * 6 / _scale, _turn));
        var sum = 0f;
        for (var y = -Softness; y <= Softness; y++)
            for (var x = -Softness; x <= Softness; x++)
            {
                var (column, row) = ((int)spot.X + x, (int)spot.Y + y);
                var isBeside = column < 0 || row < 0 || column >= _size || row >= _size;
                sum += isBeside || _depths[row * _size + column] < spot.Z + 4 / _scale ? 1 : 0;
            }
        return sum / ((2 * Softness + 1) * (2 * Softness + 1));
    }

    private Vector3 ToPixel(Vector3 p) => new((p.X - _low.X) * _scale, (p.Y - _low.Y) * _scale, p.Z);
}
