/*
 * Builds the recipes for the pieces of dirt, such as sweets, paper and a sock, that a pet can
 * carry. The static list calls Stuck once per piece, and Stuck wraps the finished lumps in a
 * recipe whose function makes the model. The lumps are therefore built when the list is
 * initialised, and each run of a recipe's function reuses them. Round parts are modelled flat in
 * the XZ plane, then turned 90 degrees about X to face +Z and moved forward, so that layers stack
 * along Z.
 */
using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Props;

/// <summary>Dirt that sticks to an uncleaned pet. Each piece is about one unit wide and faces +Z, with its back at z = 0.</summary>
public static class Dirt
{
    /// <summary>
    /// Small steps in size or depth keep a layer visible: the candy's white band is cut from a ball
    /// only 0.012 larger than the coral one. The chocolate relies on integer division: i = 3 gives
    /// column 3 % 2 = 1 and row 3 / 2 - 1 = 0, so x = 0.185 and y = 0. The donut's 11 grains stand
    /// 0.571 radians apart, which closes the circle; a different count needs a different angle.
    /// </summary>
    public static IReadOnlyList<ModelRecipe> Recipes { get; } =
    [
        Stuck("candy", 0.8f,
            new(Shape.Join(0.05f, Ball(At(0, 0, 0.2f), At(0.3f, 0.26f, 0.24f), Coral)), 0.04f),
            new(Twist(1).Join(0.01f, Twist(-1)), 0.03f),
            new(Ball(At(0, 0, 0.2f), At(0.312f, 0.272f, 0.252f), White).Within(0.02f, Block(default, At(0.05f, 1, 1), 0.03f, White).Turn(z: 25)), 0.022f)),

        Stuck("chewinggum", 0.7f, new Lump(Shape.Join(0.22f, Ball(At(0, 0, 0.08f), At(0.36f, 0.3f, 0.14f), Pink), Ball(At(0.22f, 0.2f, 0.08f), At(0.2f, 0.16f, 0.11f), Pink),
            Ball(At(-0.26f, -0.14f, 0.07f), At(0.2f, 0.2f, 0.1f), Pink), Ball(At(0.05f, 0.02f, 0.2f), At(0.16f, 0.14f, 0.12f), Pink), Capsule(At(0.1f, -0.2f, 0.05f), At(0.16f, -0.52f, 0.05f), 0.08f, 0.06f, Pink)), 0.04f)),

        Stuck("chocolate", 0.6f,
            new(Block(At(0, 0, 0.1f), At(0.4f, 0.5f, 0.1f), 0.05f, Chocolate), 0.045f),
            new(Shape.Join(0.001f, [.. Enumerable.Range(0, 6).Select(i => Block(At((i % 2 - 0.5f) * 0.37f, (i / 2 - 1) * 0.31f, 0.2f), At(0.155f, 0.125f, 0.07f), 0.05f, Colour(0x87492C)))]), 0.03f)),

        Stuck("donut", 0.7f,
            new(Ring(default, 0.29f, 0.19f, Crust).Turn(x: 90).Move(0, 0, 0.16f), 0.045f),
            new(Ring(default, 0.29f, 0.178f, Pink).Turn(x: 90).Move(0, 0, 0.2f).Within(0.03f, Block(At(0, 0, 1.21f), At(1, 1, 1), 0.02f, Pink)), 0.035f),
            new(Shape.Join(0.001f, [.. Enumerable.Range(0, 11).Select(i => Grain(i).Turn(z: i * 47).Move(0.29f * MathF.Cos(i * 0.571f), 0.29f * MathF.Sin(i * 0.571f), 0.385f))]), 0.018f)),

        Stuck("marmalade", 0.95f, new Lump(Shape.Join(0.14f, Ball(At(0, 0.05f, 0.08f), At(0.38f, 0.32f, 0.14f), Orange), Ball(At(0.28f, -0.12f, 0.07f), At(0.2f, 0.18f, 0.11f), Orange),
            Ball(At(-0.3f, 0.2f, 0.06f), At(0.16f, 0.14f, 0.1f), Orange), Capsule(At(-0.12f, -0.1f, 0.07f), At(-0.14f, -0.5f, 0.08f), 0.09f, 0.11f, Orange)), 0.04f)),

        Stuck("chips", 0.3f, Chip(0, 0, 20, Lemon), Chip(0.16f, 0.12f, -38, Colour(0xF7C542))),

        Stuck("lolipop", 0.85f,
            new(Capsule(At(0.12f, -0.08f, 0.14f), At(0.42f, -0.62f, 0.14f), 0.05f, White), 0.035f),
            new(Slab(default, 0.38f, 0.38f, 0.13f, Rose).Turn(x: 90).Move(0, 0.12f, 0.14f), 0.04f),
            new(Rope(0.045f, White, [.. Enumerable.Range(0, 12).Select(i => At(0.026f * i * MathF.Cos(i * 0.95f), 0.12f + 0.026f * i * MathF.Sin(i * 0.95f), 0.265f))]), 0.025f)),

        Stuck("money", 0.8f,
            new(Disc(default, 0.45f, 0.08f, 0.06f, Honey).Turn(x: 90).Move(0, 0, 0.08f), 0.045f),
            new(Ring(default, 0.37f, 0.05f, Lemon).Turn(x: 90).Move(0, 0, 0.15f), 0.03f),
            new(Effects.StarShape(Lemon).Scale(0.5f).Move(0, 0, 0.14f), 0.03f)),

        Stuck("biscuit", 0.3f,
            new(Wafer.Turn(x: 90).Move(0, 0, 0.07f), 0.03f),
            new(Disc(default, 0.41f, 0.08f, 0.07f, Cream).Turn(x: 90).Move(0, 0, 0.18f), 0.04f),
            new(Wafer.Turn(x: 90, z: 15).Move(0, 0, 0.29f), 0.03f),
            new(Effects.HeartShape(Colour(0x5A3A34)).Scale(0.42f).Move(0, 0, 0.32f), 0.025f)),

        Stuck("paper", 0.05f,
            new(Crumpled(Block(default, At(0.4f, 0.5f, 0.035f), 0.03f, Colour(0xFFFDF6))), 0.03f),
            new(Crumpled(Shape.Join(0.001f, [.. Enumerable.Range(0, 4).Select(line => Capsule(At(-0.27f, 0.3f - 0.19f * line, 0.03f), At(line == 3 ? 0.02f : 0.27f, 0.3f - 0.19f * line, 0.03f), 0.028f, Blue))])), 0.02f)),

        Stuck("sock", 0.1f,
            new(Shape.Join(0.12f, Capsule(At(-0.12f, 0.4f, 0.14f), At(-0.1f, -0.12f, 0.14f), 0.19f, Mint), Capsule(At(-0.1f, -0.16f, 0.14f), At(0.3f, -0.28f, 0.14f), 0.2f, 0.19f, Mint)), 0.04f),
            new(Capsule(At(0.3f, -0.28f, 0.14f), At(0.34f, -0.29f, 0.14f), 0.2f, Coral), 0.04f),
            new(Disc(default, 0.215f, 0.09f, 0.05f, Coral).Turn(z: 2).Move(-0.12f, 0.47f, 0.14f), 0.035f),
            new(Disc(default, 0.2f, 0.045f, 0.03f, White).Turn(z: 2).Move(-0.115f, 0.2f, 0.14f), 0.022f)),
    ];

    /// <summary>
    /// The cosine gives 18 ridges around the disc, one per 20 degrees, and the ramp confines them
    /// to the rim. The pattern reads X and Z, so it must be embossed before the disc is turned to
    /// face +Z.
    /// </summary>
    private static Shape Wafer => Disc(default, 0.45f, 0.06f, 0.04f, Colour(0x4A3230)).Emboss(0.018f, p => MathF.Cos(18 * MathF.Atan2(p.Z, p.X)) * Ramp(0.38f, 0.44f, MathF.Sqrt(p.X * p.X + p.Z * p.Z)));

    /// <summary>
    /// The function leads from a point on the crumpled sheet back to the flat one, so subtracting
    /// from Z lifts the paper. The corner at (0.4, 0.5) ends up at about z = 0.13. Sheet and
    /// writing must both pass through here, or the lines would leave the paper. The box has to
    /// enclose the whole bent result.
    /// </summary>
    private static Shape Crumpled(Shape sheet) => sheet.Bend(Box.Around(At(0, 0, 0.1f), At(0.42f, 0.52f, 0.18f)),
        p => p - At(0, 0, 0.1f + 0.05f * MathF.Sin(5 * p.X + 3 * p.Y) + 0.25f * p.X * p.Y)).Turn(z: 12);

    /// <summary>
    /// One end of the candy's wrapper: side is 1 or -1 and picks the direction along X. Three folds
    /// fan out from a single point to y = -0.14, 0 and 0.14.
    /// </summary>
    private static Shape Twist(int side) => Shape.Join(0.05f,
        [.. Enumerable.Range(-1, 3).Select(fold => Capsule(At(side * 0.26f, 0, 0.14f), At(side * 0.54f, fold * 0.14f, 0.12f), 0.06f, 0.075f, fold == 0 ? White : Coral))]);

    /// <summary>
    /// The grain lies along X around the origin, so that the caller can turn it in place before
    /// moving it onto the icing.
    /// </summary>
    private static Shape Grain(int i) => Capsule(At(-0.04f, 0, 0), At(0.04f, 0, 0), 0.022f, (i % 3) switch { 0 => White, 1 => Sky, _ => Lemon });

    /// <summary>
    /// The bend makes a saddle: the ends in X rise by about 0.1, the sides in Z sink by about 0.05,
    /// and the sine adds fine ripples. Depth follows from x, so the chip at x = 0.16 lies at z =
    /// 0.2, in front of the one at 0.12.
    /// </summary>
    private static Lump Chip(float x, float y, float turn, Vector4 colour) => new(
        Slab(default, 0.44f, 0.34f, 0.035f, colour).Bend(Box.Around(default, At(0.46f, 0.24f, 0.36f)), p => At(p.X, p.Y - 0.5f * p.X * p.X + 0.45f * p.Z * p.Z + 0.012f * MathF.Sin(34 * p.X), p.Z))
            .Turn(x: 90).Turn(z: turn).Move(x, y, 0.12f + x * 0.5f), 0.025f);

    /// <summary>
    /// The name becomes part of the recipe's key, as in "dirt/candy", so it has to differ from
    /// piece to piece.
    /// </summary>
    private static ModelRecipe Stuck(string name, float gloss, params IReadOnlyList<Lump> lumps) =>
        new($"dirt/{name}", () => new Model(new Part("Dirt", lumps) { Gloss = gloss }) { OcclusionReach = 0.4f });
}
