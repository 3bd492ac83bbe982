using System.Numerics;
using SkiaSharp;
using Workshop.Clay;
using Workshop.Models.Creature;
using Workshop.Models.Foods;
using Workshop.Pictures.Kit;

namespace Workshop.Pictures;

/// <summary>The splash screen's pictures and the window icon.</summary>
public static class Splash
{
    private static readonly Dictionary<string, float> Waving = new() { ["Smile"] = 1, ["CheeksUp"] = 1, ["RightArmUp"] = 1, ["FeelersUp"] = 0.5f };
    private static readonly Dictionary<string, float> Smiling = new() { ["Smile"] = 1, ["CheeksUp"] = 1 };

    private static readonly (char Letter, uint Colour, float Turn, float Lift)[] Name =
    [
        ('N', 0xFF5E4C, -7, 6), ('u', 0xFFB020, 4, 0), ('b', 0x76D544, -4, 6), ('b', 0x2FBCF8, 5, 2), ('i', 0x9068FA, -3, 7), ('x', 0xFF78BE, 8, 0),
    ];

    public static IEnumerable<PictureRecipe> All =>
    [
        new("splash/title", Title),
        new("splash/bar", Bar),
        new("splash/backdrop", Backdrop),
        .. new[] { 16, 32, 48, 256 }.Select(size => new PictureRecipe($"window/icon-{size}", () => Icon(size))),
    ];

    public static readonly BorderRecipe BarBorder = new("splash/bar", 18, 0, 18, 0);

    private static SKImage Title()
    {
        const float size = 170;
        using var tray = new Tray(660, 250);
        var letters = new List<(Cutter Cutter, uint Colour)>();
        var left = 0f;
        foreach (var (letter, colour, turn, lift) in Name)
        {
            var (cutter, width) = Letters.Of(letter, size);
            letters.Add((cutter.Place(left + width / 2 - 48, 80 - lift, turn), colour));
            left += width * 0.97f;
        }
        letters = [.. letters.Select(l => (l.Cutter.Place((660 - left) / 2), l.Colour))];
        tray.Lay(0x7552D6, 16, [.. letters.Select(l => l.Cutter.Place(0, 12) with { Line = 42 })]);
        tray.Lay(0xFFFDF8, 14, [.. letters.Select(l => l.Cutter with { Line = 33 })]);
        foreach (var (cutter, colour) in letters)
            tray.Lay(colour, 15, cutter with { Line = 8 });
        return tray.Finish();
    }

    /// <summary>The fill of the progress bar.</summary>
    private static SKImage Bar()
    {
        using var tray = new Tray(460, 36);
        return tray.Lay(0xFFB020, 16, Cutter.Stroke(34, "M18 18H442")).Finish();
    }

    /// <summary>The background: the pet waving on its rug, surrounded by food. Space is left for the title and the progress bar.</summary>
    private static SKImage Backdrop()
    {
        const float scale = 1.5f;
        return Picture.Paint((int)(720 * scale), (int)(1280 * scale), canvas =>
        {
            canvas.Scale(scale);
            var middle = new SKPoint(360, 700);
            using var warmth = SKShader.CreateRadialGradient(middle, 820, [new(0xFFFFF3E0), new(0xFFFFDDBE), new(0xFFF9BC9C)], [0, 0.45f, 1], SKShaderTileMode.Clamp);
            using var wall = new SKPaint { Shader = warmth, IsDither = true };
            canvas.DrawPaint(wall);
            DrawRays(canvas, middle);
            DrawRug(canvas);

            Put(canvas, Burger.Recipe, 10, 418, 176, new(-20, 24, -14));
            Put(canvas, Apple.Recipe, 566, 432, 138, new(10, 22, 12));
            Put(canvas, Cake.Recipe, 548, 590, 160, new(10, 20, 10));
            Put(canvas, Banana.Recipe, 6, 590, 130, new(10, 10, -30));
            Put(canvas, new Photo(Pet.Recipe.Build, (int)(560 * scale)) { Turn = new(0, 6, 0), Poses = Waving, Margin = 0.02f, Ground = 0.97f }, 80, 462, 560);
        });
    }

    private static void DrawRays(SKCanvas canvas, SKPoint middle)
    {
        using var shader = SKShader.CreateRadialGradient(middle, 900, [new SKColor(255, 255, 255, 120), new SKColor(255, 255, 255, 0)], SKShaderTileMode.Clamp);
        using var light = new SKPaint { Shader = shader, IsAntialias = true };
        for (var ray = 0; ray < 12; ray++)
        {
            var oval = new SKRect(middle.X - 1200, middle.Y - 1200, middle.X + 1200, middle.Y + 1200);
            canvas.DrawArc(oval, ray * 30 - 97, 14, useCenter: true, light);
        }
    }

    private static void DrawRug(SKCanvas canvas)
    {
        Oval(58, 936, 604, 128, new SKColor(0xFFE08F78));
        Oval(58, 924, 604, 128, new SKColor(0xFFFFFBF4));
        Oval(92, 934, 536, 106, new SKColor(0xFFFFE3D2));
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 14);
        Oval(150, 950, 430, 66, new SKColor(120, 50, 70, 130), blur);

        void Oval(float x, float y, float width, float height, SKColor colour, SKMaskFilter? softness = null)
        {
            using var paint = new SKPaint { Color = colour, IsAntialias = true, MaskFilter = softness };
            canvas.DrawOval(new SKRect(x, y, x + width, y + height), paint);
        }
    }

    private static void Put(SKCanvas canvas, ModelRecipe model, float x, float y, float size, Vector3 turn) =>
        Put(canvas, new Photo(model.Build, (int)(size * 1.5f)) { Turn = turn }, x, y, size);

    private static void Put(SKCanvas canvas, Photo photo, float x, float y, float size)
    {
        using var image = photo.Take();
        canvas.DrawImage(image, new SKRect(x, y, x + size, y + size), new SKSamplingOptions(SKCubicResampler.Mitchell));
    }

    /// <summary>The window icon. Small sizes are cropped to the face so that it stays recognisable.</summary>
    private static SKImage Icon(int size)
    {
        var face = size < 48 ? new Box(new(-1.95f, 1.6f, 0), new(1.95f, 5.3f, 2)) : new Box(new(-2.7f, 1.1f, 0), new(2.7f, 6.3f, 2));
        using var photo = new Photo(Pet.Recipe.Build, Math.Max(size, 64)) { Turn = default, Poses = Smiling, Frame = face, Margin = 0 }.Take();
        return Picture.Paint(size, size, canvas =>
        {
            using var outline = new SKRoundRect(new SKRect(0, 0, size, size), size * 0.24f);
            canvas.ClipRoundRect(outline, antialias: true);
            using var shader = SKShader.CreateLinearGradient(default, new(0, size), [new(0xFFFFD98A), new(0xFFFF9F5A)], SKShaderTileMode.Clamp);
            using var wall = new SKPaint { Shader = shader };
            canvas.DrawPaint(wall);
            canvas.DrawImage(photo, new SKRect(0, 0, size, size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        });
    }
}
