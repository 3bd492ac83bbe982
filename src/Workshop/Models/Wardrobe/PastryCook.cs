using System.Numerics;
using Nubbix.Game.Vivarok.Customization;
using Workshop.Clay;
using Workshop.Models.Foods;
using Workshop.Pictures;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Wardrobe;

/// <summary>The items of the pastry cook outfit.</summary>
public static class PastryCook
{
    /// <summary>A cupcake worn as a chef's hat.</summary>
    public static readonly ModelRecipe Cupcake = Item.Hat("cupcake", () =>
    {
        var paper = Colour(0xFF9CC6);
        var cup = Capsule(At(0, -0.7f, 0), At(0, 1.3f, 0), 0.6f, 1.04f, paper).Within(0.05f, Block(At(0, 0.18f, 0), At(2, 0.44f, 2), 0.02f, paper))
            .Emboss(0.025f, Pleat).Paint((p, own) => Vector4.Lerp(own, Colour(0xFFF3E6), Ramp(-0.2f, 0.2f, Pleat(p))));
        var cream = Shape.Join(0.1f, Ring(At(0, 0.72f, 0), 0.62f, 0.31f, Cream), Ring(At(0, 1.12f, 0), 0.4f, 0.28f, Cream), Ball(At(0, 0.85f, 0), 0.6f, Cream), Ball(At(0, 1.46f, 0), 0.33f, Cream))
            .Emboss(0.03f, p => MathF.Sin(MathF.Atan2(p.X, p.Z) * 5 + p.Y * 7));
        Vector4[] sugars = [Coral, Lemon, Sky, Mint, Violet];
        return new Model(new Part("Cupcake",
            new Lump(cup, 0.055f),
            new Lump(cream, 0.065f),
            new Lump(Food.Strew(At(0, 0.72f, 0), At(0.93f, 0.95f, 0.93f), 46, 88, i => Capsule(At(-0.07f, 0, 0), At(0.07f, 0, 0), 0.035f, sugars[i % 5])), 0.034f),
            new Lump(Ball(At(0.03f, 1.84f, 0.02f), 0.24f, Red), 0.05f),
            new Lump(Rope(0.03f, DeepLeaf, At(0.03f, 2.02f, 0.02f), At(0.08f, 2.2f, 0.02f), At(0.22f, 2.32f, 0.02f)), 0.025f)) { Gloss = 0.35f });

        static float Pleat(Vector3 p) => MathF.Cos(MathF.Atan2(p.X, p.Z) * 16);
    });

    public static readonly IReadOnlyList<ModelRecipe> Croissant = Item.Brows("croissant", () =>
    {
        var rolled = Rope(Crust, new(-0.45f, -0.06f, 0.04f, 0.04f), new(-0.25f, 0.07f, 0.07f, 0.105f), new(0, 0.13f, 0.08f, 0.145f), new(0.25f, 0.07f, 0.07f, 0.105f), new(0.45f, -0.06f, 0.04f, 0.04f));
        return new Part("Brow", 0.028f, rolled.Emboss(0.022f, Fold).Paint((p, own) => Vector4.Lerp(own, Colour(0xB8692C), Ramp(-0.1f, -0.8f, Fold(p))))) { Gloss = 0.45f };

        static float Fold(Vector3 p) => MathF.Cos(p.X * 27);
    });

    public static readonly ModelRecipe JamBiscuit = Item.Nose("jambiscuit", () =>
    {
        var rim = Enumerable.Range(0, 9).Select(i => Ball(At(0, 0.2f, 0.07f), At(0.085f, 0.08f, 0.075f), Dough).Turn(z: i * 40));
        var biscuit = Shape.Join(0.05f, [Ball(At(0, 0, 0.08f), At(0.23f, 0.23f, 0.09f), Dough), .. rim])
            .Paint((p, own) => Vector4.Lerp(own, Crust, Ramp(0.2f, 0.28f, new Vector2(p.X, p.Y).Length()) * 0.8f));
        return new Model(
            new Part("Biscuit", 0.03f, biscuit) { Gloss = 0.1f },
            new Part("Jam", 0.025f, Ball(At(0, 0, 0.14f), At(0.15f, 0.145f, 0.09f), Colour(0xE0284E))) { Gloss = 1 });
    });

    /// <summary>A pretzel worn as a bow tie.</summary>
    public static readonly ModelRecipe Pretzel = Item.Chin("pretzel", () =>
    {
        Vector3[] path =
        [
            At(-0.3f, -0.29f, 0.13f), At(-0.12f, -0.08f, 0.12f), At(0.1f, 0.1f, 0.1f), At(0.34f, 0.25f, 0.04f), At(0.58f, 0.12f, 0), At(0.5f, -0.14f, 0.02f), At(0.26f, -0.32f, 0.04f),
            At(0, -0.37f, 0.05f),
            At(-0.26f, -0.32f, 0.04f), At(-0.5f, -0.14f, 0.02f), At(-0.58f, 0.12f, 0), At(-0.34f, 0.25f, 0.04f), At(-0.1f, 0.1f, 0.18f), At(0.12f, -0.08f, 0.19f), At(0.3f, -0.29f, 0.13f),
        ];
        var dough = Rope(0.088f, Colour(0xB5652B), path).Paint((p, own) => Vector4.Lerp(own, Crust, Ramp(0.1f, 0.22f, p.Z) * 0.6f));
        var salt = new[] { 2, 3, 4, 5, 7, 9, 10, 11, 12 }.Select(i =>
            Block(default, At(0.03f, 0.03f, 0.025f), 0.012f, White).Turn(z: i * 37).Move(path[i].X, path[i].Y, path[i].Z + 0.085f));
        return new Model(new Part("Pretzel", [new(dough, 0.034f), .. salt.Select(grain => new Lump(grain, 0.016f))]) { Gloss = 0.55f }.Place(At(0, -0.2f, 0.09f)));
    });

    /// <summary>Two teeth biting into a cookie.</summary>
    public static readonly ModelRecipe Cookie = Item.Teeth("cookie", () =>
    {
        var bites = Ball(At(-0.1f, 0.33f, 0), 0.13f, Dough).Join(0.01f, Ball(At(0.12f, 0.33f, 0), 0.13f, Dough));
        (float X, float Y)[] chips = [(-0.17f, 0.04f), (0.04f, 0.08f), (0.19f, -0.03f), (-0.04f, -0.14f), (0.13f, -0.2f), (-0.2f, -0.13f)];
        Lump[] cookie =
        [
            new(Slab(default, 0.34f, 0.34f, 0.07f, Crust).Turn(x: 90).Cut(0.03f, bites), 0.032f),
            .. chips.Select(chip => new Lump(Ball(At(chip.X, chip.Y, 0.06f), At(0.05f, 0.045f, 0.03f), Chocolate), 0.02f)),
        ];
        return new Model(
            new Part("Teeth", 0.032f, Block(At(0.12f, 0.04f, 0), At(0.11f, 0.25f, 0.08f), 0.06f, White).Mirror()) { Gloss = 0.8f },
            new Part("Cookie", cookie) { Gloss = 0.3f }.Reshape(shape => shape.Turn(x: -8).Move(0, -0.33f, 0.26f)));
    });

    public static readonly PictureRecipe Card = new Outfit(SkinPaint.Iced, EyePaint.Doughnut, Cupcake, Croissant, JamBiscuit, Pretzel, Cookie).Card("pastrycook");
}
