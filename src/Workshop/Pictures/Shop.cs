using System.Numerics;
using Workshop.Clay;
using Workshop.Pictures.Kit;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Pictures;

/// <summary>Pictures for the shop: the full-screen stall, the bell on its counter, and a sleeping television.</summary>
public static class Shop
{
    private static readonly ModelRecipe Counter = new("shop/counter", () => new Model(
        new Part("Counter", new Lump(Block(At(0, -0.17f, 0.4f), At(4.6f, 0.17f, 1.2f), 0.15f, Colour(0xF2B27E)), At(0.4f, 0.06f, 0.12f))) { Gloss = 0.35f }) { OcclusionReach = 1.2f });

    /// <summary>The stall's wall, awning and front; the counter's top is at y = 0. It casts no shadow, because the awning would darken the wall behind the pet.</summary>
    private static readonly ModelRecipe Stall = new("shop/stall", () => new Model(
        new Part("Wall", new Lump(Block(At(0, 3, -3.2f), At(6, 5, 0.3f), 0.05f, White).Paint((p, _) => Vector4.Lerp(Colour(0xFFEBDA), Colour(0xFFDCC6), Ramp(-0.1f, 0.1f, MathF.Sin(p.X * MathF.PI / 0.72f)))), At(0.045f, 1, 0.2f))) { Gloss = 0.02f },
        new Part("Awning", [.. Enumerable.Range(-4, 9).Select(i => new Lump(Flap(i), At(0.07f, 0.07f, 0.07f)))]) { Gloss = 0.12f },
        new Part("Front", [.. Enumerable.Range(-4, 9).Select(i => new Lump(Block(At(i * 1.1f, -5.1f, 0.6f), At(0.56f, 5, 0.4f), 0.05f, i % 2 == 0 ? Colour(0xBFE6D2) : Colour(0xCBEBD9)), At(0.09f, 0.8f, 0.2f)))]) { Gloss = 0.15f })
        { OcclusionReach = 1.2f });

    private static readonly ModelRecipe Bell = new("shop/bell", () => new Model(new Part("Bell",
        new Lump(Disc(At(0, 0.12f, 0), 1.05f, 0.12f, 0.1f, Violet), 0.05f),
        new Lump(Ball(At(0, 0.3f, 0), At(0.9f, 0.78f, 0.9f), Colour(0xFFC02B)).Within(0.05f, Block(At(0, 1.3f, 0), At(2, 1.03f, 2), 0.05f, Honey)), 0.055f),
        new Lump(Ring(At(0, 0.32f, 0), 0.88f, 0.08f, Colour(0xFFD35E)), 0.045f),
        new Lump(Ball(At(0, 1.17f, 0), At(0.2f, 0.14f, 0.2f), Coral), 0.035f)) { Gloss = 0.9f }) { OcclusionReach = 0.6f });

    private static readonly ModelRecipe SleepingScreen = Offers.Television(
        new Lump(Lid(0.48f), 0.022f), new Lump(Lid(-0.48f), 0.022f), new Lump(Rope(0.045f, Ink, At(-0.13f, 1.04f, 0.64f), At(0, 0.98f, 0.64f), At(0.13f, 1.04f, 0.64f)), 0.022f));

    public static IEnumerable<PictureRecipe> All =>
    [
        new Diorama(900, 1600, new Figure(Stall) { Place = At(0, 0.34f, 0), IsGround = true }, new Figure(Counter) { Place = At(0, 0.34f, 0) }) { Middle = default, Span = 12.8f, Above = 0 }.Recipe("shop/stall"),
        new("shop/bell", new Photo(Bell.Build, 160) { Turn = new(-8, 0, 0), Margin = 0.03f }.Take),
        new("shop/sleeping-screen", new Photo(SleepingScreen.Build, 320) { Turn = new(-6, 12, 0), Margin = 0.03f }.Take),
    ];

    /// <summary>One stripe of the awning, with a round end.</summary>
    private static Shape Flap(int number)
    {
        var colour = number % 2 == 0 ? Colour(0xFFFDF8) : Colour(0xFF8E7E);
        return Shape.Join(0.02f, Block(At(0, 1.2f, 0), At(0.47f, 1.2f, 0.1f), 0.09f, colour), Disc(default, 0.47f, 0.1f, 0.09f, colour).Turn(x: 90)).Turn(x: -14).Move(number * 0.93f, 5.06f, 1.25f);
    }

    private static Shape Lid(float x) => Rope(0.05f, Ink, [.. Enumerable.Range(-2, 5).Select(i => At(x + i * 0.1f, 1.42f - 0.09f * (1 - i * i / 4f), 0.64f))]);
}
