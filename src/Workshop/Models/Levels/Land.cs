using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Levels;

/// <summary>The terrain of the level map: a meadow, a brook, a pink wood and lilac highlands. It is seen from 45 degrees above.</summary>
public static class Land
{
    private const float HalfWidth = 2.7f;

    /// <summary>The height of a level marker's top, on which the pet stands.</summary>
    private const float StepHeight = 0.16f;

    /// <summary>The number of levels covered by each separately meshed stretch of the path.</summary>
    private const int Stretch = 4;

    private static readonly Vector4 Grass = Colour(0xA6E07E), Blossom = Colour(0xFFBAD0), Sand = Colour(0xFFE2B4), Lilac = Colour(0xBBA8FA);

    /// <summary>The ground and the path. The anchors "Level 1" to "Level 25" are the pet's positions.</summary>
    public static readonly ModelRecipe Ground = new("levels/land", () => new Model(
    [
        Turf("Meadow", 4.1f, 19.2f), Turf("Bank", 0.7f, 4.1f), Turf("Wood", -8.6f, 0.7f), Turf("Heights", -22.6f, -8.6f),
        .. Enumerable.Range(0, Route.Levels / Stretch).Select(i => Path(1 + Stretch * i, 1 + Stretch * (i + 1))),
    ])
    {
        OcclusionReach = 0.25f,
        Anchors = [.. Enumerable.Range(1, Route.Levels).Select(level => ($"Level {level}", Route.Place(level) + At(0, StepHeight, 0)))],
    });

    public static readonly ModelRecipe Bridge = new("levels/bridge", () =>
    {
        var planks = Enumerable.Range(-4, 9).Select(i => new Lump(
            Block(default, At(0.42f, 0.05f, 0.085f), 0.04f, i % 2 == 0 ? Colour(0xE9A566) : Colour(0xF3B87C)).Turn(x: i * 7).Move(0, 0.24f - 0.011f * i * i, i * 0.165f), At(0.07f, 0.03f, 0.03f)));
        var rails = new[] { -0.41f, 0.41f }.SelectMany(x => new[] { -0.62f, 0, 0.62f }
            .Select(z => new Lump(Capsule(At(x, 0, z), At(x, 0.52f - 0.45f * z * z, z), 0.055f, Coral), 0.03f))
            .Append(new Lump(Rope(0.045f, White, [.. Enumerable.Range(-2, 5).Select(i => At(x, 0.5f - 0.045f * i * i, i * 0.33f))]), 0.03f)));
        return new Model(new Part("Bridge", [.. planks, .. rails])) { OcclusionReach = 0.25f };
    });

    /// <summary>A level marker on the path. Its rim stays white; the game tints its top.</summary>
    public static readonly ModelRecipe Point = new("levels/point", () => new Model(
        new Part("Rim", new Lump(Disc(At(0, 0.05f, 0), 0.43f, 0.08f, 0.07f, White), 0.065f)) { Gloss = 0.4f },
        new Part("Point", new Lump(Disc(At(0, 0.12f, 0), 0.335f, 0.055f, 0.05f, White)
            .Emboss(0.02f, p => -Ramp(0.24f, 0.2f, MathF.Abs(new Vector2(p.X, p.Z).Length()))), 0.045f)) { Gloss = 0.6f }) { OcclusionReach = 0.25f });

    /// <summary>The sign beside a level marker. The game shows the level's reward on the part "Field", and the level's number below that.</summary>
    public static readonly ModelRecipe Sign = new("levels/sign", () => new Model(
        new Part("Post", new Lump(Capsule(default, At(0, 0.25f, 0), 0.06f, Colour(0xE9A566)), 0.045f)) { Gloss = 0.2f },
        new Part("Tab", new Lump(Board(0.62f, 0.345f, 0.43f, 0.17f, depth: 0.075f), 0.035f)) { Gloss = 0.5f },
        new Part("Field", new Lump(Board(0.73f, 0.27f, 0.245f, 0.12f, depth: 0.04f).Move(0, 0, 0.06f), 0.028f))) { OcclusionReach = 0.2f });

    /// <summary>The stretch of path from one level to a later one. Each stretch is a separate part, so that those off screen can be culled.</summary>
    private static Part Path(int from, int to) =>
        new($"Path {from}", new Lump(Route.Path(from, to, Sand).Cut(0.05f, Route.Bed(0.34f, Sand)), At(0.07f, 0.045f, 0.08f))) { Gloss = 0.1f };

    /// <summary>A strip of ground between two z positions, slightly overlapping its neighbours. Only the banks of the brook need small cells.</summary>
    private static Part Turf(string name, float back, float front)
    {
        const float overlap = 0.2f;
        var turf = Block(At(0, -0.62f, (back + front) / 2), At(HalfWidth, 0.55f, (front - back) / 2 + overlap), 0.05f, Grass)
            .Paint((point, own) => Vector4.Lerp(own, Blossom, Ramp(-0.15f, 0.15f, Route.BeyondBrook(point))))
            .Paint((point, own) => Vector4.Lerp(own, Lilac, Ramp(-7.7f, -8.2f, point.Z + 0.25f * MathF.Sin(point.X * 1.7f))))
            .Paint((point, own) => own + new Vector4(0.035f, 0.03f, 0.01f, 0) * MathF.Sin(point.X * 1.9f + MathF.Sin(point.Z * 1.1f) * 1.4f) * MathF.Sin(point.Z * 1.3f));
        var lump = name == "Bank" ? new Lump(turf.Cut(0.1f, Route.Bed(0.36f, Sand)), At(0.085f, 0.06f, 0.085f)) : new Lump(turf, At(0.18f, 0.1f, 0.18f));
        return new Part(name, lump) { Gloss = 0.05f };
    }

    /// <summary>An upright board with rounded corners and soft edges.</summary>
    private static Shape Board(float y, float halfWidth, float halfHeight, float corner, float depth)
    {
        var outline = new Shape(Box.Around(At(0, y, 0), At(halfWidth, halfHeight, 1)), point =>
        {
            var offset = Vector2.Abs(new Vector2(point.X, point.Y - y)) - new Vector2(halfWidth - corner, halfHeight - corner);
            return new Sample(Vector2.Max(offset, Vector2.Zero).Length() + Math.Min(Math.Max(offset.X, offset.Y), 0) - corner, White);
        });
        return Block(At(0, y, 0), At(halfWidth, halfHeight, depth), Math.Min(depth, 0.075f), White).Within(Math.Min(depth, 0.05f), outline);
    }
}
