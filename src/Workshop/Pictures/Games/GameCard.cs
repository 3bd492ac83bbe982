using SkiaSharp;
using Workshop.Pictures.Kit;
using static Workshop.Clay.Shapes;

namespace Workshop.Pictures.Games;

/// <summary>One scene rendered in three formats: the card "NAME", the thumbnail "NAME-square", and the banner "NAME-wide", whose left side is kept free for text.</summary>
internal sealed record GameCard(string Name, Diorama Scene)
{
    /// <summary>The scene's offset to the right of the banner's centre, as a fraction of the banner's height.</summary>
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
