using System.Numerics;
using Workshop.Clay;
using Workshop.Models.Wardrobe;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Props;

/// <summary>Models of the presents that appear without the player asking for them. Unlike <see cref="GiftBox"/>, which has a sleeping face, these boxes have open eyes.</summary>
public static class Presents
{
    private static readonly Vector4 Ribbon = Colour(0xFFD34D);

    /// <summary>A balloon with its knot at the origin and a string below it.</summary>
    public static readonly ModelRecipe Balloon = new("props/balloon", () => new Model([.. Celebration.Balloon(0xFF6F91).Parts,
        new Part("String", new Lump(Capsule(At(0, -0.03f, 0), At(0, -0.8f, 0), 0.035f, White), At(0.02f, 0.06f, 0.02f)))]) { OcclusionReach = 0.4f });

    /// <summary>The present that hangs from the balloon. It is 1.6 units wide and stands on y = 0.</summary>
    public static readonly ModelRecipe Flying = new("props/present", () => Awake(0x7C5CF0, 0x9B80FF));

    /// <summary>The tag on the flying present's lower edge, which says that it costs a video. Its origin is that of the present.</summary>
    public static readonly ModelRecipe VideoTag = new("props/video-tag", () =>
    {
        Vector3 top = At(-0.08f, 0.06f, 1.02f), bottom = At(-0.08f, -0.26f, 1.02f), tip = At(0.16f, -0.1f, 1.02f);
        return new Model(new Part("Tag",
            new Lump(Block(At(0, -0.1f, 0.92f), At(0.42f, 0.3f, 0.08f), 0.07f, Colour(0xFFB03A)), 0.03f),
            new Lump(Shape.Join(0.02f, Capsule(top, bottom, 0.06f, White), Capsule(bottom, tip, 0.06f, White), Capsule(tip, top, 0.06f, White), Ball(At(-0.02f, -0.1f, 1.02f), 0.09f, White)), 0.02f)) { Gloss = 0.5f });
    });

    public static Model Awake(uint paper, uint lid)
    {
        var hole = Capsule(At(0.3f, 1.6f, 0.25f), At(0.45f, 1.69f, 0.25f), 0.07f, 0.13f, Colour(0xE0A322));
        var loop = Capsule(At(0.1f, 1.5f, 0), At(0.44f, 1.68f, 0), 0.09f, 0.22f, Ribbon).Cut(0.05f, hole);
        return new Model(
            new Part("Box",
            [
                new Lump(Block(At(0, 0.52f, 0), At(0.72f, 0.52f, 0.72f), 0.1f, Colour(paper)), 0.045f),
                .. Item.Eye(At(0.27f, 0.62f, 0.7f), 0.215f), .. Item.Eye(At(-0.27f, 0.62f, 0.7f), 0.215f),
                new Lump(Rope(0.035f, Ink, At(-0.13f, 0.3f, 0.73f), At(0, 0.24f, 0.74f), At(0.13f, 0.3f, 0.73f)), 0.025f),
                new Lump(Ball(At(0.52f, 0.34f, 0.72f), At(0.12f, 0.08f, 0.03f), Rose).Mirror(), 0.02f),
            ]) { Gloss = 0.5f },
            new Part("Lid",
                new Lump(Block(At(0, 1.2f, 0), At(0.82f, 0.2f, 0.82f), 0.1f, Colour(lid)), 0.07f),
                new Lump(Block(At(0, 1.2f, 0), At(0.15f, 0.23f, 0.85f), 0.06f, Ribbon), At(0.05f, 0.08f, 0.08f)),
                new Lump(Block(At(0, 1.2f, 0), At(0.85f, 0.23f, 0.15f), 0.06f, Ribbon), At(0.08f, 0.08f, 0.05f)),
                new Lump(Shape.Join(0.05f, loop.Mirror(), Ball(At(0, 1.5f, 0.03f), At(0.15f, 0.14f, 0.16f), Ribbon)), 0.04f)) { Gloss = 0.5f }) { OcclusionReach = 0.6f };
    }
}
