using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Cast.Friend;

namespace Workshop.Models.Cast;

/// <summary>The runner of the plank game: a yellow drop shape with a quiff, on long legs in violet shoes.</summary>
public static class Peppy
{
    private static readonly Vector4 Yellow = Colour(0xFFBE26), Belly = Colour(0xFFF3CF), Tip = Colour(0xFF7430), Shoe = Colour(0x7E5BEA), Sock = Colour(0xFFFDF8);
    private static readonly Vector3 QuiffRoot = At(0.02f, 3.0f, 0);

    public static readonly ModelRecipe Recipe = Friend.Recipe("Peppy", () =>
    {
        var trunk = Shape.Join(0.55f, Ball(At(0, 1.62f, 0), At(0.92f, 0.82f, 0.8f), Yellow), Ball(At(0, 2.2f, 0), At(0.74f, 0.74f, 0.68f), Yellow));
        var body = trunk.Join(0.2f, Rope(Yellow, new(0, 2.6f, 0, 0.46f), new(QuiffRoot, 0.31f)))
            .Paint(Glow).Dab(0, 1.32f, 0.52f, 0.42f, Belly).Blushing(0.62f, 2.0f, 0.17f, Colour(0xFF8A62));
        var quiff = Rope(Yellow, new(QuiffRoot, 0.315f), new(0.2f, 3.34f, 0.02f, 0.2f), new(0.52f, 3.4f, 0.05f, 0.13f)).Paint(Glow);
        return
        [
            Body(0.4f, new Lump(body, 0.058f)) with { Pivot = At(0, 1.1f, 0) },
            Top(QuiffRoot, 0.4f, new Lump(quiff, 0.05f)),
            .. Eyes.On(body, 0.33f, 2.38f, 0.32f, iris: 0.7f),
            Mouth.On(trunk, 1.98f, 0.36f, 0.3f),
            Brow("LeftBrow", body.Front(0.37f, 2.82f)), Brow("RightBrow", body.Front(-0.37f, 2.82f)),
            .. Arms(Arm(), At(0.8f, 1.85f, 0)),
            Leg("LeftLeg", 0.42f), Leg("RightLeg", -0.42f),
        ];
    });

    /// <summary>Fades the colour to orange towards the tip of the quiff.</summary>
    private static Vector4 Glow(Vector3 point, Vector4 colour) => Vector4.Lerp(colour, Tip, Ramp(2.95f, 3.35f, point.Y + 0.35f * point.X));

    private static Part Brow(string name, Vector3 at) =>
        new(name, 0.026f, Rope(0.045f, Colour(0xB8641C), at + At(-0.14f, -0.045f, 0.02f), at + At(0, 0.03f, 0.03f), at + At(0.14f, -0.045f, 0.02f))) { Pivot = at, Gloss = 0.3f, Parent = "Body" };

    private static Shape Arm() =>
        Rope(Yellow, new(0.8f, 1.85f, 0, 0.15f), new(1.12f, 1.66f, 0.08f, 0.14f), new(1.3f, 1.92f, 0.15f, 0.15f)).Join(0.1f, Ball(At(1.32f, 1.97f, 0.15f), 0.2f, Yellow));

    /// <summary>A leg, long enough for a walk cycle. The white sock keeps it visible from a distance.</summary>
    private static Part Leg(string name, float x)
    {
        var shoe = Shape.Join(0.12f, Ball(At(x, 0.2f, 0.16f), At(0.32f, 0.25f, 0.47f), Shoe), Ball(At(x, 0.28f, -0.04f), 0.24f, Shoe));
        return new Part(name,
            new Lump(Capsule(At(x, 0.3f, 0), At(x, 1.15f, 0), 0.17f, Yellow), 0.055f),
            new Lump(Ring(At(x, 0.5f, 0), 0.145f, 0.09f, Sock), 0.04f),
            new Lump(shoe.Move(0, -0.07f, 0).OnGround(0.04f).Move(0, 0.07f, 0), 0.05f),
            new Lump(Ball(At(x, 0.06f, 0.14f), At(0.35f, 0.09f, 0.51f), Sock).OnGround(0.02f), 0.04f)) { Pivot = At(x, 1.1f, 0), Gloss = 0.5f };
    }
}
