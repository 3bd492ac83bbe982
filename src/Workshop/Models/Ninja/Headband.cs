using Workshop.Clay;
using Workshop.Models.Creature;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Ninja;

/// <summary>A headband around the pet's forehead, attached like a hat. The knot is on the pet's left.</summary>
public static class Headband
{
    /// <summary>The height of the pet's hat anchor above its soles.</summary>
    public const float HatHeight = 5.38f;

    public static readonly ModelRecipe Recipe = new("ninja/headband", () =>
    {
        var (cloth, knot) = (Colour(0xF2413F), At(1.88f, 4.5f, 0.25f));
        var band = Block(At(0, 4.5f, 0), At(2.6f, 0.2f, 2.6f), 0.05f, cloth).Within(0.05f, Body.Shape.Emboss(0.1f, _ => 1)).Paint((_, _) => cloth);
        return new Model(new Part("Band",
            new Lump(band, 0.055f),
            new Lump(Ball(knot, At(0.2f, 0.24f, 0.24f), cloth), 0.045f),
            new Lump(Rope(cloth, new(knot, 0.12f), new(knot + At(0.6f, 0.35f, 0), 0.15f), new(knot + At(1.15f, 0.2f, 0), 0.17f), new(knot + At(1.7f, 0.55f, 0), 0.1f)), 0.05f),
            new Lump(Rope(cloth, new(knot, 0.11f), new(knot + At(0.5f, -0.15f, 0.1f), 0.14f), new(knot + At(0.95f, -0.5f, 0.1f), 0.15f), new(knot + At(1.4f, -0.4f, 0.1f), 0.08f)), 0.05f))
        { Gloss = 0.15f }.Place(At(0, -HatHeight, 0))) { OcclusionReach = 0.4f };
    });
}
