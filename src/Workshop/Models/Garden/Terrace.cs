using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Garden;

/// <summary>The garden scenery: three steps in front of a hedge, the upper two for plants and the lowest for tools. It is seen from the front and slightly above.</summary>
public static class Terrace
{
    private const float High = 4.7f, Middle = 0.2f, Low = -2.35f;

    public static readonly ModelRecipe Recipe = new("garden/terrace", () => new Model(
    [
        new Part("Sky", new Lump(Block(At(0, 14, -16), At(16, 18, 0.5f), 0.1f, White).Paint((p, _) => Vector4.Lerp(Colour(0xEAF8FF), Colour(0x8ED6FB), Ramp(6, 20, p.Y))), At(2, 0.7f, 0.4f))) { Gloss = 0, Glow = 0.95f },
        new Part("Clouds", new Lump(Cloud.Scale(1.7f).Move(-4.6f, 14.6f, -14.5f), 0.16f), new Lump(Cloud.Scale(1.2f).Move(4.9f, 13, -14.5f), 0.14f)) { Gloss = 0, Glow = 0.7f },
        new Part("Hills",
            new Lump(Ball(At(-5.5f, 4.2f, -13), At(7, 5.2f, 1), Colour(0xB9E8A0)), 0.35f),
            new Lump(Ball(At(5.5f, 3.8f, -12.4f), At(7.5f, 4.9f, 1), Colour(0x9EDD8C)), 0.35f)) { Gloss = 0, Glow = 0.55f },
        new Part("Hedge", 0.14f, Shape.Join(0.5f, [.. Enumerable.Range(-5, 11).Select(Bush)]).Emboss(0.07f, p => MathF.Sin(5 * p.X) * MathF.Sin(5 * p.Y + p.X))) { Gloss = 0.05f },
        new Part("Fence", [.. Enumerable.Range(-7, 15).Select(Picket), new Lump(Block(At(0, 5.45f, -5.8f), At(10, 0.16f, 0.1f), 0.06f, White), At(0.6f, 0.08f, 0.06f))]) { Gloss = 0.15f },
        .. Step("High", High, -4.4f, -0.9f, Colour(0xFFE9CF)), .. Step("Middle", Middle, -0.9f, 2.3f, Colour(0xFFDDBB)), .. Step("Low", Low, 2.3f, 5.6f, Colour(0xFFD2A8)),
        new Part("Coasters", [.. Enumerable.Range(0, 4).Select(i => new Lump(Disc(At((i - 1.5f) * 2.12f, Low + 0.04f, 4), 0.92f, 0.07f, 0.06f, Colour(0xFFF6E8)), At(0.07f, 0.035f, 0.07f)))]) { Gloss = 0.1f },
    ]) { OcclusionReach = 1.6f });

    private static Shape Cloud => Shape.Join(0.25f,
        Ball(Vector3.Zero, At(0.95f, 0.7f, 0.3f), White), Ball(At(-0.95f, -0.2f, 0), At(0.7f, 0.46f, 0.26f), White), Ball(At(0.98f, -0.18f, 0), At(0.76f, 0.5f, 0.26f), White));

    private static Shape Bush(int i) => Ball(At(i * 1.6f, 4.7f + 0.35f * MathF.Sin(i * 2.3f), -7.4f), At(1.35f, 1.9f, 1), i % 2 == 0 ? Colour(0x7CCB67) : Colour(0x8BD675));

    private static Lump Picket(int i) =>
        new(Capsule(At(i * 1.05f, 2, -5.6f), At(i * 1.05f, 6.1f, -5.6f), 0.3f, White).Within(0.06f, Block(At(i * 1.05f, 4, -5.6f), At(0.3f, 4, 0.12f), 0.06f, White)), At(0.09f, 0.2f, 0.07f));

    /// <summary>One step: a board on top of upright planks. A wall behind the planks keeps the sky from showing through the gaps.</summary>
    private static IEnumerable<Part> Step(string name, float top, float back, float front, Vector4 paint)
    {
        var board = Block(At(0, top - 0.2f, (back + front) / 2), At(11, 0.2f, (front - back) / 2 + 0.15f), 0.16f, Wood)
            .Paint((p, _) => Vector4.Lerp(Colour(0xF0B27E), Colour(0xE9A56F), 0.5f + 0.5f * MathF.Sin(p.Z * 9)));
        yield return new Part($"{name}Board", new Lump(board, At(0.8f, 0.08f, 0.08f))) { Gloss = 0.25f };

        var wall = new Lump(Block(At(0, top - 3.2f, front - 0.5f), At(11, 3, 0.15f), 0.05f, paint), At(0.9f, 0.6f, 0.1f));
        var planks = Enumerable.Range(-6, 13).Select(i =>
            new Lump(Block(At(i * 1.5f, top - 3.2f, front - 0.3f), At(0.74f, 3, 0.15f), 0.09f, Vector4.Lerp(paint, White, i % 2 == 0 ? 0 : 0.25f)), At(0.12f, 0.5f, 0.08f)));
        yield return new Part($"{name}Front", [wall, .. planks]) { Gloss = 0.08f };
    }
}
