using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Cast.Friend;

namespace Workshop.Models.Cast;

/// <summary>The dinosaur friend: a broad snout, a crest of yellow plates and a tail to one side.</summary>
public static class Dino
{
    private static readonly Vector4 Skin = Colour(0xF25B52), Belly = Colour(0xFFD9B8), Dark = Colour(0xC93F45);

    public static readonly ModelRecipe Recipe = Friend.Recipe("Dino", () =>
    {
        var head = Ball(At(0, 1.62f, 0.05f), At(0.72f, 0.66f, 0.64f), Skin);
        var snout = Ball(At(0, 1.36f, 0.42f), At(0.66f, 0.42f, 0.5f), Skin);
        var trunk = Ball(At(0, 0.66f, 0), At(0.72f, 0.62f, 0.62f), Skin);
        var body = Shape.Join(0.2f, head, snout, trunk).Dab(0, 0.6f, 0.42f, 0.4f, Belly).Blushing(0.52f, 1.44f, 0.12f, Colour(0xFFA79A));
        var tail = Rope(Skin, new(0.3f, 0.4f, -0.3f, 0.36f), new(0.95f, 0.32f, -0.4f, 0.25f), new(1.4f, 0.66f, -0.35f, 0.12f));
        return
        [
            Body(0.4f,
            [
                new Lump(body, 0.062f),
                new Lump(Ball(body.Front(0.15f, 1.6f), 0.045f, Dark).Mirror(), 0.018f), // nostrils
                Plate(0, 0.42f), Plate(36, 0.36f), Plate(-36, 0.36f), Plate(72, 0.27f), Plate(-72, 0.27f),
            ]),
            new Part("Tail", 0.06f, tail) { Gloss = 0.4f, Pivot = At(0.3f, 0.4f, -0.3f), Parent = "Body" },
            .. Eyes.On(body, 0.36f, 1.86f, 0.24f),
            Mouth.On(body, 1.28f, 0.4f, 0.2f, teeth: 2),
            .. Arms(Capsule(At(0.55f, 0.95f, 0.3f), At(0.78f, 0.8f, 0.66f), 0.13f, 0.14f, Skin), At(0.55f, 0.95f, 0.3f)),
            .. Feet(0.36f, 0.22f, At(0.3f, 0.2f, 0.4f), Dark),
        ];
    });

    private static Lump Plate(float turn, float height) =>
        new(Capsule(At(0, 0.55f, 0), At(0, 0.72f + height, 0), 0.2f, 0.05f, Palette.Honey).Turn(z: turn).Move(0, 1.62f, -0.14f), 0.05f);
}
