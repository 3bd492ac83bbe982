using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Wardrobe;

/// <summary>Items that belong to no outfit: one each for chin, nose, brows and teeth.</summary>
public static class Singles
{
    public static readonly ModelRecipe Bow = Item.Chin("bow", () =>
    {
        var wing = Shape.Join(0.12f, Capsule(At(0.14f, 0, 0.16f), At(0.72f, 0.2f, 0.16f), 0.17f, 0.24f, Coral), Capsule(At(0.14f, 0, 0.16f), At(0.72f, -0.2f, 0.16f), 0.17f, 0.24f, Coral))
            .Emboss(0.03f, p => -MathF.Exp(-p.Y * p.Y * 200) * Ramp(0.7f, 0.3f, p.X));
        var dots = new[] { At(0.5f, 0.17f, 0.36f), At(0.78f, -0.12f, 0.37f), At(0.48f, -0.2f, 0.37f), At(0.82f, 0.27f, 0.37f) };
        return new Model(new Part("Bow",
        [
            new(wing.Mirror(), 0.05f),
            new(Ball(At(0, 0, 0.24f), At(0.22f, 0.25f, 0.2f), Colour(0xF0604F)), 0.045f),
            .. dots.Select(at => new Lump(Ball(at, At(0.07f, 0.07f, 0.05f), Cream).Mirror(), 0.026f)),
        ]) { Gloss = 0.3f }.Place(At(0, -0.24f, 0.02f)));
    });

    public static readonly ModelRecipe Snout = Item.Nose("snout", () =>
    {
        var nostrils = Ball(At(0.13f, 0, 0.36f), At(0.06f, 0.1f, 0.1f), Colour(0xC9486E)).Mirror();
        return new Model(new Part("Snout", 0.035f, Ball(At(0, 0, 0.1f), At(0.36f, 0.26f, 0.26f), Colour(0xFF8FA8)).Cut(0.05f, nostrils)) { Gloss = 0.6f });
    });

    public static readonly IReadOnlyList<ModelRecipe> Bushy = Item.Brows("bushy", () =>
    {
        var tufts = Enumerable.Range(-4, 9).Select(i => Capsule(
            At(i * 0.095f, 0.02f - 0.008f * i * i, 0.06f), At(i * 0.115f + 0.09f, 0.25f - 0.014f * i * i + i % 2 * 0.03f, 0.1f), 0.095f, 0.03f, Colour(0xFF9A3D)));
        return new Part("Brow", 0.032f, Shape.Join(0.05f, [.. tufts])) { Gloss = 0.05f };
    });

    public static readonly ModelRecipe Fangs = Item.Teeth("fangs", () =>
        new Model(new Part("Fangs", 0.035f, Capsule(At(0.3f, 0.12f, -0.05f), At(0.282f, -0.22f, 0.05f), 0.14f, 0.035f, Colour(0xFFFDF4)).Mirror()) { Gloss = 0.85f }));
}
