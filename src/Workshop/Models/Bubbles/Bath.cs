using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Bubbles;

/// <summary>Scenery around the bubble game's board. A bubble is one unit wide, and the origin is at the board's centre.</summary>
public static class Bath
{
    /// <summary>The tray under the bubbles. It is mid blue so that both light and dark bubbles stand out.</summary>
    public static readonly ModelRecipe Tray = new("bubbles/tray", () =>
    {
        var well = Block(At(0, 0, 0.8f), At(3.42f, 4.02f, 0.8f), 0.44f, Colour(0x4C6FD6));
        var tray = Block(At(0, 0, 0.1f), At(3.56f, 4.22f, 0.42f), 0.42f, White).Cut(0.1f, well);
        return new Model(new Part("Tray", new Lump(tray, At(0.07f, 0.07f, 0.05f))) { Gloss = 0.4f }) { OcclusionReach = 0.6f };
    });

    /// <summary>The front edge of the pet's bathtub.</summary>
    public static readonly ModelRecipe Rim = new("bubbles/rim", () => new Model(new Part("Rim",
        new Lump(Capsule(At(-4.5f, 0, 0), At(4.5f, 0, 0), 0.3f, Coral).Join(0.2f, Block(At(0, -1.2f, -0.1f), At(4.5f, 1.1f, 0.25f), 0.1f, Coral)), At(0.5f, 0.06f, 0.06f))) { Gloss = 0.6f }));

    public static readonly ModelRecipe Duck = new("bubbles/duck", () =>
    {
        var yellow = Colour(0xFFCB2E);
        var body = Shape.Join(0.16f,
            Ball(At(0, 0.3f, 0), At(0.5f, 0.32f, 0.38f), yellow), Ball(At(0.26f, 0.74f, 0), 0.28f, yellow), Capsule(At(-0.3f, 0.36f, 0), At(-0.58f, 0.58f, 0), 0.16f, 0.06f, yellow));
        return new Model(new Part("Duck",
            new Lump(body, 0.045f), new Lump(Ball(At(0.54f, 0.68f, 0), At(0.15f, 0.07f, 0.12f), Colour(0xFF7A33)), 0.025f),
            new Lump(Ball(At(0.36f, 0.8f, 0.22f), 0.05f, Ink), 0.015f), new Lump(Ball(At(-0.06f, 0.34f, 0.34f), At(0.22f, 0.13f, 0.09f), Colour(0xFFB51F)), 0.03f)) { Gloss = 0.8f }) { OcclusionReach = 0.4f };
    });
}
