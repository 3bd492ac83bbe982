using System.Numerics;
using Workshop.Clay;
using Workshop.Models.Cast;
using Workshop.Models.Foods;
using Workshop.Models.Garden;
using Workshop.Models.Props;
using Workshop.Models.Snake;
using Workshop.Models.Soaps;
using Workshop.Pictures.Kit;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Pictures;

/// <summary>Pictures for offers: the subscription's daily parcel, packs of food, soap and garden tools in three sizes, and a till for the simulated store.</summary>
public static class Offers
{
    private static readonly Vector4 Carton = Colour(0x8462F2), Inside = Colour(0x5B3FB8), Flap = Colour(0xAB90FA);

    private static readonly ModelRecipe Box = Parcel(new Lump(Effects.HeartShape(White).Scale(0.8f).Move(0, 0.62f, 1.12f), 0.035f)),
        LabelledBox = Parcel(new Lump(Block(At(0, 0.56f, 1.07f), At(1.3f, 0.27f, 0.09f), 0.08f, White), 0.05f));

    /// <summary>An open box with white packing paper for the goods.</summary>
    private static ModelRecipe Parcel(Lump front) => new("offers/box", () => new Model(
        new Part("Box",
            new Lump(Block(At(0, 0.62f, 0), At(1.9f, 0.62f, 1.1f), 0.18f, Carton).Cut(0.06f, Block(At(0, 1.1f, 0), At(1.72f, 0.8f, 0.92f), 0.08f, Inside)), 0.07f),
            new Lump(Block(default, At(0.36f, 0.08f, 0.9f), 0.07f, Flap).Turn(z: -34).Move(2.12f, 1, -0.1f).Mirror(), 0.05f),
            front,
            new Lump(Shape.Join(0.12f, [.. Enumerable.Range(0, 27).Select(i => Ball(At(-1.56f + i % 9 * 0.39f, 1.08f + 0.05f * (i % 2), 0.62f - i / 9 * 0.6f), At(0.28f, 0.24f + 0.04f * (i % 3), 0.34f), Colour(0xFFF4F8)))]), 0.06f)) { Gloss = 0.45f }) { OcclusionReach = 0.5f });

    private static readonly ModelRecipe Hamper = new("offers/hamper", () => Meadow.Basket.Build() is var basket
        ? basket with { Parts = [.. basket.Parts.Select(part => part with { Lumps = [.. part.Lumps.Where((_, i) => i != 6)] })] } : basket);

    private static readonly ModelRecipe FoilEgg = new("offers/egg", () => new Model(new Part("Egg", 0.02f, Foils.AnyEgg().Move(0, 1, 0)) { Gloss = 1, Glow = 0.2f }));

    /// <summary>A till with a heart on its display.</summary>
    private static readonly ModelRecipe Till = new("offers/till", () => new Model(
        new Part("Till",
        [
            new Lump(Block(At(0, 0.28f, 0), At(1.3f, 0.28f, 0.95f), 0.14f, Honey), 0.06f),
            new Lump(Block(At(0, 0.9f, -0.1f), At(1.14f, 0.52f, 0.78f), 0.24f, Coral), 0.06f),
            new Lump(Block(At(0, 1.75f, -0.35f), At(0.85f, 0.46f, 0.2f), 0.17f, Violet), 0.055f),
            new Lump(Block(At(0, 1.75f, -0.2f), At(0.68f, 0.31f, 0.1f), 0.08f, Colour(0xFFF8E8)), 0.045f),
            new Lump(Effects.HeartShape(Colour(0xFF5E7A)).Scale(0.52f).Move(0, 1.76f, -0.06f), 0.03f),
            new Lump(Ball(At(0, 0.27f, 0.98f), 0.13f, White), 0.035f),
            .. Enumerable.Range(0, 8).Select(i => new Lump(Ball(At(-0.72f + i % 4 * 0.48f, 1.1f - i / 4 * 0.42f, 0.68f), At(0.17f, 0.15f, 0.11f), i % 4 == 3 ? Leaf : i % 2 == 0 ? White : Lemon), 0.035f)),
        ]) { Gloss = 0.7f }) { OcclusionReach = 0.5f });

    /// <summary>A television with a happy face.</summary>
    private static readonly ModelRecipe Screen = Television(
        new Lump(Ball(At(0.46f, 1.46f, 0.62f), At(0.14f, 0.18f, 0.06f), Ink).Mirror(), 0.025f), new Lump(Ball(At(0.5f, 1.53f, 0.67f), 0.05f, White), 0.02f), new Lump(Ball(At(-0.42f, 1.53f, 0.67f), 0.05f, White), 0.02f),
        new Lump(Ball(At(0, 1.1f, 0.6f), At(0.24f, 0.17f, 0.06f), Colour(0xB5304E)).Within(0.02f, Block(At(0, 0.9f, 0.6f), At(1, 0.22f, 1), 0.01f, Ink)), 0.025f));

    /// <summary>A television that shows the given face.</summary>
    internal static ModelRecipe Television(params IReadOnlyList<Lump> face) => new("offers/screen", () => new Model(new Part("Screen",
    [
        new Lump(Block(At(0, 1.3f, 0), At(1.5f, 1.12f, 0.55f), 0.42f, Coral), 0.07f),
        new Lump(Block(At(0, 1.3f, 0.44f), At(1.2f, 0.84f, 0.18f), 0.17f, Colour(0xFFEFD9)), 0.06f),
        .. face,
        new Lump(Ball(At(0.84f, 1.16f, 0.6f), At(0.16f, 0.1f, 0.05f), Rose).Mirror(), 0.025f),
        new Lump(Capsule(At(0.1f, 2.35f, 0), At(0.72f, 3.0f, 0), 0.07f, Ink).Mirror(), 0.035f), new Lump(Ball(At(0.74f, 3.02f, 0), 0.16f, Honey).Mirror(), 0.035f),
        new Lump(Capsule(At(0.8f, 0.3f, 0), At(0.95f, 0.08f, 0), 0.15f, 0.12f, Wood).Mirror(), 0.04f),
    ]) { Gloss = 0.55f }) { OcclusionReach = 0.5f });

    public static IEnumerable<PictureRecipe> All =>
    [
        new Diorama(1240, 680, Goods(LabelledBox)) { Middle = At(0, 1.32f, 0), Span = 3.6f, Above = 12 }.Recipe("offers/parcel-open"),
        new Diorama(560, 440, Goods(Box)) { Middle = At(0, 1.3f, 0), Span = 4.2f, Above = 12 }.Recipe("offers/parcel"),

        new Diorama(480, 400,
            new Figure(Grilling.Dish) { Scale = 0.47f },
            new Figure(Banana.Recipe) { Place = At(0.05f, 0.35f, -0.5f), Scale = 0.6f, Turn = At(0, 0, 10) },
            new Figure(Apple.Recipe) { Place = At(-0.6f, 0.14f, 0.25f), Scale = 0.46f, Turn = At(0, 20, 0) },
            new Figure(Burger.Recipe) { Place = At(0.55f, 0.14f, 0.25f), Scale = 0.48f, Turn = At(8, 0, 0) })
            { Middle = At(0, 0.62f, 0), Span = 2.75f, Above = 16 }.Recipe("offers/meals-plate"),

        new Diorama(480, 440,
            new Figure(Hamper),
            new Figure(Carrot.Recipe) { Place = At(-0.62f, 1.1f, -0.35f), Scale = 0.56f, Turn = At(0, 0, 20) },
            new Figure(Hotdog.Recipe) { Place = At(0.5f, 1.5f, -0.4f), Scale = 0.56f, Turn = At(10, 0, -28) },
            new Figure(Tomato.Recipe) { Place = At(-0.5f, 1.1f, 0.35f), Scale = 0.4f },
            new Figure(Burger.Recipe) { Place = At(0.42f, 1.1f, 0.35f), Scale = 0.46f, Turn = At(12, 0, 0) })
            { Middle = At(0, 1.12f, 0), Span = 3.4f, Above = 12 }.Recipe("offers/meals-basket"),

        new Diorama(560, 500,
            new Figure(Hamper) { Scale = 1.3f },
            new Figure(Chicken.Recipe) { Place = At(-1.1f, 1.8f, -0.5f), Scale = 0.62f, Turn = At(0, 0, 24) },
            new Figure(Cake.Recipe) { Place = At(0.1f, 1.95f, -0.5f), Scale = 0.62f, Turn = At(6, 0, 0) },
            new Figure(Banana.Recipe) { Place = At(1.1f, 1.75f, -0.35f), Scale = 0.62f, Turn = At(0, 0, -40) },
            new Figure(Apple.Recipe) { Place = At(-0.95f, 1.45f, 0.45f), Scale = 0.48f, Turn = At(0, 0, 10) },
            new Figure(Pancake.Recipe) { Place = At(0, 1.45f, 0.6f), Scale = 0.54f, Turn = At(14, 0, 0) },
            new Figure(Tomato.Recipe) { Place = At(0.92f, 1.42f, 0.5f), Scale = 0.44f })
            { Middle = At(0, 1.72f, 0), Span = 4.5f, Above = 12 }.Recipe("offers/meals-hamper"),

        new Diorama(560, 300,
            new Figure(Grilling.Dish) { Scale = 0.5f },
            new Figure(Effects.Crumb) { Place = At(-0.35f, 0.2f, 0.25f), Scale = 0.24f }, new Figure(Effects.Crumb) { Place = At(0.3f, 0.2f, 0), Scale = 0.18f },
            new Figure(Effects.Crumb) { Place = At(0.5f, 0.2f, 0.42f), Scale = 0.26f }, new Figure(Effects.Crumb) { Place = At(-0.1f, 0.2f, -0.3f), Scale = 0.2f })
            { Middle = At(0, 0.1f, 0), Span = 1.75f, Above = 24 }.Recipe("offers/empty-plate"),
        // packs of soaps and of garden tools, in three sizes like the food packs above
        new Diorama(480, 400, [new Figure(Grilling.Dish) { Scale = 0.47f }, .. Three(Turtle.Recipe, Shell.Recipe, Whale.Recipe, 0.52f)]) { Middle = At(0, 0.62f, 0), Span = 2.75f, Above = 16 }.Recipe("offers/soaps-plate"),
        new Diorama(480, 440, [new Figure(Hamper), .. Four(Rainbow.Recipe, Starfish.Recipe, Crab.Recipe, Turtle.Recipe, 0.54f)]) { Middle = At(0, 1.12f, 0), Span = 3.4f, Above = 12 }.Recipe("offers/soaps-basket"),
        new Diorama(560, 500, [new Figure(Hamper) { Scale = 1.3f }, .. Six(Potion.Recipe, Planet.Recipe, Snowflake.Recipe, Whale.Recipe, Rainbow.Recipe, Turtle.Recipe, 0.62f)])
            { Middle = At(0, 1.72f, 0), Span = 4.5f, Above = 12 }.Recipe("offers/soaps-hamper"),
        new Diorama(560, 300,
            new Figure(Grilling.Dish) { Scale = 0.5f },
            new Figure(Effects.Bubble) { Place = At(-0.35f, 0.3f, 0.25f), Scale = 0.24f }, new Figure(Effects.Bubble) { Place = At(0.3f, 0.26f, 0), Scale = 0.16f },
            new Figure(Effects.Bubble) { Place = At(0.5f, 0.32f, 0.42f), Scale = 0.28f }, new Figure(Effects.Bubble) { Place = At(-0.1f, 0.25f, -0.3f), Scale = 0.18f })
            { Middle = At(0, 0.1f, 0), Span = 1.75f, Above = 24 }.Recipe("offers/empty-dish"),

        new Diorama(480, 400,
            new Figure(Grilling.Dish) { Scale = 0.47f },
            new Figure(GardenTools.Fertilizer) { Place = At(-0.5f, 0.14f, 0), Scale = 0.5f, Turn = At(0, 14, 0) }, new Figure(GardenTools.Can) { Place = At(0.5f, 0.14f, 0.2f), Scale = 0.5f, Turn = At(0, -14, 0) })
            { Middle = At(0, 0.62f, 0), Span = 2.75f, Above = 16 }.Recipe("offers/tools-plate"),
        new Diorama(480, 440, [new Figure(Hamper), .. Four(GardenTools.Fertilizer, GardenTools.Can, GardenTools.Can, GardenTools.Fertilizer, 0.42f)])
            { Middle = At(0, 1.12f, 0), Span = 3.4f, Above = 12 }.Recipe("offers/tools-basket"),
        new Diorama(560, 500,
            [new Figure(Hamper) { Scale = 1.3f }, .. Six(GardenTools.Fertilizer, GardenTools.Can, GardenTools.Fertilizer, GardenTools.Can, GardenTools.Fertilizer, GardenTools.Can, 0.58f)])
            { Middle = At(0, 1.72f, 0), Span = 4.5f, Above = 12 }.Recipe("offers/tools-hamper"),
        new Diorama(560, 300,
            new Figure(Grilling.Dish) { Scale = 0.5f },
            new Figure(GardenTools.Can) { Place = At(0.66f, 0.34f, 0.5f), Scale = 0.3f, Turn = At(0, 5, 48) },
            new Figure(Effects.Drop) { Place = At(-0.5f, 0.34f, 0.5f), Scale = 0.34f }, new Figure(Effects.Drop) { Place = At(-0.82f, 0.32f, 0.2f), Scale = 0.28f })
            { Middle = At(0, 0.1f, 0), Span = 1.75f, Above = 24 }.Recipe("offers/empty-can"),

        new("offers/screen", new Photo(Screen.Build, 320) { Turn = new(-6, 12, 0), Margin = 0.03f }.Take),
        new Diorama(640, 560,
            new Figure(MrBlue.Recipe) { Place = At(-0.9f, 0, -0.8f), Scale = 1.15f, Turn = At(0, 10, 0) },
            new Figure(Till) { Place = At(1.35f, 0, -0.75f), Turn = At(0, -16, 0), Scale = 0.92f })
            { Middle = At(0, 1.6f, 0), Span = 4.2f, Above = 8 }.Recipe("offers/keeper"),
        new("offers/sleep-letter", new Photo(Effects.SleepLetter.Build, 160) { Turn = default }.Take),
    ];

    /// <summary>Arranges three items on a dish.</summary>
    private static Figure[] Three(ModelRecipe back, ModelRecipe left, ModelRecipe right, float scale) =>
    [
        new(back) { Place = At(0.05f, 0.5f, -0.45f), Scale = scale },
        new(left) { Place = At(-0.6f, 0.3f, 0.25f), Scale = scale, Turn = At(0, 15, 8) },
        new(right) { Place = At(0.55f, 0.3f, 0.25f), Scale = scale, Turn = At(0, -15, -6) },
    ];

    /// <summary>Arranges four items in a basket.</summary>
    private static Figure[] Four(ModelRecipe backLeft, ModelRecipe backRight, ModelRecipe left, ModelRecipe right, float scale) =>
    [
        new(backLeft) { Place = At(-0.55f, 1.6f, -0.35f), Scale = scale, Turn = At(0, 0, 14) },
        new(backRight) { Place = At(0.5f, 1.65f, -0.35f), Scale = scale, Turn = At(0, 0, -14) },
        new(left) { Place = At(-0.48f, 1.25f, 0.35f), Scale = scale * 0.85f, Turn = At(6, 0, 8) },
        new(right) { Place = At(0.45f, 1.25f, 0.38f), Scale = scale * 0.85f, Turn = At(6, 0, -6) },
    ];

    /// <summary>Arranges six items in a large basket.</summary>
    private static Figure[] Six(ModelRecipe backLeft, ModelRecipe back, ModelRecipe backRight, ModelRecipe left, ModelRecipe front, ModelRecipe right, float scale) =>
    [
        new(backLeft) { Place = At(-1.05f, 1.95f, -0.5f), Scale = scale, Turn = At(0, 0, 20) },
        new(back) { Place = At(0.05f, 2.25f, -0.5f), Scale = scale },
        new(backRight) { Place = At(1.1f, 1.95f, -0.4f), Scale = scale, Turn = At(0, 0, -20) },
        new(left) { Place = At(-0.9f, 1.62f, 0.45f), Scale = scale * 0.85f, Turn = At(6, 0, 10) },
        new(front) { Place = At(0, 1.65f, 0.6f), Scale = scale * 0.85f, Turn = At(8, 0, 0) },
        new(right) { Place = At(0.92f, 1.6f, 0.5f), Scale = scale * 0.85f, Turn = At(6, 0, -10) },
    ];

    private static Figure[] Goods(ModelRecipe box) =>
    [
        new(box),
        new(Cake.Recipe) { Place = At(-1.12f, 1.2f, 0.1f), Scale = 0.52f, Turn = At(6, 0, 5) },
        new(Turtle.Recipe) { Place = At(-0.02f, 1.42f, 0.35f), Scale = 0.5f, Turn = At(4, 8, 0) },
        new(FoilEgg) { Place = At(1.2f, 1.08f, 0), Scale = 0.78f, Turn = At(4, 10, -8) },
    ];
}
