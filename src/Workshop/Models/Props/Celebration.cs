using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Props;

/// <summary>Props for the reward and level-up screens.</summary>
public static class Celebration
{
    private const float Thickness = 0.27f;

    /// <summary>The podium on which the pet cheers. Its top is at y = 0.</summary>
    public static readonly ModelRecipe Podium = new("props/podium", () => new Model(new Part("Podium",
        new Lump(Disc(At(0, -0.22f, 0), 2.7f, 0.22f, 0.16f, White), 0.09f), new Lump(Ring(At(0, -0.2f, 0), 2.68f, 0.16f, Honey), 0.07f)) { Gloss = 0.4f }));

    /// <summary>A piece of confetti, white so that the game can tint it.</summary>
    public static Model Snippet() => new(new Part("Snippet", 0.02f, Block(default, At(0.34f, 0.2f, 0.04f), 0.04f, White)) { Gloss = 0.5f, Glow = 0.5f });

    /// <summary>The ring-shaped experience bar.</summary>
    public static Model Bar(Vector4 colour) => new(new Part("Ring", new Lump(Ring(default, 2.3f, Thickness, colour).Turn(x: 90), 0.05f)) { Gloss = 0.9f, Glow = 0.2f }) { OcclusionReach = 0.3f };

    /// <summary>The round end of the experience bar.</summary>
    public static Model BarEnd(Vector4 colour) => new(new Part("End", new Lump(Ball(default, Thickness, colour), 0.03f)) { Gloss = 0.3f, Glow = 0.2f }) { OcclusionReach = 0.3f };

    /// <summary>The medal behind the new level number.</summary>
    public static Model Medal()
    {
        var (gold, violet) = (Colour(0xFFC533), Colour(0x8E6CF6));
        var petals = Shape.Join(0.16f,
            [Disc(default, 1.3f, 0.24f, 0.2f, gold).Turn(x: 90), .. Enumerable.Range(0, 12).Select(i => Ball(At(0, 1.32f, 0), At(0.37f, 0.4f, 0.27f), gold).Turn(z: i * 30))]);
        return new Model(
            new Part("Petals", new Lump(petals, 0.06f)) { Gloss = 0.9f, Glow = 0.1f },
            new Part("Face", new Lump(Ball(At(0, 0, 0.1f), At(1.2f, 1.2f, 0.42f), violet), 0.06f), new Lump(Ring(default, 1.2f, 0.13f, White).Turn(x: 90).Move(0, 0, 0.2f), 0.045f)) { Gloss = 0.7f, Glow = 0.1f })
            { OcclusionReach = 0.5f };
    }

    /// <summary>The star behind the score.</summary>
    public static Model Star() => new(new Part("Star", new Lump(Effects.StarShape(Colour(0xFFB01F)), 0.05f)) { Gloss = 0.9f, Glow = 0.1f }) { OcclusionReach = 0.3f };

    public static Model Balloon(uint colour)
    {
        var rubber = Colour(colour);
        return new Model(new Part("Balloon",
            new Lump(Capsule(At(0, 1.15f, 0), At(0, 0.32f, 0), 0.86f, 0.2f, rubber).Join(0.5f, Ball(At(0, 1.2f, 0), At(0.84f, 0.92f, 0.84f), rubber)), 0.08f),
            new Lump(Capsule(At(0, 0.14f, 0), At(0, -0.02f, 0), 0.05f, 0.15f, rubber), 0.03f)) { Gloss = 1, Glow = 0.12f }) { OcclusionReach = 0.4f };
    }
}
