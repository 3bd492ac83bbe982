using SkiaSharp;
using Workshop.Pictures.Kit;
using static Workshop.Clay.Shapes;

namespace Workshop.Pictures.Games;

/// <summary>One scene, photographed as the card "NAME", as "NAME-square" for small places, and as the banner "NAME-wide", which leaves its left to text.</summary>
internal sealed record GameCard(string Name, Diorama Scene)
{
    /// <summary>How far the scene stands to the right of the banner's middle, in parts of its height.</summary>
    private const float Aside = 0.4f;

    private static readonly SKColor Calm = new(0xFF6A45D6);

    public PictureRecipe Small => (Scene with { Width = 628, Height = 358 }).Recipe($"games/{Name}");

    public PictureRecipe Square => (Scene with { Width = 300, Height = 300 }).Recipe($"games/{Name}-square");

    public PictureRecipe Wide => new($"games/{Name}-wide", () =>
    {
        using var photo = (Scene with { Width = 1348, Height = 564, Middle = Scene.Middle - At(Aside * Scene.Span, 0, 0) }).Take();
        return Picture.Paint(photo.Width, photo.Height, canvas =>
        {
            canvas.DrawImage(photo, 0, 0, SKSamplingOptions.Default);
            using var shade = SKShader.CreateLinearGradient(default, new SKPoint(0.42f * photo.Width, 0), [Calm, Calm.WithAlpha(245), Calm.WithAlpha(0)], [0, 0.62f, 1], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shade, IsDither = true };
            canvas.DrawPaint(paint);
        });
    });
}
