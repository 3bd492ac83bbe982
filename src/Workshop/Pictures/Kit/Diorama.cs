using System.Numerics;
using SkiaSharp;

namespace Workshop.Pictures.Kit;

/// <summary>Renders a scene of several posed models with the lighting of the pet's room, for cards, rewards and offers.</summary>
public sealed record Diorama(int Width, int Height, params IReadOnlyList<Figure> Figures)
{
    private const float FieldOfView = 33;
    private const int ShadowMapSize = 1400;

    /// <summary>The point that the camera looks at. <see cref="Span"/> is the visible height at that point, in model units.</summary>
    public Vector3 Middle { get; init; } = new(0, 3, 0);
    public float Span { get; init; } = 7;

    /// <summary>The camera's downward pitch in degrees.</summary>
    public float Above { get; init; } = 8;

    /// <summary>The background gradient as RGB colours; null leaves the background transparent.</summary>
    public (uint Top, uint Bottom)? Sky { get; init; }

    /// <summary>Returns a recipe that bakes the scene as pictures/NAME.png.</summary>
    public PictureRecipe Recipe(string name) => new(name, Take);

    public SKImage Take()
    {
        var view = Matrix4x4.CreateTranslation(-Middle) * Matrix4x4.CreateRotationX(float.DegreesToRadians(Above));
        var figures = Figures.AsParallel().AsOrdered().Select(figure => (figure.IsGround, Surfaces: figure.Surfaces(view).ToList())).ToList();
        List<Surface> casters = [.. figures.Where(figure => !figure.IsGround).SelectMany(figure => figure.Surfaces)];
        Matrix4x4.Invert(view, out var toGround);
        var (sun, contact) = casters.Count == 0 ? default : (new ShadowMap(casters, ShadowMapSize), new ContactShadow(casters, toGround));
        using var models = SoftwareRenderer.Render([.. figures.SelectMany(figure => figure.Surfaces)], Width, Height, Project, (point, normal) =>
        {
            var near = contact?.At(point, normal) ?? 0;
            return ((sun?.At(point, normal) ?? 1) * (1 - 0.6f * near), 1 - 0.7f * near);
        });
        return Picture.Paint(Width, Height, canvas =>
        {
            if (Sky is var (top, bottom))
                Picture.Fade(canvas, Height, top, bottom);
            canvas.DrawImage(models, 0, 0, SKSamplingOptions.Default);
        });
    }

    private Vector3 Project(Vector3 point)
    {
        // "away", the point's depth in front of the camera, has a minimum so that points beside or behind the camera are not projected upside down
        var distance = Span / 2 / MathF.Tan(float.DegreesToRadians(FieldOfView / 2));
        var away = Math.Max(distance - point.Z, distance / 10);
        var scale = distance / away / Span;
        return new Vector3(0.5f * Width / Height + point.X * scale, 0.5f - point.Y * scale, 1 / away);
    }
}
