using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Room;

/// <summary>The dressing room: a round stage in front of an alcove with bulbs along its arch. The pet stands on y = 0.</summary>
public static class Boutique
{
    private const float Width = 3.85f, ArchBegins = 6, Front = -6;

    public static readonly ModelRecipe Recipe = new("room/boutique", () =>
    {
        var wall = Colour(0xF2B9CB);
        var alcove = Shape.Join(0.001f, Capsule(At(0, -2, Front - 1), At(0, ArchBegins, Front - 1), Width, wall), Block(At(0, 0, Front - 1), At(Width, ArchBegins, 4), 0.2f, wall));
        return new Model(
            new Part("Wall", new Lump(Block(At(0, 6, Front - 0.5f), At(14, 14, 0.5f), 0.1f, wall).Cut(0.08f, alcove), At(0.28f, 0.28f, 0.25f))) { Gloss = 0.02f },
            new Part("Alcove", new Lump(Block(At(0, 6, -10.4f), At(9, 14, 0.4f), 0.1f, Colour(0xFFC7A0)), At(1, 1, 0.3f))) { Glow = 0.25f, Gloss = 0.02f },
            new Part("Rim", new Lump(Rim, 0.14f)) { Gloss = 0.4f },
            new Part("Floor", new Lump(Block(At(0, -1, 4), At(14, 0.3f, 14), 0.1f, Colour(0xF0BE9C)), At(1, 0.2f, 1))) { Gloss = 0.25f },
            new Part("Stage",
                new Lump(Disc(At(0, -0.42f, 0.4f), 4.1f, 0.36f, 0.16f, White), At(0.2f, 0.08f, 0.2f)),
                new Lump(Disc(At(0, -0.62f, 0.4f), 4.5f, 0.3f, 0.16f, Coral), At(0.2f, 0.08f, 0.2f)),
                new Lump(Ring(At(0, -0.06f, 0.4f), 3.55f, 0.07f, Coral), 0.07f)) { Gloss = 0.3f },
            new Part("Bulbs", [.. Bulbs.Select(at => new Lump(Ball(at, 0.26f, Colour(0xFFF2B8)), 0.08f))]) { Glow = 0.85f, Gloss = 0.4f }) { OcclusionReach = 2 };
    });

    private static IEnumerable<Vector3> Bulbs =>
        Enumerable.Range(-3, 7).Select(i => MathF.SinCos(i * 0.36f)).Select(angle => At(angle.Sin * 3.9f, ArchBegins + angle.Cos * 3.9f, Front + 0.25f));

    /// <summary>A rounded trim along the alcove's edge.</summary>
    private static Shape Rim => new Shape(Box.Around(At(0, 3, Front), At(5, 9, 0.5f)), p =>
    {
        var beside = p.Y > ArchBegins ? new Vector2(p.X, p.Y - ArchBegins).Length() : Math.Abs(p.X);
        return new Sample(new Vector2(beside - 3.9f, p.Z - Front).Length() - 0.22f, White);
    }).Within(0.05f, Block(At(0, 5, Front), At(8, 8, 4), 0.1f, White));
}
