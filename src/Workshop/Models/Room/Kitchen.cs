using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Room;

/// <summary>The kitchen: a worktop in front of a wall ("Tiles"), to which the game applies a tile material. The food is placed at the origin.</summary>
public static class Kitchen
{
    public static readonly ModelRecipe Recipe = new("room/kitchen", () => new Model(
        new Part("Tiles", new Lump(Block(At(0, 5, -6.5f), At(12, 9, 0.5f), 0.05f, White), At(1, 1, 0.3f))) { Gloss = 0.5f },
        new Part("Worktop", new Lump(Block(At(0, -0.5f, 3), At(12, 0.5f, 9), 0.2f, Colour(0xF2C08A)).Paint(Grain), At(0.4f, 0.2f, 0.16f))) { Gloss = 0.3f },
        new Part("Mat",
            new Lump(Disc(At(0, 0.03f, 0), 3.2f, 0.06f, 0.04f, Cream), At(0.13f, 0.04f, 0.13f)),
            new Lump(Ring(At(0, 0.05f, 0), 3.22f, 0.1f, Coral), 0.07f), new Lump(Ring(At(0, 0.07f, 0), 2.9f, 0.05f, Coral), 0.05f)) { Gloss = 0.05f },
        new Part("Jars", [.. Jar(-2.9f, -3.6f, Colour(0xFFD35E), Coral), .. Jar(2.9f, -3.8f, Colour(0x9ADF7C), Violet)]) { Gloss = 0.9f }) { OcclusionReach = 1.6f });

    private static Vector4 Grain(Vector3 p, Vector4 own) => Vector4.Lerp(own, Colour(0xE8AE74), 0.5f + 0.5f * MathF.Sin(p.Z * 3.1f + 0.6f * MathF.Sin(p.X * 0.9f)));

    private static IEnumerable<Lump> Jar(float x, float z, Vector4 content, Vector4 lid) =>
    [
        new(Block(At(x, 1.05f, z), At(0.85f, 1.05f, 0.8f), 0.4f, content), 0.09f),
        new(Disc(At(x, 2.25f, z), 0.78f, 0.2f, 0.14f, lid), 0.07f),
        new(Ball(At(x, 2.58f, z), 0.2f, White), 0.05f),
    ];
}
