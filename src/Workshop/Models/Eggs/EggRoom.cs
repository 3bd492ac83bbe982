using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Eggs;

/// <summary>The room in which eggs are opened: a wall with a brightly lit niche.</summary>
public static class EggRoom
{
    /// <summary>The z position of the wall; the egg is at z = 0.</summary>
    private const float Wall = -7;

    private static readonly Vector4 Paint = Colour(0xCDBBF3), Panel = Colour(0xB9A3EC), Light = Colour(0xFFF0CE);

    public static readonly ModelRecipe Recipe = new("eggs/room", () => new Model(
    [
        new Part("Wall", new Lump(Block(At(0, 11, Wall - 0.5f), At(15, 14, 0.5f), 0.1f, Paint).Cut(0.15f, Arch(3.75f, 3, Light)), At(0.3f, 0.3f, 0.25f))) { Gloss = 0.03f },
        new Part("Niche", new Lump(Block(At(0, 7, Wall - 1.6f), At(6, 8, 0.3f), 0.1f, Light).Paint((p, _) =>
            Vector4.Lerp(Colour(0xFFF9E6), Colour(0xFFDFA6), Ramp(1, 6.2f, (At(p.X, p.Y, 0) - At(0, 7, 0)).Length()))), At(0.25f, 0.25f, 0.3f))) { Gloss = 0, Glow = 0.92f },
        new Part("Frame", 0.095f, Arch(4.1f, 0.35f, White).Cut(0.1f, Arch(3.7f, 3, White)).Move(0, 0, 0.1f)) { Gloss = 0.3f },
        new Part("Panelling", [.. new[] { -9.65f, 9.65f }.SelectMany(Panelling)]) { Gloss = 0.1f },
        new Part("Floor", [.. Enumerable.Range(-7, 15).Select(Plank)]) { Gloss = 0.12f },
        new Part("Rug",
            new Lump(Disc(At(0, 0.06f, 1), 5.05f, 0.06f, 0.05f, Mint), At(0.16f, 0.05f, 0.16f)),
            new Lump(Ring(At(0, 0.1f, 1), 5.05f, 0.16f, White), At(0.14f, 0.08f, 0.14f)),
            new Lump(Ring(At(0, 0.1f, 1), 4.3f, 0.1f, White), At(0.14f, 0.06f, 0.14f))) { Gloss = 0.02f },
        .. new[] { -1, 1 }.SelectMany(Garland),
        .. new[] { -5.25f, 5.25f }.Select(x => new Part($"Shelf{x}", new Lump(Block(At(x, 7.6f, Wall + 0.75f), At(0.95f, 0.14f, 0.7f), 0.12f, Wood), At(0.2f, 0.06f, 0.1f))) { Gloss = 0.35f }),
    ]) { OcclusionReach = 2.2f });

    private static Shape Arch(float radius, float depth, Vector4 colour) =>
        Shape.Join(0.01f, Disc(default, radius, depth, 0.1f, colour).Turn(x: 90).Move(0, 6.9f, Wall), Block(At(0, 2.4f, Wall), At(radius, 4.5f, depth), 0.1f, colour));

    private static IEnumerable<Lump> Panelling(float x) =>
    [
        new(Block(At(x, 1.5f, Wall), At(5.6f, 2, 0.16f), 0.08f, Panel), At(0.5f, 0.3f, 0.08f)),
        new(Block(At(x, 3.6f, Wall + 0.1f), At(5.6f, 0.14f, 0.24f), 0.12f, White), At(0.5f, 0.06f, 0.08f)),
    ];

    private static Lump Plank(int i) =>
        new(Block(At(i * 1.9f, -0.15f, 7), At(0.96f, 0.15f, 15.5f), 0.06f, i % 2 == 0 ? Colour(0xF0BE99) : Colour(0xF4C9A8)), At(0.14f, 0.1f, 2.4f));

    private static IEnumerable<Part> Garland(int side)
    {
        Vector4[] colours = [Coral, Lemon, Mint, Rose, Sky];
        yield return new Part($"Cord{side}", 0.05f, Rope(0.05f, White, [.. Enumerable.Range(0, 6).Select(i => OnCord(i / 5f))])) { Gloss = 0.1f };
        yield return new Part($"Flags{side}", [.. Enumerable.Range(0, 5).Select(i => new Lump(Flag(colours[(i + side + 1) % colours.Length]).Move(OnCord((i + 0.5f) / 5).X, OnCord((i + 0.5f) / 5).Y, Wall + 0.5f), 0.05f))]) { Gloss = 0.1f };

        Vector3 OnCord(float t) => At(side * 6.4f * t, 12.6f - MathF.Sin(t * MathF.PI) + 0.9f * t, Wall + 0.5f);
    }

    private static Shape Flag(Vector4 colour) =>
        Capsule(default, At(0, -0.62f, 0), 0.34f, 0.09f, colour).Within(0.05f, Block(At(0, -0.5f, 0), At(0.5f, 0.6f, 0.1f), 0.05f, White));
}
