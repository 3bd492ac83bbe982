using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Cast.Friend;

namespace Workshop.Models.Cast;

/// <summary>A blue friend with a bowler hat, a moustache and a bow tie.</summary>
public static class MrBlue
{
    private static readonly Vector4 Blue = Colour(0x3A63E0), Felt = Colour(0x2E2A66), Beard = Colour(0xFFF6E8);

    public static readonly ModelRecipe Recipe = Friend.Recipe("MrBlue", () =>
    {
        var body = Shape.Join(0.4f, Ball(At(0, 0.78f, 0), At(0.84f, 0.72f, 0.74f), Blue), Ball(At(0, 1.4f, 0), At(0.68f, 0.66f, 0.62f), Blue)).Blushing(0.5f, 1.3f, 0.12f);
        return
        [
            Body(0.4f, new Lump(body, 0.075f), new Lump(Tie(body.Front(0, 0.72f)), 0.035f)),
            Bowler(At(0.05f, 1.93f, 0)),
            .. Eyes.On(body, 0.25f, 1.56f, 0.21f),
            Moustache(body.Front(0, 1.2f)),
            .. Arms(Capsule(At(0.74f, 0.95f, 0.05f), At(1.06f, 0.66f, 0.2f), 0.14f, 0.16f, Blue), At(0.74f, 0.95f, 0.05f)),
            .. Feet(0.32f, 0.2f, At(0.27f, 0.18f, 0.38f), Felt, 0.7f),
        ];
    });

    private static Shape Tie(Vector3 at)
    {
        var loops = Capsule(At(0.06f, 0, 0), At(0.25f, 0, -0.02f), 0.06f, 0.145f, Palette.Coral).Mirror();
        return loops.Join(0.02f, Ball(At(0, 0, 0.03f), 0.09f, Palette.Red)).Move(at.X, at.Y, at.Z + 0.02f);
    }

    private static Part Bowler(Vector3 at)
    {
        var crown = Ball(At(0, 0.1f, 0), At(0.56f, 0.56f, 0.54f), Felt).OnGround(0.04f);
        return Hat(at, 0.15f, Put(crown, 0.06f), Put(Ring(At(0, 0.13f, 0), 0.53f, 0.07f, Palette.Coral), 0.045f), Put(Slab(default, 0.9f, 0.82f, 0.075f, Felt), 0.055f));

        Lump Put(Shape piece, float cell) => new(piece.Turn(z: -7).Move(at.X, at.Y, at.Z), cell);
    }

    /// <summary>The moustache replaces the mouth, so it has the mouth's name and morph targets.</summary>
    private static Part Moustache(Vector3 lip)
    {
        var half = Rope(Beard, new(0.02f, 0, 0.02f, 0.115f), new(0.22f, -0.06f, 0, 0.13f), new(0.42f, 0, -0.08f, 0.09f), new(0.54f, 0.13f, -0.14f, 0.045f));
        return new Part("Mouth", 0.035f, half.Mirror().Move(lip.X, lip.Y, lip.Z))
        {
            Gloss = 0.4f, Pivot = lip, Parent = "Body",
            Poses =
            [
                new Pose("MouthClosed", point => At(0, -0.25f * point.X * point.X, 0)),
                new Pose("MouthRound", point => At(-0.3f * point.X, 0.07f, 0)),
                new Pose("Frown", point => At(-0.1f * point.X, 0.05f - 1.3f * point.X * point.X, 0)),
            ],
        };
    }
}
