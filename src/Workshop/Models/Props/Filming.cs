/*
 * Defines a director's chair, a beret, a clapperboard and a megaphone as separate recipes. The
 * clapperboard takes both of its striped rows from Stripes, which yields six blocks 0.433 apart,
 * so that they fill the board's width from -1.3 to 1.3 almost without gaps. Its upper row is a
 * part of its own and is built open: the blocks are moved so that the point (-1.3, 2) lies at the
 * origin, turned by 20 degrees and moved back. Changing only one of those two moves would shift
 * the bar off its hinge.
 */
using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Props;

/// <summary>A film director's props, sized for the pet.</summary>
public static class Filming
{
    /// <summary>
    /// Used for the board and for the stripes with an even index, so both rows start dark at the
    /// left end and finish white at the right.
    /// </summary>
    private static readonly Vector4 Dark = Colour(0x4A3A8E);

    /// <summary>A director's chair with its seat at y = 2.</summary>
    public static readonly ModelRecipe Chair = new("props/chair", () =>
    {
        var (wood, cloth) = (Colour(0xF0AE63), Colour(0x35CDB0));
        // Pieces that exist on both sides are given for +X only and mirrored. The two crossed legs
        // are not, because each runs from one side to the other; they lie 0.25 apart in Z with a
        // radius of 0.17, so they overlap by 0.09 and meet where they cross. The cloth is a
        // separate part because its gloss differs from the wood's. The seat and the back are wide
        // enough to reach into the posts at x = 3.2, so moving the posts means resizing both.
        return new Model(
            new Part("Frame", 0.13f, Shape.Join(0.02f,
                Capsule(At(-2.9f, 0.2f, 1.5f), At(2.9f, 1.9f, 1.5f), 0.17f, wood), Capsule(At(2.9f, 0.2f, 1.75f), At(-2.9f, 1.9f, 1.75f), 0.17f, wood),
                Capsule(At(3.1f, 0.17f, -1.6f), At(3.1f, 0.17f, 2), 0.19f, wood).Mirror(), Capsule(At(3.2f, 1.9f, -1.5f), At(3.2f, 6.7f, -1.5f), 0.19f, wood).Mirror(),
                Ball(At(3.2f, 6.9f, -1.5f), 0.3f, Lemon).Mirror(), Capsule(At(3.25f, 1.9f, 1.5f), At(3.25f, 3.3f, 1.5f), 0.17f, wood).Mirror(),
                Block(At(3.25f, 3.4f, 0.1f), At(0.34f, 0.14f, 1.9f), 0.13f, wood).Mirror())) { Gloss = 0.4f },
            new Part("Cloth",
                new Lump(Block(At(0, 1.95f, 0.1f), At(3.3f, 0.16f, 1.75f), 0.14f, cloth), 0.16f),
                new Lump(Block(At(0, 5.3f, -1.5f), At(3.35f, 0.95f, 0.14f), 0.12f, cloth), 0.16f)) { Gloss = 0.1f });
    });

    /// <summary>A beret, attached like any hat.</summary>
    public static readonly ModelRecipe Beret = new("props/beret", () => new Model(new Part("Beret",
        new Lump(Shape.Join(0.12f, Ball(At(0.16f, 0.3f, 0), At(1.16f, 0.36f, 1.02f), Coral).Turn(z: -7), Disc(At(0, 0.04f, 0), 0.82f, 0.14f, 0.1f, Colour(0xE85E55))), 0.06f),
        new Lump(Capsule(At(0.12f, 0.6f, 0), At(0.2f, 0.84f, 0), 0.08f, 0.06f, Coral), 0.03f)) { Gloss = 0.1f }));

    /// <summary>A clapperboard that snaps before every recording. It is 2.6 units wide and stands on y = 0.</summary>
    public static readonly ModelRecipe Clapper = new("props/clapper", () => new Model(
        new Part("Board",
        [
            new Lump(Block(At(0, 0.85f, 0), At(1.3f, 0.85f, 0.12f), 0.11f, Dark), 0.09f),
            new Lump(Effects.StarShape(Lemon).Scale(0.95f).Move(0, 0.78f, 0.13f), 0.06f),
            .. Stripes(1.78f).Select(stripe => new Lump(stripe, 0.07f)),
        ]) { Gloss = 0.5f },
        new Part("Bar", [.. Stripes(2.12f).Select(stripe => new Lump(stripe.Move(1.3f, -2, 0).Turn(z: 20).Move(-1.3f, 2, 0), 0.07f))]) { Gloss = 0.5f }) { OcclusionReach = 0.4f });

    /// <summary>A megaphone that opens towards +X, with its grip at the origin.</summary>
    public static readonly ModelRecipe Megaphone = new("props/megaphone", () => new Model(new Part("Megaphone",
        new Lump(Capsule(At(-0.7f, 0.42f, 0), At(1.1f, 0.62f, 0), 0.24f, 0.86f, White).Within(0.05f, Block(At(-0.6f, 0.5f, 0), At(1.7f, 2, 2), 0.04f, White))
            .Cut(0.08f, Capsule(At(0.1f, 0.5f, 0), At(1.5f, 0.66f, 0), 0.2f, 0.86f, Coral)), 0.08f),
        new Lump(Ring(default, 0.84f, 0.13f, Coral).Turn(z: 90).Move(1.08f, 0.6f, 0), 0.07f),
        new Lump(Ring(default, 0.2f, 0.1f, Coral).Turn(z: 90).Move(-0.85f, 0.4f, 0), 0.06f),
        new Lump(Capsule(At(0.05f, 0.2f, 0), At(0.05f, -0.35f, 0), 0.13f, Coral), 0.06f)) { Gloss = 0.7f }) { OcclusionReach = 0.4f });

    /// <summary>Alternating dark and light blocks. Stripes painted on one block would have jagged edges.</summary>
    private static IEnumerable<Shape> Stripes(float y) =>
        Enumerable.Range(0, 6).Select(i => Block(At(-1.08f + 0.433f * i, y, 0), At(0.215f, 0.17f, 0.15f), 0.05f, i % 2 == 0 ? Dark : White));
}
