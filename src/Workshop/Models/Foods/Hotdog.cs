using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Foods;

public static class Hotdog
{
    public static readonly ModelRecipe Recipe = Food.Recipe("hotdog", 0.5f, () =>
    {
        var bun = Capsule(At(-0.95f, 0, 0), At(0.95f, 0, 0), 0.58f, Crust).Cut(0.14f, Capsule(At(-1.8f, 0.36f, 0), At(1.8f, 0.36f, 0), 0.34f, Dough));
        var sausage = Rope(Colour(0xD4502F), new(-1.42f, 0.5f, 0, 0.27f), new(-0.7f, 0.38f, 0, 0.32f), new(0.7f, 0.38f, 0, 0.32f), new(1.42f, 0.5f, 0, 0.27f));
        var mustard = Rope(0.075f, Lemon, [.. Enumerable.Range(0, 11).Select(i => At(-1.1f + i * 0.22f, 0.71f - (i % 2 == 0 ? 0.03f : 0), i % 2 == 0 ? 0.16f : -0.16f))]);
        return [new Lump(Tipped(bun), 0.065f), new Lump(Tipped(sausage), 0.06f), new Lump(Tipped(mustard), 0.04f)];
    });

    /// <summary>Tilts a shape forward so that the filling is visible.</summary>
    private static Shape Tipped(Shape flat) => flat.Turn(x: 42, z: 8).Move(0, 0.68f, 0);
}
