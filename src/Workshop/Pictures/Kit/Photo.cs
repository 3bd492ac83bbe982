using System.Numerics;
using SkiaSharp;
using Workshop.Clay;

namespace Workshop.Pictures.Kit;

/// <summary>Renders a model with the lighting of the pet's room on a transparent background, scaled to fill a square picture.</summary>
public sealed record Photo(Func<Model> Model, int Size)
{
    private const int ShadowMapSize = 700;

    /// <summary>The model's rotation in degrees: the x component turns the model to its own left, y leans it towards the camera, z tips it to the viewer's right.</summary>
    public Vector3 Turn { get; init; } = new(0, 14, 0);

    /// <summary>The empty margin on each side, as a fraction of the picture.</summary>
    public float Margin { get; init; } = 0.05f;

    /// <summary>The distance from the picture's top to the model's base, as a fraction of the picture's height; null centres the model.</summary>
    public float? Ground { get; init; }

    /// <summary>Morph target weights by name.</summary>
    public IReadOnlyDictionary<string, float> Poses { get; init; } = new Dictionary<string, float>();

    /// <summary>The region to show, in model units; by default the whole model.</summary>
    public Box? Frame { get; init; }

    public SKImage Take()
    {
        var surfaces = Surfaces(finer: 0.6f);
        var sun = new ShadowMap(surfaces, ShadowMapSize);
        return SoftwareRenderer.Render(surfaces, Size, Size, Framing(surfaces).Show, (point, normal) => (sun.At(point, normal), 1));
    }

    /// <summary>Renders the model's soft ground shadow, with the same framing as <see cref="Take"/>.</summary>
    public SKImage TakeShadow()
    {
        var surfaces = Surfaces(finer: 1);
        var frame = Framing(surfaces);
        var back = Quaternion.Inverse(Turning);
        var ground = surfaces.SelectMany(s => s.Positions).Min(p => Vector3.Transform(p, back).Y);
        var shades = new Vector4[Size * Size];
        foreach (var surface in surfaces)
        {
            var upright = surface.Positions.Select(p => Vector3.Transform(p, back)).ToArray();
            var closeness = upright.Select(p => MathF.Exp(-2.2f * (p.Y - ground))).ToArray();
            var points = upright.Select(p => frame.Show(Vector3.Transform(p with { Y = ground }, Turning)) * new Vector3(Size, Size, 1)).ToArray();
            Triangles.Fill(points, surface.Triangles, Size, Size, (pixel, _, corners, weights) =>
            {
                var shade = closeness[corners.A] * weights.X + closeness[corners.B] * weights.Y + closeness[corners.C] * weights.Z;
                shades[pixel] = Vector4.Max(shades[pixel], new Vector4(0.3f, 0.15f, 0.3f, 1) * shade * 0.55f);
            });
        }
        using var sharp = Picture.Of(shades, Size, Size, 1);
        using var soft = SKImageFilter.CreateBlur(Size * 0.02f, Size * 0.014f);
        return Picture.Paint(Size, Size, canvas =>
        {
            using var paint = new SKPaint { ImageFilter = soft };
            canvas.DrawImage(sharp, 0, 0, SKSamplingOptions.Default, paint);
        });
    }

    private Quaternion Turning
    {
        get
        {
            var turn = Vector3.DegreesToRadians(Turn);
            return Quaternion.CreateFromYawPitchRoll(0, turn.Y, 0) * Quaternion.CreateFromYawPitchRoll(turn.X, 0, 0) * Quaternion.CreateFromYawPitchRoll(0, 0, -turn.Z);
        }
    }

    private List<Surface> Surfaces(float finer)
    {
        var model = Model();
        model = model with { Parts = [.. model.Parts.Select(p => p with { Lumps = [.. p.Lumps.Select(l => l with { Cell = l.Cell * finer })] })] };
        return [.. model.Parts.Zip(model.Meshes(), (part, mesh) => Surface.Of(part, mesh, Poses, Matrix4x4.CreateFromQuaternion(Turning)))];
    }

    private Framing Framing(List<Surface> surfaces)
    {
        var shown = Frame is { } frame
            ? frame.Transform(Matrix4x4.CreateFromQuaternion(Turning))
            : surfaces.SelectMany(s => s.Positions).Aggregate(new Box(new Vector3(float.MaxValue), new Vector3(float.MinValue)), (box, p) => new Box(Vector3.Min(box.Low, p), Vector3.Max(box.High, p)));
        var scale = (1 - 2 * Margin) / Math.Max(shown.Size.X, shown.Size.Y);
        return new Framing(new Vector2((shown.Low.X + shown.High.X) / 2, shown.Low.Y), scale, Ground ?? 0.5f + shown.Size.Y * scale / 2);
    }
}

/// <summary>The orthographic projection of a photo.</summary>
internal readonly record struct Framing(Vector2 Foot, float Scale, float Ground)
{
    /// <summary>Projects a point to fractions of the picture, with y pointing down and z increasing towards the camera.</summary>
    public Vector3 Show(Vector3 p) => new((p.X - Foot.X) * Scale + 0.5f, Ground - (p.Y - Foot.Y) * Scale, p.Z);
}
