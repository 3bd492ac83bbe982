using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Props;

/// <summary>Props for washing the pet and removing dirt.</summary>
public static class Bathing
{
    /// <summary>The bathtub. It surrounds the pet and hides its feet.</summary>
    public static readonly ModelRecipe Tub = new("props/tub", () =>
    {
        var basin = Ball(At(0, 2.3f, 0), At(3.85f, 2.55f, 3.55f), White).Within(0.12f, Block(At(0, 0.95f, 0), At(6, 0.8f, 6), 0.05f, White))
            .Cut(0.08f, Ball(At(0, 2.4f, 0), At(3.65f, 2.2f, 3.35f), White));
        return new Model(new Part("Tub",
        [
            new Lump(basin, 0.13f),
            new Lump(Hoop(3.72f, 3.42f, 0.24f, 1.74f, Coral), 0.1f),
            Stud(-2.55f, 1.15f, Mint), Stud(-1.3f, 0.9f, Honey), Stud(0, 1.15f, Rose), Stud(1.3f, 0.9f, Blue), Stud(2.55f, 1.15f, Honey),
            new Lump(Shape.Join(0.1f, Ball(At(1.9f, 0.22f, 2.1f), At(0.42f, 0.32f, 0.42f), Honey), Ball(At(1.85f, 0.5f, 1.95f), 0.3f, Honey)).Mirror(), 0.06f),
        ]) { Gloss = 0.75f, Glow = 0.12f }) { OcclusionReach = 1.6f };
    });

    /// <summary>The shower head without its hose: a small rain cloud centred on the origin.</summary>
    internal static readonly ModelRecipe Cloud = new("props/rain-cloud", () =>
    {
        var cloud = Shape.Join(0.22f,
            Ball(At(0, 0.1f, 0), At(1.15f, 0.85f, 0.8f), White), Ball(At(-1.1f, -0.12f, 0.05f), At(0.78f, 0.6f, 0.62f), White), Ball(At(1.12f, -0.08f, 0.05f), At(0.82f, 0.64f, 0.62f), White),
            Ball(At(0.5f, 0.52f, -0.05f), At(0.7f, 0.58f, 0.6f), White), Ball(At(-0.55f, 0.42f, 0.1f), At(0.62f, 0.5f, 0.55f), White));
        var nozzles = Enumerable.Range(-3, 7).Select(i => new Lump(Capsule(At(0.32f * i, -0.86f, 0.25f), At(0.32f * i, -0.98f, 0.25f), 0.085f, Honey), 0.035f));
        return new Model(
            new Part("Cloud", new Lump(cloud, 0.08f)) { Gloss = 0.3f },
            new Part("Rose", [new Lump(Block(At(0, -0.68f, 0.1f), At(1.28f, 0.17f, 0.62f), 0.16f, Coral), 0.07f), .. nozzles]) { Gloss = 0.7f },
            new Part("Blush", new Lump(Ball(At(0.75f, -0.12f, 0.62f), At(0.17f, 0.1f, 0.1f), Rose).Mirror(), 0.03f)) { Gloss = 0.2f },
            new Part("Face", new Lump(Smile(-0.39f, 0.1f, 0.13f), 0.02f), new Lump(Smile(0.39f, 0.1f, 0.13f), 0.02f), new Lump(Smile(0, -0.14f, -0.1f), 0.02f)) { Gloss = 0.5f }) { OcclusionReach = 0.9f };
    });

    /// <summary>The complete shower: the <see cref="Cloud"/> model with a hose going up from it.</summary>
    public static readonly ModelRecipe Shower = new("props/shower", () =>
    {
        var hose = Rope(0.17f, Coral, At(0, 0.8f, -0.2f), At(0.05f, 1.5f, -0.3f), At(0.1f, 2.6f, -0.4f), At(0.1f, 9, -0.5f)).Emboss(0.035f, p => MathF.Sin(p.Y * 16));
        var cloud = Cloud.Build();
        return cloud with { Parts = [.. cloud.Parts, new Part("Hose", new Lump(hose, 0.05f), new Lump(Ball(At(0, 0.98f, -0.2f), At(0.32f, 0.2f, 0.32f), Honey), 0.05f)) { Gloss = 0.6f }] };
    });

    /// <summary>A thick bath mat.</summary>
    public static readonly ModelRecipe Mat = new("props/bath-mat", () =>
    {
        var scallops = Enumerable.Range(0, 22).Select(i => MathF.SinCos(i * MathF.Tau / 22)).Select(angle => Ball(At(angle.Sin * 3.75f, 0.1f, angle.Cos * 3.75f), At(0.62f, 0.17f, 0.62f), Coral));
        return new Model(new Part("Mat",
            new Lump(Disc(At(0, 0.08f, 0), 3.6f, 0.09f, 0.07f, Cream), At(0.3f, 0.05f, 0.3f)),
            new Lump(Shape.Join(0.06f, [.. scallops]), 0.1f),
            new Lump(Ring(At(0, 0.14f, 0), 2.7f, 0.1f, Rose), 0.08f)) { Gloss = 0.02f });
    });

    /// <summary>Tweezers for removing dirt. The tips are at the origin and the grip points up; the morph target "Closed" closes them.</summary>
    public static readonly ModelRecipe Tweezers = new("props/tweezers", () => new Model(new Part("Tweezers",
        new Lump(Arm(1, Colour(0xFF9A8A)), 0.06f), new Lump(Arm(-1, Coral), 0.06f),
        new Lump(Ball(At(0.16f, 0.08f, 0), At(0.16f, 0.27f, 0.22f), White).Mirror(), 0.05f),
        new Lump(Ball(At(0, 4.25f, 0), At(0.42f, 0.46f, 0.34f), Honey), 0.06f))
        {
            Gloss = 0.7f,
            Poses = [new Pose("Closed", p => At(-MathF.Sign(p.X) * 0.06f * Ramp(3.6f, 0, p.Y), 0, 0))],
        }) { OcclusionReach = 0.6f });

    /// <summary>One arm of the tweezers: a single bent capsule, because a chain of capsules shows bumps at the joints.</summary>
    private static Shape Arm(int side, Vector4 colour) => Capsule(At(0, 0.12f, 0), At(0, 4.1f, 0), 0.14f, 0.3f, colour)
        .Bend(Box.Around(At(side * 0.4f, 2.1f, 0), At(0.75f, 2.5f, 0.32f)), p => p - At(side * (0.12f + 0.42f * MathF.Sin(Math.Clamp(p.Y / 4.3f, 0, 1) * MathF.PI)), 0, 0));

    /// <summary>A round stud on the tub's wall.</summary>
    private static Lump Stud(float x, float y, Vector4 colour)
    {
        var (up, aside) = ((y - 2.3f) / 2.55f, x / 3.85f);
        return new Lump(Ball(At(x * 0.96f, y + 0.08f, 3.55f * MathF.Sqrt(1 - up * up - aside * aside) - 0.13f), 0.28f, colour), 0.04f);
    }

    /// <summary>An elliptical ring.</summary>
    private static Shape Hoop(float x, float z, float thickness, float height, Vector4 colour) =>
        new(Box.Around(At(0, height, 0), At(x + thickness, thickness, z + thickness)), p =>
        {
            var round = new Vector2(p.X / x, p.Z / z).Length();
            var steepness = new Vector2(p.X / (x * x), p.Z / (z * z)).Length();
            var beside = steepness < 1e-4f ? -z : round * (round - 1) / steepness;
            return new Sample(new Vector2(beside, p.Y - height).Length() - thickness, colour);
        });

    /// <summary>An arc on the cloud's front. A positive <paramref name="up"/> arches it, for a closed eye; a negative one makes it sag, for a smile.</summary>
    private static Shape Smile(float x, float y, float up) =>
        Rope(0.032f, Ink, [.. Enumerable.Range(-2, 5).Select(i => At(x + i * 0.06f, y + up * (1 - i * i / 4f), 0.815f - 0.1f * MathF.Abs(x) - 0.02f * MathF.Abs(i)))]);
}
