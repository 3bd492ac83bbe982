using System.Numerics;
using Workshop.Clay;
using Workshop.Models;
using Workshop.Models.Creature;
using Workshop.Models.Ninja;
using Workshop.Pictures.Kit;
using static Workshop.Clay.Shapes;

namespace Workshop.Pictures.Games;

/// <summary>The slicing game's card: the pet has just cut a ball in two.</summary>
internal static class NinjaCard
{
    private static readonly Vector4 Jelly = Colour(0x22CDB8);

    private static readonly ModelRecipe Hall = new("hall", () => new Model(
        new Part("Wall", 0.25f, Block(At(0, 4, -4), At(18, 8, 0.3f), 0.05f, Colour(0x6E5FD0)).Cut(0.1f, Capsule(At(1.6f, 4, -9), At(1.6f, 4, 1), 4.3f, Colour(0x6E5FD0)))),
        new Part("Rim", 0.14f, Ring(default, 4.4f, 0.35f, Colour(0xFF8F6B)).Turn(x: 90).Move(1.6f, 4, -3.6f)) { Gloss = 0.5f },
        new Part("Sky",
            new Lump(Block(At(1.6f, 4, -6.5f), At(6, 6, 0.2f), 0.05f, Palette.White).Paint((point, _) => Vector4.Lerp(Colour(0xFFD071), Colour(0xFF9C78), Ramp(2, 8, point.Y))), 0.4f),
            new Lump(Disc(default, 2.1f, 0.12f, 0.1f, Colour(0xFFF0B0)).Turn(x: 90).Move(1.2f, 4.6f, -6.1f), 0.12f),
            new Lump(Ball(At(4.4f, 0, -5.8f), At(4, 2.2f, 0.4f), Colour(0xC96AA8)), 0.15f),
            new Lump(Ball(At(-1, -0.4f, -5.6f), At(4, 2.2f, 0.4f), Colour(0x9C55B0)), 0.15f)) { Glow = 0.9f }));

    private static readonly ModelRecipe Half = new("half", () => new Model(new Part("Ball",
        new Lump(Ball(default, 1, Palette.White).Paint(Stripes).Within(0.03f, Block(At(0, -1, 0), At(2, 1, 2), 0.01f, default)), 0.05f),
        new Lump(Disc(At(0, 0, 0), 0.9f, 0.06f, 0.05f, Palette.Cream), 0.05f),
        new Lump(Disc(At(0, 0.05f, 0), 0.72f, 0.06f, 0.05f, Jelly), 0.05f)) { Gloss = 0.8f }));

    private static readonly ModelRecipe Splash = new("splash", () => new Model(new Part("Splash", 0.08f, Shape.Join(0.12f,
    [
        Ball(default, At(0.7f, 0.7f, 0.12f), Jelly),
        .. Enumerable.Range(0, 11).Select(i => Capsule(default, At(0, 1.1f + 0.5f * (i * 4 % 7 / 6f), 0), 0.3f, 0.03f, Jelly).Turn(z: i * 32.7f)),
    ])) { Gloss = 0.8f, Glow = 0.3f }));

    private static readonly ModelRecipe Stroke = new("stroke", () => new Model(
        new Part("Edge", 0.06f, Rope(Colour(0xFFC93A), new(-3.6f, -2.3f, 0, 0.03f), new(-1.5f, -1.3f, 0, 0.17f), new(1.2f, 0.4f, 0, 0.24f), new(3.3f, 2.6f, 0, 0.04f))) { Glow = 1 },
        new Part("Blade", 0.04f, Rope(Colour(0xFFFFFF), new(-3.5f, -2.25f, 0.3f, 0.015f), new(-1.5f, -1.3f, 0.3f, 0.09f), new(1.2f, 0.4f, 0.3f, 0.14f), new(3.2f, 2.5f, 0.3f, 0.02f))) { Glow = 1 }));

    public static readonly GameCard Card = new("stuffninja", new Diorama(0, 0,
        new Figure(Hall) { IsGround = true },
        new Figure(Splash) { Place = At(2.7f, 4.3f, 0), Scale = 1.1f, IsGround = true },
        new Figure(Half) { Place = At(1.9f, 5.3f, 0.6f), Turn = At(-42, 0, 206), Scale = 1.05f },
        new Figure(Half) { Place = At(3.7f, 2.9f, 0.6f), Turn = At(42, 0, 26), Scale = 1.05f },
        new Figure(Stroke) { Place = At(2.9f, 4.1f, 2.2f), IsGround = true },
        new Figure(Pet.Recipe)
        {
            Place = At(-2.6f, 0.1f, 1), Scale = 0.85f, Turn = At(0, 10, 0),
            Poses = new Dictionary<string, float> { ["LeftArmUp"] = 1, ["MouthOpen"] = 0.8f, ["Smile"] = 1, ["CheeksUp"] = 0.5f },
        },
        new Figure(Headband.Recipe) { Place = At(-2.6f, 0.1f + 0.85f * Headband.HatHeight, 1), Scale = 0.85f, Turn = At(0, 10, 0) })
    {
        Middle = At(0.3f, 3.5f, 0), Span = 6.4f, Above = 4, Sky = (0x6E5FD0, 0x6E5FD0),
    });

    private static Vector4 Stripes(Vector3 point, Vector4 _)
    {
        Vector4[] colours = [Colour(0xFF5A4E), Colour(0xFFF6E6), Colour(0x2FA8F0), Colour(0xFFC52E), Colour(0xFFF6E6), Colour(0x8A63F0)];
        return colours[(int)((MathF.Atan2(point.Z, point.X) / MathF.Tau + 1) * colours.Length) % colours.Length];
    }
}
