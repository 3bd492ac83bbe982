using System.Numerics;
using Workshop.Clay;
using Workshop.Models.Props;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Eggs;

/// <summary>The chest inside the chocolate egg. To open, "Lid" rotates backwards around x by 105 degrees.</summary>
public static class Chest
{
    private const float Width = 1.35f, Depth = 0.95f, Hinge = 0.1f;
    private static readonly Vector4 Wall = Colour(0x8C66EE), Gold = Colour(0xFFC43A), Light = Colour(0xFFE9A0);

    public static readonly ModelRecipe Recipe = new("eggs/chest", () => new Model(
        new Part("Chest",
        [
            new Lump(Block(At(0, -0.65f, 0), At(Width, 0.71f, Depth), 0.18f, Wall).Cut(0.06f, Block(At(0, 0.1f, 0), At(Width - 0.2f, 0.9f, Depth - 0.2f), 0.1f, Light)), 0.09f),
            .. Bands,
            new Lump(Rim(0), 0.08f),
        ]) { Gloss = 0.5f },
        new Part("Treasure", [.. Hoard]) { Gloss = 0.8f, Glow = 0.35f },
        new Part("Lid",
        [
            new Lump(Vault(0, Wall).Cut(0.05f, Vault(-0.2f, Light)), 0.09f),
            .. new[] { -0.82f, 0.82f }.Select(x => new Lump(Vault(0.07f, Gold).Within(0.05f, Block(At(x, 0, 0), At(0.17f, 3, 3), 0.05f, Gold)).Cut(0.03f, Vault(-0.1f, Gold)), 0.055f)),
            new Lump(Rim(0.13f), 0.08f),
            new Lump(Effects.StarShape(Gold).Scale(0.85f).Move(0, 0.12f, Depth + 0.16f), 0.05f),
        ]) { Gloss = 0.5f, Pivot = At(0, Hinge, -Depth), IsRoaming = true }) { OcclusionReach = 0.8f });

    /// <summary>The lid's shape: the upper half of a horizontal cylinder.</summary>
    private static Shape Vault(float thicker, Vector4 colour) =>
        Disc(default, Depth + thicker, Width + thicker * 0.6f, 0.16f, colour).Turn(z: 90).Within(0.05f, Block(At(0, 2, 0), At(3, 2, 3), 0.02f, colour)).Move(0, Hinge, 0);

    private static IEnumerable<Lump> Bands => new[] { -0.82f, 0.82f }.Select(x => new Lump(
        Block(At(x, -0.62f, 0), At(0.17f, 0.79f, Depth + 0.07f), 0.07f, Gold).Cut(0.03f, Block(At(0, 0.1f, 0), At(Width, 0.9f, Depth - 0.15f), 0.05f, Gold)), 0.08f));

    /// <summary>A golden frame round the opening.</summary>
    private static Shape Rim(float y) =>
        Block(At(0, y, 0), At(Width + 0.07f, 0.1f, Depth + 0.07f), 0.08f, Gold).Cut(0.03f, Block(At(0, y, 0), At(Width - 0.24f, 0.5f, Depth - 0.24f), 0.08f, Gold));

    /// <summary>A heap of stars and sweets.</summary>
    private static IEnumerable<Lump> Hoard
    {
        get
        {
            Vector4[] colours = [Coral, Sky, Mint, Pink, Lemon];
            yield return new Lump(Ball(At(0, -0.45f, 0), At(1.08f, 0.55f, 0.68f), Gold), 0.09f);
            for (var i = 0; i < 14; i++)
            {
                var (sin, cos) = MathF.SinCos(i * 2.4f);
                var far = MathF.Sqrt((i + 0.5f) / 14);
                var place = At(0.95f * far * sin, 0.14f - 0.3f * far * far, 0.58f * far * cos);
                yield return i % 3 == 0
                    ? new Lump(Effects.StarShape(Gold).Scale(0.55f).Turn(x: -40, z: i * 25).Move(place.X, place.Y + 0.08f, place.Z), 0.05f)
                    : new Lump(Ball(place, 0.19f, colours[i % colours.Length]), 0.06f);
            }
        }
    }
}
