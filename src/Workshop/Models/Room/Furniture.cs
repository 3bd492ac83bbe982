using System.Numerics;
using Workshop.Clay;
using Workshop.Models.Props;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Room;

/// <summary>The furniture of the pet's room. The centre is left empty so that nothing distracts from the pet.</summary>
public static class Furniture
{
    public static IEnumerable<Part> Parts =>
    [
        .. Lamp.Select(part => part.Place(At(-5.1f, 0, -4.6f))),
        .. Plant.Select(part => part.Place(At(5.0f, 0, -4.2f), scale: 1.05f)),
        .. Shelf.Select(part => part.Place(At(3.9f, 8.3f, Room.Wall + 0.75f))),
        Picture("HillPicture", Colour(0xFFF3DC), Hills, new Lump(Ball(At(0.28f, 0.32f, 0.06f), At(0.27f, 0.27f, 0.1f), Honey), 0.04f)).Place(At(3.0f, 12.2f, Room.Wall + 0.1f)),
        Picture("HeartPicture", Colour(0xDDF2FF), new Lump(Effects.HeartShape(Coral).Scale(1.15f).Move(0, 0.05f, 0), 0.05f)).Place(At(4.9f, 11.7f, Room.Wall + 0.1f), scale: 0.8f),
        Basket.Place(At(-3.3f, 0, -6.1f)),
        RingTower.Place(At(3.35f, 0, -5.6f)),
    ];

    private static IEnumerable<Part> Lamp
    {
        get
        {
            var shade = Capsule(At(0, 6.0f, 0), At(0, 7.3f, 0), 1.5f, 0.85f, Lemon)
                .Within(0.12f, Block(At(0, 6.75f, 0), At(3, 0.95f, 3), 0.1f, Lemon))
                .Cut(0.16f, Capsule(At(0, 5.7f, 0), At(0, 7.2f, 0), 1.22f, 0.5f, Colour(0xFFF6D0)));
            yield return new Part("LampStand", new Lump(Disc(At(0, 0.12f, 0), 1.05f, 0.16f, 0.13f, Coral), 0.09f), new Lump(Capsule(At(0, 0.2f, 0), At(0, 6.9f, 0), 0.13f, Wood), At(0.07f, 0.5f, 0.07f))) { Gloss = 0.4f };
            yield return new Part("LampShade", 0.095f, shade) { Gloss = 0.2f, Glow = 0.25f };
        }
    }

    private static IEnumerable<Part> Plant
    {
        get
        {
            var pot = Capsule(At(0, 0.2f, 0), At(0, 1.9f, 0), 0.85f, 1.1f, Terracotta).Within(0.12f, Block(At(0, 1, 0), At(3, 1, 3), 0.05f, Terracotta))
                .Join(0.1f, Ring(At(0, 1.95f, 0), 1.06f, 0.2f, Colour(0xEC946A)));
            yield return new Part("Pot", new Lump(pot, 0.1f), new Lump(Disc(At(0, 1.95f, 0), 0.98f, 0.12f, 0.08f, Chocolate), 0.12f)) { Gloss = 0.25f };
            yield return new Part("Leaves", [.. Enumerable.Range(0, 9).Select(Leaf)]) { Gloss = 0.4f };
        }
    }

    private static Lump Leaf(int number)
    {
        var (turn, lift) = (number * 137.5f, 34 + number * 5.5f);
        var green = Vector4.Lerp(DeepLeaf, Colour(0x86D468), number / 8f);
        var blade = Slab(At(0, 0, 1.75f + 0.1f * number), 0.62f, 1.05f, 0.1f, green).Emboss(0.035f, p => -MathF.Exp(-p.X * p.X * 300));
        var stem = Capsule(Vector3.Zero, At(0, 0, 1.2f + 0.1f * number), 0.07f, DeepLeaf);
        return new Lump(blade.Join(0.08f, stem).Turn(x: -lift).Turn(y: turn).Move(0, 1.95f + 0.06f * number, 0), 0.08f);
    }

    private static IEnumerable<Part> Shelf
    {
        get
        {
            yield return new Part("Shelf", new Lump(Block(Vector3.Zero, At(2.3f, 0.14f, 0.75f), 0.12f, Wood), At(0.25f, 0.06f, 0.1f)),
                new Lump(Block(At(-1.5f, -0.35f, -0.3f), At(0.12f, 0.35f, 0.4f), 0.1f, Wood), 0.07f), new Lump(Block(At(1.5f, -0.35f, -0.3f), At(0.12f, 0.35f, 0.4f), 0.1f, Wood), 0.07f)) { Gloss = 0.35f };
            yield return new Part("Books", [.. Book(-1.85f, 0.17f, 0.78f, Sky, 0), .. Book(-1.46f, 0.19f, 0.66f, Honey, 0), .. Book(-1.07f, 0.17f, 0.86f, Violet, 0), .. Book(-0.62f, 0.16f, 0.7f, Coral, 14)]) { Gloss = 0.3f };
            yield return new Part("ShelfBall", new Lump(Ball(At(0.45f, 0.64f, 0), 0.5f, Rose), 0.08f),
                new Lump(Ball(Vector3.Zero, 0.515f, White).Within(0.03f, Block(Vector3.Zero, At(1, 0.12f, 1), 0.03f, White)).Turn(z: -16).Move(0.45f, 0.64f, 0), 0.05f)) { Gloss = 0.75f };
            var pot = Capsule(At(1.55f, 0.4f, 0), At(1.55f, 0.75f, 0), 0.3f, 0.38f, Mint).Within(0.06f, Block(At(1.55f, 0.5f, 0), At(1, 0.38f, 1), 0.05f, Mint));
            var cactus = Ball(At(1.55f, 1.2f, 0), At(0.32f, 0.5f, 0.32f), DeepLeaf).Emboss(0.035f, p => MathF.Cos(8 * MathF.Atan2(p.Z, p.X - 1.55f))).Join(0.06f, Ball(At(1.92f, 1.3f, 0.05f), At(0.16f, 0.24f, 0.16f), DeepLeaf));
            yield return new Part("Cactus", new Lump(pot, 0.06f), new Lump(cactus, 0.045f), new Lump(Ball(At(1.55f, 1.74f, 0.02f), 0.13f, Pink), 0.04f)) { Gloss = 0.3f };
        }
    }

    private static Lump[] Book(float x, float thickness, float height, Vector4 colour, float tilt)
    {
        return [new Lump(Put(Block(Vector3.Zero, At(thickness, height, 0.5f), 0.07f, colour)), At(0.05f, 0.1f, 0.08f)), Band(0.62f), Band(-0.62f)];

        Lump Band(float at) => new(Put(Block(At(0, height * at, 0), At(thickness + 0.012f, 0.06f, 0.512f), 0.05f, Vector4.Lerp(colour, White, 0.65f))), At(0.05f, 0.035f, 0.08f));

        Shape Put(Shape shape) => shape.Turn(z: tilt).Move(x, 0.14f + height, 0);
    }

    /// <summary>A framed picture with a raised motif.</summary>
    private static Part Picture(string name, Vector4 paper, params IReadOnlyList<Lump> relief) => new(name,
    [
        new Lump(Block(Vector3.Zero, At(0.95f, 1.15f, 0.14f), 0.1f, White).Cut(0.05f, Block(At(0, 0, 0.2f), At(0.76f, 0.96f, 0.2f), 0.06f, White)), 0.08f),
        new Lump(Block(Vector3.Zero, At(0.8f, 1, 0.05f), 0.04f, paper), At(0.2f, 0.2f, 0.05f)),
        .. relief,
    ]) { Gloss = 0.25f };

    private static Lump Hills => new(Ball(At(-0.3f, -0.85f, 0.02f), At(0.62f, 0.6f, 0.1f), Mint).Join(0.02f, Ball(At(0.4f, -0.9f, 0.05f), At(0.55f, 0.5f, 0.1f), Colour(0x7FCB93)))
        .Within(0.02f, Block(Vector3.Zero, At(0.76f, 0.96f, 1), 0.02f, Mint)), 0.045f);

    /// <summary>A coiled basket with toys in it.</summary>
    private static Part Basket => new("ToyBasket",
    [
        .. Enumerable.Range(0, 6).Select(coil => new Lump(Ring(At(0, 0.2f + coil * 0.33f, 0), 1.1f + 0.05f * coil, 0.2f, coil % 2 == 0 ? Colour(0xF0C48E) : Colour(0xE6B377)), 0.15f)),
        new Lump(Disc(At(0, 0.8f, 0), 1.1f, 0.6f, 0.1f, Crust), 0.3f),
        new Lump(Ball(At(-0.45f, 2.1f, 0.1f), 0.62f, Sky), 0.09f),
        new Lump(Ball(At(0.55f, 2.0f, 0.2f), 0.48f, Lemon), 0.08f),
        new Lump(Block(Vector3.Zero, At(0.42f, 0.42f, 0.42f), 0.12f, Coral).Turn(x: 20, y: 30, z: 25).Move(0.2f, 2.15f, -0.55f), 0.08f),
    ]) { Gloss = 0.3f };

    private static Part RingTower => new("RingTower",
    [
        .. new[] { Coral, Honey, Mint, Sky, Violet }.Select((colour, i) => new Lump(Ring(At(0, 0.27f + i * 0.46f, 0), 0.72f - i * 0.1f, 0.27f, colour), 0.12f)),
        new Lump(Ball(At(0, 2.62f, 0), 0.3f, Rose), 0.06f),
    ]) { Gloss = 0.6f };
}
