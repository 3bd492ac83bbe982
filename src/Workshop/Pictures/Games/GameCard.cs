using SkiaSharp;
using Workshop.Pictures.Kit;
using static Workshop.Clay.Shapes;

namespace Workshop.Pictures.Games;

/// <summary>
/// How a mini game is advertised: one scene, photographed as the card "NAME" and as the wide banner "NAME-wide", which leaves
/// its left to text. Both have round corners.
/// </summary>
internal sealed record GameCard(string Name, Diorama Scene)
{
    private const int Corner = 60;
    private const float BannerShift = 0.4f;

    private static readonly SKColor Calm = new(0xFF6A45D6);

    public PictureRecipe Small => new($"games/{Name}", () => Round(Scene with { Width = 628, Height = 358 }, _ => { }));

    public PictureRecipe Wide =>
        new($"games/{Name}-wide", () => Round(Scene with { Width = 1348, Height = 564, Middle = Scene.Middle - At(BannerShift * Scene.Span, 0, 0) }, CalmLeft));

    private static SKImage Round(Diorama scene, Action<SKCanvas> finish)
    {
        using var photo = scene.Take();
        return Picture.Paint(photo.Width, photo.Height, canvas =>
        {
            canvas.ClipRoundRect(new SKRoundRect(new SKRect(0, 0, photo.Width, photo.Height), Corner), antialias: true);
            canvas.DrawImage(photo, 0, 0, SKSamplingOptions.Default);
            finish(canvas);
        });
    }

    private static void CalmLeft(SKCanvas canvas)
    {
        var width = canvas.LocalClipBounds.Width;
        using var shade = SKShader.CreateLinearGradient(default, new SKPoint(0.42f * width, 0), [Calm, Calm.WithAlpha(245), Calm.WithAlpha(0)], [0, 0.62f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shade, IsDither = true };
        canvas.DrawPaint(paint);
    }
}
