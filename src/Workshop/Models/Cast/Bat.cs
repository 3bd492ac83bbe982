using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Cast.Friend;

namespace Workshop.Models.Cast;

/// <summary>The bat friend: a fluffy ball with large ears. Its wings are animated as arms.</summary>
public static class Bat
{
    private static readonly Vector4 Fur = Colour(0x8A63E6), Dark = Colour(0x6440BE), Inner = Colour(0xFFB3D1), Belly = Colour(0xD9C8FF);

    public static readonly ModelRecipe Recipe = Friend.Recipe("Bat", () =>
    {
        var trunk = Ball(At(0, 1.08f, 0), At(0.86f, 0.88f, 0.78f), Fur);
        var ear = Capsule(At(0.42f, 1.62f, 0), At(0.78f, 2.32f, -0.05f), 0.34f, 0.13f, Fur);
        var skin = trunk.Join(0.14f, ear.Mirror()).Dab(0.62f, 2.0f, 0.13f, 0.27f, Inner).Dab(0, 0.52f, 0.46f, 0.36f, Belly).Blushing(0.6f, 1.0f, 0.16f);
        return
        [
            Body(0.25f, new Lump(skin, 0.062f)),
            .. Eyes.On(trunk, 0.32f, 1.36f, 0.3f),
            Mouth.On(trunk, 0.99f, 0.28f, 0.2f, teeth: 2),
            .. Arms(Wing(), At(0.7f, 1.2f, -0.12f), 0.3f),
            .. Feet(0.32f, 0.25f, At(0.24f, 0.16f, 0.32f), Dark),
        ];
    });

    /// <summary>A flat wing with two notches in its lower edge and a bone along the top.</summary>
    private static Shape Wing() => Slab(At(0.72f, 0, 0), 0.78f, 0.52f, 0.075f, Dark).Turn(x: 90)
        .Cut(0.06f, Bite(0.42f, -0.56f))
        .Cut(0.06f, Bite(0.95f, -0.5f))
        .Join(0.05f, Capsule(At(0.05f, 0.1f, 0), At(1.42f, 0.3f, 0), 0.09f, 0.07f, Fur))
        .Scale(0.86f).Turn(z: 16).Move(0.68f, 1.2f, -0.12f);

    private static Shape Bite(float x, float y) => Capsule(At(x, y, -1), At(x, y, 1), 0.27f, Dark);
}
