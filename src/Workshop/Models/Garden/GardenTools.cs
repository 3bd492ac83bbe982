using System.Numerics;
using Workshop.Clay;
using Workshop.Models.Props;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Garden;

/// <summary>The four garden tools. Each stands on y = 0 and is about two units high.</summary>
public static class GardenTools
{
    public static readonly ModelRecipe Seeds = new("garden/seeds", () => new Model(new Part("Packet",
        new Lump(Block(At(0, 0.95f, 0), At(0.72f, 0.95f, 0.2f), 0.14f, Colour(0xFFF3DC)), 0.06f),
        new Lump(Block(At(0, 1.72f, 0), At(0.76f, 0.2f, 0.23f), 0.1f, Coral), 0.05f),
        new Lump(Block(At(0, 0.2f, 0), At(0.75f, 0.2f, 0.22f), 0.1f, Coral), 0.05f),
        // the sprout pictured on the seed packet
        new Lump(Capsule(At(0, 0.62f, 0.22f), At(0, 1.05f, 0.22f), 0.06f, Leaf), 0.035f),
        new Lump(SmallLeaf(Leaf).Turn(z: -58).Move(0.04f, 0.98f, 0.22f), 0.035f),
        new Lump(SmallLeaf(Plant.Fresh).Turn(z: 58).Move(-0.04f, 0.98f, 0.22f), 0.035f)) { Gloss = 0.35f }) { OcclusionReach = 0.5f });

    public static readonly ModelRecipe Fertilizer = new("garden/fertilizer", () =>
    {
        var green = Colour(0x82CD5A);
        var belly = Capsule(At(0, 0.55f, 0), At(0, 1.05f, 0), 0.66f, 0.56f, green).Within(0.12f, Block(At(0, 1.5f, 0), At(2, 1.5f, 2), 0.05f, green));
        return new Model(new Part("Bottle",
            new Lump(belly.Join(0.2f, Capsule(At(0, 1.3f, 0), At(0, 1.7f, 0), 0.28f, green)), 0.06f),
            new Lump(Disc(At(0, 1.86f, 0), 0.36f, 0.2f, 0.1f, White), 0.05f),
            new Lump(Disc(default, 0.4f, 0.08f, 0.06f, White).Turn(x: 90).Move(0, 0.78f, 0.6f), 0.045f),
            new Lump(Effects.StarShape(Honey).Scale(0.44f).Move(0, 0.78f, 0.7f), 0.03f)) { Gloss = 0.8f }) { OcclusionReach = 0.5f };
    });

    public static readonly ModelRecipe Shovel = new("garden/shovel", () =>
    {
        var blade = Capsule(At(0, 0.92f, 0), At(0, 0.25f, 0), 0.52f, 0.14f, Colour(0xB9D8EC)).Within(0.06f, Block(At(0, 0.6f, 0), At(1, 1, 0.13f), 0.06f, Sky));
        return new Model(new Part("Shovel",
            new Lump(Capsule(At(0, 1.55f, 0), At(0, 2.3f, 0), 0.19f, 0.23f, Coral), 0.05f),
            new Lump(Capsule(At(0, 1.1f, 0), At(0, 1.6f, 0), 0.1f, White), 0.04f),
            new Lump(blade.Cut(0.12f, Ball(At(0, 0.75f, 0.42f), At(0.36f, 0.62f, 0.36f), Colour(0xDCEEF8))), 0.045f)) { Gloss = 0.8f }) { OcclusionReach = 0.5f };
    });

    /// <summary>The watering can. Its spout points left; water comes out at the anchor "Rose".</summary>
    public static readonly ModelRecipe Can = new("garden/watering-can", () =>
    {
        var rose = At(-1.85f, 1.72f, 0);
        var body = Capsule(At(0, 0.4f, 0), At(0, 1.3f, 0), 0.98f, 0.8f, Blue).Within(0.12f, Block(At(0, 0.75f, 0), At(2, 0.75f, 2), 0.05f, Blue));
        return new Model(new Part("Can",
            new Lump(body, 0.065f),
            new Lump(Disc(At(0, 1.49f, 0), 0.66f, 0.05f, 0.04f, Colour(0x2F86C4)), 0.05f),
            new Lump(Ring(At(0, 0.22f, 0), 0.9f, 0.13f, White), 0.06f),
            new Lump(Ring(At(0, 1.45f, 0), 0.74f, 0.13f, White), 0.06f),
            new Lump(Rope(Blue, new(-0.7f, 0.45f, 0, 0.26f), new(-1.2f, 0.85f, 0, 0.19f), new(-1.7f, 1.55f, 0, 0.15f)), 0.05f),
            new Lump(Disc(default, 0.42f, 0.13f, 0.09f, Lemon).Turn(z: 42).Move(rose.X, rose.Y, 0), 0.045f),
            new Lump(Ring(default, 0.66f, 0.14f, Lemon).Turn(x: 90).Move(0.98f, 1.12f, 0), 0.05f)) { Gloss = 0.8f }) { OcclusionReach = 0.7f, Anchors = [("Rose", rose)] };
    });

    private static Shape SmallLeaf(Vector4 colour) => Slab(At(0, 0, 0.26f), 0.17f, 0.28f, 0.06f, colour).Turn(x: -90);
}
