using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Wardrobe;

/// <summary>Hats that belong to no outfit.</summary>
public static class Hats
{
    public static readonly ModelRecipe Mushroom = Item.Hat("mushroom", () =>
    {
        var (middle, radii) = (At(0, 0.42f, 0), At(1.3f, 1.12f, 1.25f));
        var cap = Ball(middle, radii, Red).Within(0.2f, Block(At(0, 2.42f, 0), At(3, 2, 3), 0.1f, Red));
        (float Tilt, float Around, float Size)[] dots =
        [
            (8, 30, 0.3f), (52, 4, 0.3f), (50, 62, 0.22f), (52, -58, 0.25f), (66, 34, 0.15f), (68, -28, 0.17f), (48, 130, 0.26f), (50, 200, 0.28f), (50, 270, 0.22f),
        ];
        return new Model(new Part("Mushroom",
        [
            new(Capsule(At(0, -0.25f, 0), At(0, 0.45f, 0), 0.72f, 0.62f, Cream), 0.09f),
            new(cap, 0.08f),
            new(Ring(At(0, 0.43f, 0), 1.12f, 0.1f, Cream), 0.06f),
            .. dots.Select(dot => new Lump(Item.On(middle, radii, dot.Tilt, dot.Around, Ball(default, At(dot.Size, 0.075f, dot.Size), White)), 0.045f)),
        ]) { Gloss = 0.55f });
    });

    /// <summary>A cat sleeping on the pet's head.</summary>
    public static readonly ModelRecipe Cat = Item.Hat("cat", () =>
    {
        var (fur, stripe, light) = (Colour(0xFFB45C), Colour(0xEE8A3C), Colour(0xFFF0D8));
        var body = Ball(At(0.12f, 0.42f, -0.1f), At(1.02f, 0.62f, 0.8f), fur)
            .Paint((p, own) => Vector4.Lerp(own, stripe, Ramp(0.35f, 0.75f, MathF.Sin(p.X * 8.5f)) * Ramp(0.5f, 0.75f, p.Y)));
        var head = At(-0.3f, 0.5f, 0.62f);
        var ears = Shape.Join(0.001f, [.. new[] { -1, 1 }.Select(side => Capsule(head + At(side * 0.36f, 0.3f, 0), head + At(side * 0.47f, 0.66f, -0.02f), 0.2f, 0.06f, fur))]);
        var muzzle = Ball(head + At(0, -0.16f, 0.3f), At(0.26f, 0.17f, 0.18f), light);
        var tail = Rope(fur, new(1.0f, 0.25f, -0.1f, 0.17f), new(1.0f, 0.14f, 0.55f, 0.17f), new(0.55f, 0.1f, 0.85f, 0.165f), new(0.18f, 0.12f, 0.98f, 0.15f))
            .Paint((p, own) => Vector4.Lerp(own, light, Ramp(0.42f, 0.3f, p.X)));
        return new Model(new Part("Cat",
        [
            new(body, 0.08f),
            new(Ball(head, At(0.6f, 0.5f, 0.46f), fur).Join(0.12f, muzzle).Join(0.06f, ears), 0.05f),
            .. new[] { -0.41f, 0.41f }.Select(x => new Lump(Ball(head + At(x, 0.36f, 0.11f), At(0.09f, 0.16f, 0.06f), Rose), 0.03f)),
            .. new[] { -0.26f, 0.26f }.Select(x => new Lump(ShutEye(x), 0.02f)),
            new(Ball(head + At(0, -0.07f, 0.48f), At(0.065f, 0.045f, 0.04f), Coral), 0.02f),
            new(tail, 0.055f),
            new(Ball(At(-0.62f, 0.04f, 0.85f), At(0.2f, 0.14f, 0.2f), light), 0.045f),
        ]) { Gloss = 0.12f });

        // a closed eye: an arc that follows the curve of the cat's face
        Shape ShutEye(float x) => Rope(0.028f, Ink, [.. Enumerable.Range(-2, 5).Select(i => (Aside: x + i * 0.055f, Down: 0.06f * (1 - i * i / 4f)))
            .Select(lash => head + At(lash.Aside, 0.02f - lash.Down, 0.455f - 0.16f * MathF.Abs(lash.Aside)))]);
    });

    public static readonly ModelRecipe Crown = Item.Hat("crown", () =>
    {
        var gold = Colour(0xFFC22E);
        var hollow = Disc(At(0, 0.6f, 0), 0.76f, 0.7f, 0.05f, Colour(0xF09A1A));
        var band = Disc(At(0, 0.22f, 0), 0.92f, 0.34f, 0.1f, gold).Cut(0.06f, hollow);
        var points = Item.Around(5, 1, first: 0.5f).Select(direction => Capsule(direction * 0.86f + At(0, 0.35f, 0), direction * 1.02f + At(0, 1.02f, 0), 0.24f, 0.1f, gold));
        return new Model(new Part("Crown",
        [
            new(Shape.Join(0.13f, [band, .. points]), 0.055f),
            new(Ring(At(0, -0.06f, 0), 0.9f, 0.13f, Colour(0xFFD75E)), 0.06f),
            .. Item.Around(5, 1.06f, 1.2f, first: 0.5f).Select((at, i) => new Lump(Ball(at, 0.16f, i % 2 == 0 ? Coral : Blue), 0.045f)),
            .. Item.Around(5, 0.93f, 0.25f).Select((at, i) => new Lump(Ball(at, At(0.15f, 0.17f, 0.15f), i == 0 ? Colour(0xFF4F7E) : Mint), 0.045f)),
        ]) { Gloss = 0.95f });
    });

    /// <summary>A straw hat. The pet's feelers pass through its brim.</summary>
    public static readonly ModelRecipe Straw = Item.Hat("straw", () =>
    {
        var (straw, dark) = (Colour(0xF8D98A), Colour(0xE9BD62));
        var brim = Woven(Disc(default, 2.2f, 0.1f, 0.09f, straw), p => MathF.Sin(new Vector2(p.X, p.Z).Length() * 24))
            .Bend(Box.Around(At(0, -0.1f, 0), At(2.25f, 0.42f, 2.25f)), p => p + At(0, 0.045f * (p.X * p.X + 0.6f * p.Z * p.Z) - 0.05f, 0));
        var dome = Woven(Ball(At(0, 0.1f, 0), At(0.96f, 0.92f, 0.94f), straw).Within(0.08f, Block(At(0, 2, 0), At(3, 2, 3), 0.05f, straw)), p => MathF.Sin(p.Y * 26));
        var flower = Item.Daisy(default, 0.4f).Select(lump => lump with { Shape = lump.Shape.Turn(x: -16).Turn(y: -34).Move(-0.58f, 0.3f, 0.95f) });
        Lump[] lumps = [new(brim, 0.065f), new(dome, 0.06f), new(Ring(At(0, 0.16f, 0), 0.93f, 0.13f, Coral), 0.06f), .. flower];

        // tilted forward, or the brim would be seen edge-on
        return new Model(new Part("Straw", lumps) { Gloss = 0.1f }.Reshape(shape => shape.Turn(x: 13).Move(0, 0.16f, -0.3f)));

        Shape Woven(Shape shape, Func<Vector3, float> weave) =>
            shape.Emboss(0.02f, weave).Paint((p, own) => Vector4.Lerp(own, dark, Ramp(0.2f, 0.9f, weave(p)) * 0.55f));
    });

    public static readonly ModelRecipe Party = Item.Hat("party", () =>
    {
        var cone = Capsule(At(0, -0.1f, 0), At(0, 1.95f, 0), 0.94f, 0.07f, Violet).Within(0.05f, Block(At(0, 2, 0), At(3, 2.05f, 3), 0.03f, Violet))
            .Paint((p, own) => Vector4.Lerp(own, Lemon, Ramp(0.25f, 0.4f, MathF.Sin(MathF.Atan2(p.Z, p.X) + p.Y * 6.5f))));
        var tuft = Enumerable.Range(0, 9).Select(i => Vector3.Normalize(At(MathF.Sin(i * 2.4f), 1.2f - 0.3f * i, MathF.Cos(i * 2.4f))));
        return new Model(new Part("Party",
            new Lump(cone, 0.05f),
            new Lump(Shape.Join(0.03f, [.. Item.Around(14, 0.92f).Select(at => Ball(at, 0.2f, Pink))]), 0.06f),
            new Lump(Shape.Join(0.05f, [.. tuft.Select(direction => Ball(At(0, 2.02f, 0) + 0.17f * direction, 0.17f, Pink))]), 0.05f)) { Gloss = 0.5f });
    });
}
