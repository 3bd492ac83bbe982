using System.Numerics;

namespace Workshop.Clay;

/// <summary>A shape's value at a point: the signed distance to its surface (negative inside) and its colour.</summary>
public readonly record struct Sample(float Distance, Vector4 Colour);

/// <summary>
/// A coloured solid, defined by a signed distance function. Shapes are immutable: every operation returns a new one. Angles are in degrees. Colours are sRGB, and a
/// model may use alpha for its own purposes.
/// </summary>
public sealed class Shape(Box bounds, Func<Vector3, Sample> at)
{
    /// <summary>Where two shapes are joined, their colours blend over only this fraction of the rounded seam's width, so that the colour border stays crisp.</summary>
    private const float ColourSoftness = 0.35f;

    public Box Bounds { get; } = bounds;

    public Sample At(Vector3 point) => at(point);

    /// <summary>Smooth union of shapes; <paramref name="softness"/> is the width of the rounded seam.</summary>
    public static Shape Join(float softness, params IReadOnlyList<Shape> shapes)
    {
        var parts = shapes.ToArray();
        var bounds = parts.Aggregate(parts[0].Bounds, (all, part) => all.Join(part.Bounds)).Grow(softness / 4);
        return new Shape(bounds, point =>
        {
            var nearest = parts[0].At(point);
            for (var i = 1; i < parts.Length; i++)
                if (parts[i].Bounds.DistanceTo(point) < nearest.Distance + 2 * softness)
                    nearest = Blend(nearest, parts[i].At(point), softness);
            return nearest;
        });
    }

    public Shape Join(float softness, Shape other) => Join(softness, [this, other]);

    /// <summary>Smoothly subtracts the shape <paramref name="tool"/> from this one. The cut face gets the subtracted shape's colour.</summary>
    public Shape Cut(float softness, Shape tool) => new(Bounds, point =>
    {
        var own = At(point);
        if (tool.Bounds.DistanceTo(point) > 2 * softness + Math.Max(0, -own.Distance))
            return own;
        var cut = tool.At(point);
        var share = Math.Clamp(0.5f - 0.5f * (own.Distance + cut.Distance) / softness, 0, 1);
        var colourShare = Math.Clamp(0.5f - 0.5f * (own.Distance + cut.Distance) / (softness * ColourSoftness), 0, 1);
        return new Sample(float.Lerp(own.Distance, -cut.Distance, share) + softness * share * (1 - share), Vector4.Lerp(own.Colour, cut.Colour, colourShare));
    });

    /// <summary>Smooth intersection. The result keeps this shape's colour.</summary>
    public Shape Within(float softness, Shape mould) => new(Bounds, point =>
    {
        var (own, limit) = (At(point), mould.At(point).Distance);
        var share = Math.Clamp(0.5f - 0.5f * (own.Distance - limit) / softness, 0, 1);
        return own with { Distance = float.Lerp(own.Distance, limit, share) + softness * share * (1 - share) };
    });

    public Shape Move(float x, float y, float z) => Place(Matrix4x4.CreateTranslation(x, y, z), 1);

    public Shape Turn(float x = 0, float y = 0, float z = 0) =>
        Place(Matrix4x4.CreateRotationZ(Radians(z)) * Matrix4x4.CreateRotationX(Radians(x)) * Matrix4x4.CreateRotationY(Radians(y)), 1);

    public Shape Scale(float factor) => Place(Matrix4x4.CreateScale(factor), factor);

    private Shape Place(Matrix4x4 placement, float scale)
    {
        Matrix4x4.Invert(placement, out var back);
        return new Shape(Bounds.Transform(placement), point =>
        {
            var own = At(Vector3.Transform(point, back));
            return own with { Distance = own.Distance * scale };
        });
    }

    /// <summary>Makes the shape symmetric: its half at x > 0 is mirrored and replaces the half at negative x.</summary>
    public Shape Mirror() => new(new Box(Bounds.Low with { X = -Bounds.High.X }, Bounds.High), point => At(point with { X = Math.Abs(point.X) }));

    /// <summary>Returns the mirror image across the plane x = 0.</summary>
    public Shape Flip() =>
        new(new Box(Bounds.Low with { X = -Bounds.High.X }, Bounds.High with { X = -Bounds.Low.X }), point => At(point with { X = -point.X }));

    /// <summary>Recolours the shape. The function gets a point and the current colour there.</summary>
    public Shape Paint(Func<Vector3, Vector4, Vector4> colour) => new(Bounds, point =>
    {
        var own = At(point);
        return own with { Colour = colour(point, own.Colour) };
    });

    /// <summary>Displaces the surface by <paramref name="height"/> times the relief function, which returns -1 to 1.</summary>
    public Shape Emboss(float height, Func<Vector3, float> relief) => new(Bounds.Grow(height), point =>
    {
        var own = At(point);
        return own.Distance > 4 * height ? own : own with { Distance = own.Distance - height * relief(point) };
    });

    /// <summary>Deforms the shape by mapping each point back to its undeformed position. The mapping must not stretch space much, or the signed distances become wrong.</summary>
    public Shape Bend(Box bounds, Func<Vector3, Vector3> unbend) => new(bounds, point => At(unbend(point)));

    /// <summary>The surface normal: the normalized gradient of the distance field, sampled about <paramref name="reach"/> units around the point.</summary>
    public Vector3 Normal(Vector3 point, float reach)
    {
        var (a, b, c, d) = (new Vector3(1, -1, -1), new Vector3(-1, -1, 1), new Vector3(-1, 1, -1), Vector3.One);
        var slope = a * At(point + a * reach).Distance + b * At(point + b * reach).Distance + c * At(point + c * reach).Distance + d * At(point + d * reach).Distance;
        return slope.LengthSquared() < 1e-20f ? Vector3.UnitY : Vector3.Normalize(slope);
    }

    /// <summary>The surface point at (x, y), found by ray marching from the front (+z).</summary>
    public Vector3 Front(float x, float y)
    {
        var point = new Vector3(x, y, 4);
        for (var step = 0; step < 80; step++)
            point.Z -= At(point).Distance * 0.8f;
        return point;
    }

    private static Sample Blend(Sample a, Sample b, float softness)
    {
        var share = Math.Clamp(0.5f + 0.5f * (b.Distance - a.Distance) / softness, 0, 1);
        var colourShare = Math.Clamp(0.5f + 0.5f * (b.Distance - a.Distance) / (softness * ColourSoftness), 0, 1);
        return new Sample(float.Lerp(b.Distance, a.Distance, share) - softness * share * (1 - share), Vector4.Lerp(b.Colour, a.Colour, colourShare));
    }

    private static float Radians(float degrees) => degrees * MathF.PI / 180;
}
