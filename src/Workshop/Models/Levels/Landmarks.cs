using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Levels;

/// <summary>The landmarks of the level map.</summary>
public static class Landmarks
{
    private static readonly Vector4 Plaster = Colour(0xFFF3E0);

    public static IEnumerable<ModelRecipe> Hills =>
    [
        Hill("hill", Colour(0x86D162), Colour(0xB4EA84)), Hill("hill-pink", Colour(0xFF8FB4), Colour(0xFFC4D8)), Hill("hill-violet", Colour(0xA58BF0), Colour(0xDCCBFF)),
    ];

    /// <summary>A windmill. Its "Sails" part rotates around the hub.</summary>
    public static readonly ModelRecipe Mill = new("levels/mill", () =>
    {
        var hub = At(0, 1.18f, 0.42f);
        var sail = Shape.Join(0.02f, Capsule(default, At(0, 0.56f, 0), 0.03f, Wood), Block(At(0.1f, 0.36f, 0), At(0.11f, 0.21f, 0.025f), 0.025f, White));
        return new Model(
            new Part("Mill",
                new Lump(Capsule(At(0, -0.1f, 0), At(0, 1.15f, 0), 0.46f, 0.33f, Plaster).Within(0.04f, Block(At(0, 0.5f, 0), At(1, 0.68f, 1), 0.03f, Cream)), 0.05f),
                new Lump(Capsule(At(0, 1.2f, 0), At(0, 1.56f, 0), 0.4f, 0.08f, Coral).Within(0.04f, Block(At(0, 2.1f, 0), At(1, 1, 1), 0.03f, Coral)), 0.045f),
                new Lump(Ring(At(0, 1.12f, 0), 0.37f, 0.06f, Colour(0xFF9C8C)), 0.035f),
                new Lump(Ball(At(0, 0.16f, 0.41f), At(0.15f, 0.3f, 0.07f), Violet), 0.03f),
                new Lump(Ball(At(0, 0.75f, 0.38f), At(0.1f, 0.1f, 0.05f), Sky), 0.025f)) { Gloss = 0.2f },
            new Part("Sails", [.. Enumerable.Range(0, 4).Select(i => new Lump(sail.Turn(z: 20 + i * 90).Move(hub.X, hub.Y, hub.Z), 0.025f)), new Lump(Ball(hub, 0.085f, Honey), 0.03f)])
                { Gloss = 0.25f, Pivot = hub }) { OcclusionReach = 0.3f };
    });

    /// <summary>The house at the start of the path.</summary>
    public static readonly ModelRecipe House = new("levels/house", () =>
    {
        var gable = new Shape(Box.Around(At(0, 1.25f, 0), At(0.95f, 0.6f, 0.8f)), point =>
        {
            var slope = (Math.Abs(point.X) * 0.6f + (point.Y - 1.75f)) * 0.857f;
            return new Sample(Math.Max(Math.Max(slope, 0.85f - point.Y), Math.Abs(point.Z) - 0.72f), Coral);
        });
        var eaves = Capsule(At(-0.78f, 0.98f, 0), At(0, 1.5f, 0), 0.1f, Coral).Join(0.05f, Capsule(At(0.78f, 0.98f, 0), At(0, 1.5f, 0), 0.1f, Coral))
            .Bend(Box.Around(At(0, 1.2f, 0), At(0.95f, 0.5f, 0.8f)), point => point with { Z = point.Z - Math.Clamp(point.Z, -0.65f, 0.65f) });
        return new Model(new Part("House",
            new Lump(Block(At(0, 0.45f, 0), At(0.62f, 0.6f, 0.58f), 0.12f, Plaster), 0.06f),
            new Lump(eaves, 0.05f),
            new Lump(gable.Within(0.05f, Block(At(0, 1.2f, 0), At(0.7f, 0.5f, 0.6f), 0.05f, Coral)), 0.06f),
            new Lump(Capsule(At(0.42f, 1.2f, -0.2f), At(0.42f, 1.72f, -0.2f), 0.11f, Plaster), 0.045f),
            new Lump(Ball(At(0, 0.1f, 0.57f), At(0.19f, 0.45f, 0.07f), Blue), 0.035f),
            new Lump(Ball(At(0, 0.9f, 0.57f), At(0.12f, 0.12f, 0.06f), Sky), 0.03f),
            new Lump(Ball(At(0.1f, 0.12f, 0.64f), 0.03f, Honey), 0.015f)) { Gloss = 0.2f }) { OcclusionReach = 0.3f };
    });

    /// <summary>The castle at the end of the path.</summary>
    public static readonly ModelRecipe Castle = new("levels/castle", () =>
    {
        var wall = Colour(0xFFF6EC);
        return new Model(new Part("Castle",
        [
            .. Tower(At(0, 0, -0.25f), 1.55f, 0.42f, Colour(0x8E6CF6)), .. Tower(At(-0.85f, 0, 0), 1.05f, 0.32f, Colour(0xFF8A7A)), .. Tower(At(0.85f, 0, 0), 1.05f, 0.32f, Colour(0x46BEF0)),
            new(Block(At(0, 0.35f, 0.05f), At(0.85f, 0.42f, 0.25f), 0.06f, wall), 0.06f), new(Ball(At(0, 0.05f, 0.3f), At(0.24f, 0.5f, 0.06f), Colour(0xE9A566)), 0.035f),
            .. Enumerable.Range(-2, 5).Select(i => new Lump(Block(At(i * 0.24f, 0.82f, 0.24f), At(0.075f, 0.09f, 0.07f), 0.03f, wall), 0.035f)),
        ]) { Gloss = 0.25f }) { OcclusionReach = 0.35f };

        IEnumerable<Lump> Tower(Vector3 foot, float height, float wide, Vector4 roof)
        {
            var (top, halfHeight) = (foot + At(0, height, 0), height / 2);
            return
            [
                new(Capsule(foot, top, wide, wide * 0.94f, wall).Within(0.04f, Block(foot + At(0, halfHeight, 0), At(1, halfHeight + 0.04f, 1), 0.03f, wall)), 0.06f),
                new(Capsule(top + At(0, 0.1f, 0), top + At(0, wide * 2.1f, 0), wide * 1.2f, 0.04f, roof).Within(0.04f, Block(top + At(0, 2.05f, 0), At(2, 2, 2), 0.03f, roof)), 0.055f),
                new(Ball(top + At(0, wide * 2.3f, 0), 0.07f, Honey), 0.03f),
                new(Ball(foot + At(0, height * 0.72f, wide * 0.96f), At(0.085f, 0.14f, 0.04f), Violet), 0.025f),
            ];
        }
    });

    /// <summary>A duck for the brook, facing right.</summary>
    public static readonly ModelRecipe Duck = new("levels/duck", () =>
    {
        var yellow = Colour(0xFFCB2E);
        var body = Shape.Join(0.16f, Ball(At(0, 0.3f, 0), At(0.5f, 0.32f, 0.38f), yellow), Ball(At(0.26f, 0.74f, 0), 0.28f, yellow), Capsule(At(-0.3f, 0.36f, 0), At(-0.58f, 0.58f, 0), 0.16f, 0.06f, yellow));
        return new Model(new Part("Duck",
            new Lump(body, 0.06f),
            new Lump(Ball(At(0.54f, 0.68f, 0), At(0.15f, 0.07f, 0.12f), Colour(0xFF7A33)), 0.03f),
            new Lump(Ball(At(0.36f, 0.8f, 0.22f), 0.05f, Ink), 0.02f)) { Gloss = 0.8f }) { OcclusionReach = 0.4f };
    });

    /// <summary>A hill with a sleeping face. The morph target "Breath" inflates it, along with its face and sprout.</summary>
    private static ModelRecipe Hill(string name, Vector4 dark, Vector4 light) => new($"levels/{name}", () =>
    {
        var blush = Colour(0xFF9FA8);
        var hill = Ball(At(0, -0.1f, 0), At(1, 0.95f, 0.85f), dark).Paint((point, own) => Vector4.Lerp(own, light, Ramp(0.2f, 0.9f, point.Y)));
        return new Model(new Part("Hill",
            new Lump(hill, 0.06f),
            Eye(0.3f), Eye(-0.3f), new Lump(Rope(0.024f, Ink, [.. Enumerable.Range(-2, 5).Select(i => Front(i * 0.05f, 0.2f + 0.014f * i * i))]), 0.018f),
            new Lump(Ball(Front(0.48f, 0.2f), At(0.1f, 0.065f, 0.05f), blush), 0.025f), new Lump(Ball(Front(-0.48f, 0.2f), At(0.1f, 0.065f, 0.05f), blush), 0.025f),
            new Lump(Capsule(At(0.02f, 0.8f, 0), At(0.05f, 1.05f, 0), 0.035f, DeepLeaf), 0.025f), Leaflet(1), Leaflet(-1))
        {
            Gloss = 0.1f,
            Poses = [new Pose("Breath", point => At(0.035f * point.X, 0.09f * Math.Max(0, point.Y), 0.035f * point.Z))],
        }) { OcclusionReach = 0.3f };

        static Lump Eye(float x) => new(Rope(0.026f, Ink, [.. Enumerable.Range(-2, 5).Select(i => Front(x + i * 0.05f, 0.34f + 0.016f * i * i))]), 0.018f);
        static Lump Leaflet(int side) => new(Slab(At(0.16f * side, 0, 0), 0.17f, 0.09f, 0.03f, Leaf).Turn(z: 28 * side).Move(0.05f, 1.04f, 0), 0.025f);
        static Vector3 Front(float x, float y) => At(x, y, 0.85f * MathF.Sqrt(MathF.Max(0, 1 - x * x - (y + 0.1f) * (y + 0.1f) / 0.9025f)));
    });
}
