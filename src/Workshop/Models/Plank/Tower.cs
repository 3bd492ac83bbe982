using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Plank;

/// <summary>
/// A building in the plank game. Its roof is at y = 0; its walls reach down into the fog and are white so that the game can tint them. A target of rings on the
/// roof marks where the plank's tip should land for the highest score. Only the two visible sides have windows.
/// </summary>
public static class Tower
{
    private const float Half = 3.7f, Depth = 26, Storey = 5.4f;
    private const int Storeys = 4;

    public static readonly ModelRecipe Recipe = new("plank/tower", () =>
    {
        var (windows, flowers) = (new List<Lump>(), new List<Lump>());
        for (var number = 0; number < 2 * Storeys; number++)
        {
            var (turn, height) = (number % 2 == 0 ? 180 : -90, -3.9f - number / 2 * Storey);
            Shape Put(Shape shape) => shape.Move(0, height, Half).Turn(y: turn);

            windows.AddRange(Window(number % 3 == 0 ? Colour(0xFFE08A) : Colour(0x9ADCF8), Put));
            if (number % 4 != 1)
                flowers.AddRange(Flowers(number % 3 == 0 ? Lemon : Colour(0xFF6FA5), Put));
        }
        return new Model(
            new Part("Walls", new Lump(Block(At(0, -Depth / 2 - 0.4f, 0), At(Half, Depth / 2, Half), 0.5f, Colour(0xFFFFFF)), At(0.45f, 1.2f, 0.45f))) { Gloss = 0.2f },
            new Part("Roof", new Lump(Block(At(0, -0.42f, 0), At(Half + 0.35f, 0.42f, Half + 0.35f), 0.3f, Colour(0xFFF3E0)), At(0.3f, 0.13f, 0.3f))) { Gloss = 0.2f },
            new Part("Rings", RoofRing(2.0f, 0.12f, White), RoofRing(1.45f, 0.17f, Coral), RoofRing(0.78f, 0.22f, Colour(0xFFD34D))) { Gloss = 0.1f },
            new Part("Windows", windows),
            new Part("Flowers", flowers)) { OcclusionReach = 0.9f };
    });

    private static Lump RoofRing(float radius, float top, Vector4 colour) => new(Disc(At(0, top - 0.2f, 0), radius, 0.2f, 0.06f, colour), At(0.1f, 0.06f, 0.1f));

    private static IEnumerable<Lump> Window(Vector4 glass, Func<Shape, Shape> put)
    {
        var frame = Block(default, At(1.75f, 1.75f, 0.24f), 0.2f, White).Cut(0.05f, Block(At(0, 0, 0.3f), At(1.42f, 1.42f, 0.32f), 0.3f, White));
        var cross = Block(At(0, 0, 0.12f), At(0.1f, 1.5f, 0.09f), 0.06f, White).Join(0.03f, Block(At(0, 0, 0.12f), At(1.5f, 0.1f, 0.09f), 0.06f, White));
        return [new(put(frame), 0.2f), new(put(Block(At(0, 0, -0.1f), At(1.5f, 1.5f, 0.17f), 0.05f, glass)), 0.28f), new(put(cross), 0.1f)];
    }

    private static IEnumerable<Lump> Flowers(Vector4 colour, Func<Shape, Shape> put) =>
    [
        new(put(Block(At(0, -1.85f, 0.45f), At(1.7f, 0.34f, 0.42f), 0.14f, Wood)), 0.22f),
        .. Enumerable.Range(0, 5).Select(i => new Lump(put(Ball(At(-1.3f + i * 0.65f, -1.4f + 0.1f * (i % 2), 0.5f), 0.4f, i % 2 == 0 ? Leaf : colour)), 0.17f)),
    ];
}
