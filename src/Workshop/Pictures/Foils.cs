using System.Numerics;
using SkiaSharp;
using Workshop.Clay;
using Workshop.Models.Eggs;
using Workshop.Pictures.Kit;
using static Workshop.Pictures.Kit.Cutter;

namespace Workshop.Pictures;

/// <summary>
/// The foil texture of each egg kind, printed with symbols of the egg's contents, and pictures of one egg ("eggs/KIND") and of several ("eggs/KIND-medium",
/// "eggs/KIND-large"). Only the left two thirds of a texture fit around a small egg, so it tiles horizontally at that width as well as at full width.
/// </summary>
public static class Foils
{
    private const int Columns = 12, Rows = 6, Field = 96;
    private const uint White = 0xFFFDF8, Ink = 0x4A3A6E, Honey = 0xFFC52E, Coral = 0xFF7062, Violet = 0x8F6BF2;

    /// <summary>The positions of the eggs in a heap, front first.</summary>
    private static readonly Vector3[] Places = [new(-0.7f, 0, 0), new(0.75f, -0.05f, -0.1f), new(0.05f, 0.5f, -1.3f), new(-1.45f, 0.45f, -1.5f), new(1.5f, 0.4f, -1.5f)];

    private static readonly uint[] Paints = [Coral, 0x2FA8F0, 0x6CC24A, Violet];

    /// <summary>An egg kind: its background colour, and the symbol that shows what it contains.</summary>
    private sealed record Kind(string Name, uint Ground, Func<int, (uint Colour, Cutter Form)[]> Figure);

    private static readonly Kind[] Kinds =
    [
        new("allreward", 0xFF4F93, _ => [(Honey, Icons.Star)]),
        new("hatandbrows", 0xFFB32E, number => [(number % 2 == 0 ? Violet : Coral, Area("M48 18 80 82H16Z", 10)), (White, Oval(48, 18, 12)), (White, Stroke(9, "M25 74H71"))]),
        new("chinandteeth", 0x1FBFB4, _ => [(White, Area("M48 24C60 12 84 16 82 40C81 54 75 58 72 74C70 86 60 86 58 74L54 62C52 55 44 55 42 62L38 74C36 86 26 86 24 74C21 58 15 54 14 40C12 16 36 12 48 24Z", 4))]),
        new("color", 0xFFF3E0, number => [(Paints[number % Paints.Length], Area("M48 10C54 26 78 40 78 60A30 30 0 0 1 18 60C18 40 42 26 48 10Z", 4))]),
        new("noseandeye", Violet, _ => [(White, Oval(48, 48, 37)), (Ink, Oval(50, 52, 21)), (White, Oval(57, 44, 8))]),
        new("tutorialegg", 0x3FB4F5, _ => [(White, Icons.Heart)]),
    ];

    public static IEnumerable<PictureRecipe> All =>
    [
        new("foils/crinkle", Crinkle), new("eggs/bowl", Bowl),
        .. Kinds.SelectMany(kind => new PictureRecipe[]
        {
            new($"foils/{kind.Name}", () => Print(kind)),
            new($"eggs/{kind.Name}", () => PhotoOf(kind, Places[..1])), new($"eggs/{kind.Name}-medium", () => PhotoOf(kind, Places[..3])), new($"eggs/{kind.Name}-large", () => PhotoOf(kind, Places)),
        }),
    ];

    /// <summary>A tileable crinkle texture: flat facets, each with a random tilt stored as its colour.</summary>
    private static SKImage Crinkle()
    {
        const int size = 256, cells = 8;
        var random = new Random(5);
        var facets = Enumerable.Range(0, cells * cells)
            .Select(i => (Middle: (new Vector2(i % cells, i / cells) + new Vector2(random.NextSingle(), random.NextSingle())) / cells, Lean: new Vector4(random.NextSingle(), random.NextSingle(), random.NextSingle(), 1)))
            .ToArray();
        return Picture.Of([.. Enumerable.Range(0, size * size).Select(i => new Vector2(i % size, i / size) / size).Select(point => facets.MinBy(facet => Away(facet.Middle, point)).Lean)], size, size, 1);

        static float Away(Vector2 a, Vector2 b) => (a - b - Vector2.Round(a - b)).LengthSquared();
    }

    /// <summary>Draws the kind's symbols in staggered rows.</summary>
    private static SKImage Print(Kind kind) => Picture.Paint(Columns * Field, Rows * Field, canvas =>
    {
        canvas.Clear(Opaque(kind.Ground));
        for (var row = 0; row < Rows; row++)
        {
            // start at -1: the symbol cut by the left edge continues at the right edge
            for (var column = -1; column < Columns; column++)
            {
                canvas.Save();
                canvas.Translate((column + row % 2 * 0.5f) * Field, row * Field);
                canvas.Scale(0.72f, 0.72f, Field / 2f, Field / 2f);
                foreach (var (colour, form) in kind.Figure((column + Columns + 2 * row) % Columns))
                    Stamp(canvas, Opaque(colour), form);
                canvas.Restore();
            }
        }
    });

    private static SKImage PhotoOf(Kind kind, IReadOnlyList<Vector3> places)
    {
        var egg = EggOf(kind);
        return new Photo(() => new Model([.. places.Select((place, i) => Lay(egg, place, i, 0.025f * MathF.Sqrt(places.Count)))]), 320) { Turn = new(-8, 0, 0) }.Take();
    }

    /// <summary>A bowl with eggs of several kinds.</summary>
    private static SKImage Bowl()
    {
        Vector3[] places = [new(-0.95f, 0.75f, 0.35f), new(0, 0.9f, 0.5f), new(0.95f, 0.7f, 0.3f), new(-0.45f, 1.35f, -0.6f), new(0.55f, 1.3f, -0.6f)];
        var eggs = places.Zip(Kinds, (place, kind) => (place, Egg: EggOf(kind))).Select((laid, i) => Lay(laid.Egg, laid.place, i, 0.05f));
        var clay = Shapes.Colour(0x6FC6F5);
        var bowl = Shapes.Ball(new(0, 1.2f, 0), new Vector3(2.1f, 1.9f, 1.5f), clay)
            .Cut(0.08f, Shapes.Ball(new(0, 1.35f, 0), new Vector3(1.9f, 1.75f, 1.32f), clay)).Within(0.08f, Shapes.Block(new(0, -0.3f, 0), new(3, 1.15f, 3), 0.05f, clay));
        return new Photo(() => new Model([new Part("Bowl", 0.05f, bowl) { Gloss = 0.7f }, .. eggs]), 320) { Turn = new(-14, 0, 0) }.Take();
    }

    private static Part Lay(Shape egg, Vector3 place, int number, float cell) =>
        new($"Egg{number}", cell, egg.Turn(y: 16 + number * 70, z: -8 * MathF.Cos(number * MathF.PI)).Move(place.X, place.Y, place.Z)) { Gloss = 1, Glow = 0.2f };

    /// <summary>The egg kind that can contain any reward.</summary>
    internal static Shape AnyEgg() => EggOf(Kinds[0]);

    /// <summary>An egg in its foil, two units high and centred on the origin.</summary>
    private static Shape EggOf(Kind kind)
    {
        using var image = Print(kind);
        using var print = SKBitmap.FromImage(image);
        var (pixels, width) = (print.Pixels, print.Width);
        return Egg.Form(0, default).Paint((p, _) => ColourAt(pixels, width, p)).Scale(1 / Egg.HalfHeight);
    }

    private static Vector4 ColourAt(SKColor[] print, int width, Vector3 p)
    {
        const float share = 2 / 3f;
        var (around, down) = (MathF.Atan2(p.X, p.Z) / MathF.Tau + 0.5f, 0.5f - p.Y / Egg.HalfHeight / 2);
        var (column, row) = ((int)(around * share * (width - 1)), (int)(Math.Clamp(down, 0, 1) * share * (print.Length / width - 1)));
        var colour = print[row * width + column];
        return new Vector4(colour.Red, colour.Green, colour.Blue, 255) / 255;
    }

    private static SKColor Opaque(uint colour) => new(0xFF000000 | colour);

    /// <summary>Draws a 2D shape in a colour. A <see cref="Cutter"/> always draws in white, so it is drawn into a tinted layer.</summary>
    private static void Stamp(SKCanvas canvas, SKColor colour, Cutter form)
    {
        using var dye = SKColorFilter.CreateBlendMode(colour, SKBlendMode.SrcIn);
        using var paint = new SKPaint { ColorFilter = dye };
        canvas.SaveLayer(new SKRect(0, 0, Field, Field), paint); // without bounds, the layer would be as large as the whole texture
        form.Draw(canvas);
        canvas.Restore();
    }
}
