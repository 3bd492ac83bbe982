using System.Numerics;
using SkiaSharp;
using Workshop.Clay;
using Workshop.Models.Eggs;
using Workshop.Pictures.Kit;
using static Workshop.Pictures.Kit.Cutter;

namespace Workshop.Pictures;

/// <summary>
/// The foil of each kind of egg, printed with what is inside, and the photographs "eggs/KIND" of one, "eggs/KIND-medium" and "eggs/KIND-large" of several. The print goes on from its left edge to its right one;
/// so do the first two thirds of it, which is all that fits round a small egg.
/// </summary>
public static class Foils
{
    private const int Columns = 12, Rows = 6, Field = 96;
    private const uint White = 0xFFFDF8, Ink = 0x4A3A6E, Honey = 0xFFC52E, Coral = 0xFF7062, Violet = 0x8F6BF2;

    /// <summary>Where the eggs of a heap lie, the foremost first.</summary>
    private static readonly Vector3[] Places = [new(-0.7f, 0, 0), new(0.75f, -0.05f, -0.1f), new(0.05f, 0.5f, -1.3f), new(-1.45f, 0.45f, -1.5f), new(1.5f, 0.4f, -1.5f), new(0, 1.5f, -2)];

    private static readonly uint[] Paints = [Coral, 0x2FA8F0, 0x6CC24A, Violet];

    public static IEnumerable<PictureRecipe> All =>
    [
        new("foils/crinkle", Crinkle),
        .. Kind("allreward", 0xFF4F93, _ => [(Honey, Icons.Star)]),
        .. Kind("hatandbrows", 0xFFB32E, number => [(number % 2 == 0 ? Violet : Coral, Area("M48 18 80 82H16Z", 10)), (White, Oval(48, 18, 12)), (White, Sausage(9, "M25 74H71"))]),
        .. Kind("chinandteeth", 0x1FBFB4, _ => [(White, Area("M48 24C60 12 84 16 82 40C81 54 75 58 72 74C70 86 60 86 58 74L54 62C52 55 44 55 42 62L38 74C36 86 26 86 24 74C21 58 15 54 14 40C12 16 36 12 48 24Z", 4))]),
        .. Kind("color", 0xFFF3E0, number => [(Paints[number % Paints.Length], Area("M48 10C54 26 78 40 78 60A30 30 0 0 1 18 60C18 40 42 26 48 10Z", 4))]),
        .. Kind("noseandeye", Violet, _ => [(White, Oval(48, 48, 37)), (Ink, Oval(50, 52, 21)), (White, Oval(57, 44, 8))]),
        .. Kind("tutorialegg", 0x3FB4F5, _ => [(White, Icons.Heart)]),
    ];

    /// <summary>Flat facets, each in the colour of the way in which it leans. It goes on at all edges.</summary>
    private static SKImage Crinkle()
    {
        const int size = 256, cells = 8;
        var chance = new Random(5);
        var facets = Enumerable.Range(0, cells * cells)
            .Select(i => (Middle: (new Vector2(i % cells, i / cells) + new Vector2(chance.NextSingle(), chance.NextSingle())) / cells, Lean: new Vector4(chance.NextSingle(), chance.NextSingle(), chance.NextSingle(), 1)))
            .ToArray();
        return Picture.Of([.. Enumerable.Range(0, size * size).Select(i => new Vector2(i % size, i / size) / size).Select(point => facets.MinBy(facet => Away(facet.Middle, point)).Lean)], size, size, 1);

        static float Away(Vector2 a, Vector2 b) => (a - b - Vector2.Round(a - b)).LengthSquared();
    }

    private static PictureRecipe[] Kind(string name, uint ground, Func<int, (uint Colour, Cutter Form)[]> figure)
    {
        var print = new PictureRecipe($"foils/{name}", () => Print(ground, figure));
        return [print, Heap("", 1), Heap("-medium", 3), Heap("-large", 6)];

        PictureRecipe Heap(string size, int count) => new($"eggs/{name}{size}", () => PhotoOf(print, Places[..count]));
    }

    /// <summary>Figures in staggered rows.</summary>
    private static SKImage Print(uint ground, Func<int, (uint Colour, Cutter Form)[]> figure) => Picture.Paint(Columns * Field, Rows * Field, canvas =>
    {
        canvas.Clear(Opaque(ground));
        for (var row = 0; row < Rows; row++)
        {
            // the one that the left edge cuts through comes again at the right one
            for (var column = -1; column < Columns; column++)
            {
                canvas.Save();
                canvas.Translate((column + row % 2 * 0.5f) * Field, row * Field);
                canvas.Scale(0.72f, 0.72f, Field / 2f, Field / 2f);
                foreach (var (colour, form) in figure((column + Columns + 2 * row) % Columns))
                    Stamp(canvas, Opaque(colour), form);
                canvas.Restore();
            }
        }
    });

    private static SKImage PhotoOf(PictureRecipe print, IReadOnlyList<Vector3> places)
    {
        using var image = print.Make();
        using var pixels = SKBitmap.FromImage(image);
        var egg = Egg.Form(0, default).Paint((p, _) => ColourAt(pixels, p)).Scale(1 / Egg.HalfHeight);
        return new Photo(() => new Model([.. places.Select((place, i) =>
            new Part($"Egg{i}", 0.025f * MathF.Sqrt(places.Count), egg.Turn(y: 16 + i * 70, z: -8 * MathF.Cos(i * MathF.PI)).Move(place.X, place.Y, place.Z)) { Gloss = 1, Glow = 0.2f })]), 320)
            { Turn = new(-8, 0, 0) }.Take();
    }

    private static Vector4 ColourAt(SKBitmap print, Vector3 p)
    {
        const float share = 2 / 3f;
        var (around, down) = (MathF.Atan2(p.X, p.Z) / MathF.Tau + 0.5f, 0.5f - p.Y / Egg.HalfHeight / 2);
        var colour = print.GetPixel((int)(around * share * (print.Width - 1)), (int)(Math.Clamp(down, 0, 1) * share * (print.Height - 1)));
        return new Vector4(colour.Red, colour.Green, colour.Blue, 255) / 255;
    }

    private static SKColor Opaque(uint colour) => new(0xFF000000 | colour);

    /// <summary>Cutters draw in white.</summary>
    private static void Stamp(SKCanvas canvas, SKColor colour, Cutter form)
    {
        using var dye = SKColorFilter.CreateBlendMode(colour, SKBlendMode.SrcIn);
        using var paint = new SKPaint { ColorFilter = dye };
        canvas.SaveLayer(new SKRect(0, 0, Field, Field), paint); // without its bounds a layer is as large as the whole print
        form.Draw(canvas);
        canvas.Restore();
    }
}
