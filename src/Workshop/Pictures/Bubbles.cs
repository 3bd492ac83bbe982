using SkiaSharp;
using Workshop.Clay;
using Workshop.Models.Bubbles;
using Workshop.Models.Props;
using Workshop.Pictures.Kit;
using static Workshop.Clay.Shapes;

namespace Workshop.Pictures;

/// <summary>
/// Sprites for the bubble game, because seventy 3D models at once would be too slow on a weak computer. A bubble fills the middle four fifths of its picture; the
/// margin is for its shadow.
/// </summary>
public static class Bubbles
{
    private const int Size = 224;
    private const float Margin = 0.1f;

    public static IEnumerable<PictureRecipe> All =>
    [
        .. Bubble.All.SelectMany(bubble => (PictureRecipe[])[Photo(bubble.Key, bubble.Value.Awake), Photo($"{bubble.Key}-blinking", bubble.Value.Blinking)]),
        new("bubbles/halo", Halo),
        new("bubbles/foam", new Photo(Effects.Bubble.Build, 96) { Turn = default }.Take),
        new("bubbles/star", new Photo(Effects.Star.Build, 128) { Turn = default }.Take),
    ];

    private static PictureRecipe Photo(string name, ModelRecipe model) => new($"bubbles/{name}", () =>
    {
        using var photo = new Photo(model.Build, Size) { Turn = default, Margin = Margin, Frame = Box.Around(default, At(0.5f, 0.5f, 0.5f)) }.Take();
        using var shadow = SKImageFilter.CreateDropShadow(0, Size * 0.035f, Size * 0.022f, Size * 0.022f, new SKColor(0x90182058));
        return Picture.Paint(Size, Size, canvas =>
        {
            using var paint = new SKPaint { ImageFilter = shadow };
            canvas.DrawImage(photo, 0, 0, SKSamplingOptions.Default, paint);
        });
    });

    /// <summary>A glow drawn behind a bubble and slightly larger than it. Neighbouring halos merge into one outline around a group.</summary>
    private static SKImage Halo() => Picture.Paint(Size, Size, canvas =>
    {
        using var glow = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.5f);
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true, MaskFilter = glow };
        canvas.DrawCircle(Size / 2f, Size / 2f, Size * (0.5f - Margin) * 1.13f, paint);
    });
}
