using System.Numerics;

namespace Workshop.Pictures.Kit;

/// <summary>Soft contact shadows that make objects appear to stand on the ground: a blurred map of how close geometry is above each ground point.</summary>
internal sealed class ContactShadow
{
    private const int Size = 200;
    private const float Softness = 0.8f;

    private readonly Matrix4x4 _toGround;
    private readonly Vector2 _low;
    private readonly float _scale;
    private float[] _closeness = new float[Size * Size];

    /// <param name="casters">The surfaces that cast the shadow.</param>
    /// <param name="toGround">Transforms from view space to a space in which y is the height above the ground.</param>
    public ContactShadow(IReadOnlyList<Surface> casters, Matrix4x4 toGround)
    {
        _toGround = toGround;
        var standing = casters.Select(s => s.Positions.Select(p => Vector3.Transform(p, toGround)).ToArray()).ToList();
        var (low, high) = (standing.SelectMany(p => p).Aggregate(Vector3.Min), standing.SelectMany(p => p).Aggregate(Vector3.Max));
        var reach = Math.Max(high.X - low.X, high.Z - low.Z) + 8 * Softness;
        (_low, _scale) = (new Vector2(low.X + high.X - reach, low.Z + high.Z - reach) / 2, Size / reach);
        foreach (var (surface, points) in casters.Zip(standing))
        {
            Triangles.Fill([.. points.Select(ToPixel)], surface.Triangles, Size, Size, (pixel, height, _, _) =>
                _closeness[pixel] = Math.Max(_closeness[pixel], MathF.Exp(-Math.Max(height, 0))));
        }
        for (var round = 0; round < 3; round++)
            _closeness = Blurred(Blurred(_closeness, 1, Size), Size, 1);
    }

    /// <summary>The shadow strength, from 0 in the open to 1 where an object touches the ground.</summary>
    public float At(Vector3 point, Vector3 normal)
    {
        var place = ToPixel(Vector3.Transform(point, _toGround));
        if (place is not { X: >= 0 and < Size, Y: >= 0 and < Size })
            return 0;
        var closeness = _closeness[(int)place.Y * Size + (int)place.X] * MathF.Exp(place.Z);
        return Math.Min(closeness, 1 / Math.Max(closeness, 1e-4f)) * Math.Clamp(Vector3.TransformNormal(normal, _toGround).Y, 0, 1);
    }

    private Vector3 ToPixel(Vector3 p) => new((p.X - _low.X) * _scale, (p.Z - _low.Y) * _scale, p.Y);

    private float[] Blurred(float[] values, int step, int lineStep)
    {
        var reach = (int)(Softness * _scale);
        var blurred = new float[values.Length];
        for (var line = 0; line < Size; line++)
        {
            var sum = 0f;
            for (var i = -reach; i < Size; i++)
            {
                sum += Value(i + reach) - Value(i - reach - 1);
                if (i >= 0)
                    blurred[line * lineStep + i * step] = sum / (2 * reach + 1);
            }

            float Value(int i) => i is >= 0 and < Size ? values[line * lineStep + i * step] : 0;
        }
        return blurred;
    }
}
