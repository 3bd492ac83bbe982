using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Snake;

/// <summary>The snake game's board, a picnic quilt. Each patch is one unit wide, with its top at y = 0.</summary>
public static class Quilt
{
    public static readonly ModelRecipe LightPatch = Patch("patch-light", Colour(0xFFEBD0)), DarkPatch = Patch("patch-dark", Colour(0xFFAA92)),
        HoneyPatch = Patch("patch-honey", Colour(0xFFD257));

    /// <summary>The border and backing for a board of 7 by 15 patches.</summary>
    public static readonly ModelRecipe Hem = new("snake/hem", () => new Model(
        new Part("Hem", new Lump(Block(At(0, -0.16f, 0), At(3.76f, 0.12f, 7.76f), 0.12f, Colour(0xFF7866)), At(0.2f, 0.05f, 0.2f))) { Gloss = 0.1f },
        new Part("Stitches", [.. Stitches()]) { Gloss = 0.1f }) { OcclusionReach = 0.3f });

    /// <summary>A dot that marks a patch on the snake's planned path.</summary>
    public static readonly ModelRecipe Dot = new("snake/dot", () => new Model(
        new Part("Dot", 0.035f, Ball(At(0, 0.03f, 0), At(0.18f, 0.1f, 0.18f), Colour(0x8A66F2))) { Gloss = 0.5f }) { OcclusionReach = 0.25f });

    /// <summary>One patch, padded like a cushion.</summary>
    private static ModelRecipe Patch(string name, Vector4 colour) => new($"snake/{name}", () => new Model(new Part("Patch", 0.065f,
        Block(At(0, -0.13f, 0), At(0.51f, 0.13f, 0.51f), 0.1f, colour).Emboss(0.03f, point => point.Y > -0.1f ? MathF.Cos(point.X * 3.1f) * MathF.Cos(point.Z * 3.1f) - 0.5f : 0))
        { Gloss = 0.12f }) { OcclusionReach = 0.25f });

    private static IEnumerable<Lump> Stitches()
    {
        for (var z = -7.4f; z < 7.5f; z += 0.4f)
            yield return Stitch(At(3.62f, -0.03f, z), At(0, 0, 0.09f), shape => shape.Mirror());
        for (var x = -3.4f; x < 3.5f; x += 0.4f)
        {
            yield return Stitch(At(x, -0.03f, 7.62f), At(0.09f, 0, 0));
            yield return Stitch(At(x, -0.03f, -7.62f), At(0.09f, 0, 0));
        }
    }

    private static Lump Stitch(Vector3 middle, Vector3 half, Func<Shape, Shape>? change = null)
    {
        var thread = Capsule(middle - half, middle + half, 0.035f, White);
        return new Lump(change?.Invoke(thread) ?? thread, 0.03f);
    }
}
