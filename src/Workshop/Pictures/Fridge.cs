using System.Numerics;
using SkiaSharp;
using Workshop.Clay;
using Workshop.Pictures.Kit;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Pictures;

/// <summary>Pictures for the fridge: its inside, a shelf, and the drawer at its bottom. They are as wide as the screen; 1 model unit is 100 UI units.</summary>
public static class Fridge
{
    private const int Width = 900, Height = 1600;

    /// <summary>The walls. The opening leaves room for the header above it.</summary>
    private static readonly ModelRecipe Inside = new("fridge/inside", () => new Model(
        new Part("Back", new Lump(Block(At(0, 0, -2.4f), At(5, 7.6f, 0.3f), 0.05f, White)
            .Emboss(0.05f, p => MathF.Cos(p.X * 7.5f)).Paint((p, _) => Vector4.Lerp(Colour(0xD3EDF3), Colour(0xFFF9EC), Ramp(-2, 5.5f, p.Y))), At(0.07f, 0.5f, 0.1f))) { Gloss = 0.3f, Glow = 0.35f },
        new Part("Door", new Lump(Block(At(0, 0, -0.9f), At(5, 7.6f, 1.2f), 0.1f, Colour(0x8FDCCB)).Cut(0.16f, Block(At(0, -0.72f, 0), At(3.36f, 5.82f, 4), 0.85f, Colour(0xC4F4EA))), 0.09f)) { Gloss = 0.6f })
        { OcclusionReach = 0.8f });

    private static readonly ModelRecipe Plate = new("fridge/shelf", () => new Model(new Part("Shelf",
        new Lump(Block(At(0, -0.06f, 0), At(3.02f, 0.07f, 1.1f), 0.06f, Colour(0xDDF7FF)), At(0.2f, 0.04f, 0.12f)),
        new Lump(Capsule(At(-2.96f, -0.05f, 1.1f), At(2.96f, -0.05f, 1.1f), 0.14f, White), At(0.2f, 0.04f, 0.04f))) { Gloss = 0.8f, Glow = 0.3f }));

    private static readonly ModelRecipe Box = new("fridge/drawer", () => new Model(new Part("Drawer",
        new Lump(Block(default, At(3.08f, 1.3f, 0.5f), 0.34f, Violet), 0.08f),
        new Lump(Block(At(0, 1.1f, 0.1f), At(3.2f, 0.2f, 0.56f), 0.18f, Colour(0xBBA6F6)), 0.07f),
        new Lump(Rope(0.13f, White, At(-0.8f, 0.25f, 0.45f), At(-0.62f, 0.1f, 0.75f), At(0, 0.02f, 0.82f), At(0.62f, 0.1f, 0.75f), At(0.8f, 0.25f, 0.45f)), 0.045f)) { Gloss = 0.55f }) { OcclusionReach = 0.6f });

    public static IEnumerable<PictureRecipe> All =>
    [
        new Diorama(Width, Height, new Figure(Inside) { IsGround = true }) { Middle = default, Span = 12.8f, Above = 0 }.Recipe("fridge/inside"),
        new("fridge/shelf", () => Strip(new Figure(Plate) { Turn = At(16, 0, 0) }, height: 150)),
        new("fridge/drawer", () => Strip(new Figure(Box), height: 330)),
    ];

    /// <summary>Renders a wide, low figure at the scale of the whole screen and cuts the picture to its middle rows, with a soft shadow below.</summary>
    private static SKImage Strip(Figure figure, int height)
    {
        using var screen = new Diorama(Width, Height, figure) { Middle = default, Span = 12.8f, Above = 0 }.Take();
        using var shadow = SKImageFilter.CreateDropShadow(0, 12, 9, 9, new SKColor(0x40, 0x50, 0x80, 0x50));
        return Picture.Paint(Width, height, canvas =>
        {
            using var paint = new SKPaint { ImageFilter = shadow };
            canvas.DrawImage(screen, 0, (height - Height) / 2f, SKSamplingOptions.Default, paint);
        });
    }
}
