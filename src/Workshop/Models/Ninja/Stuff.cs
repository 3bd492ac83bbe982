using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Ninja;

/// <summary>
/// Helpers for the household objects that the player slices, about two units in size and all filled with cream and jelly. Each has two models: "NAME" is the whole
/// object, and "NAME-cut" has its pieces ("Piece1" and so on) and a flat "Splash" behind them.
/// </summary>
public static class Stuff
{
    /// <summary>The maximum gloss of a cut piece. With more, the highlight would wash out the whole flat cut face at once.</summary>
    private const float MaxCutGloss = 0.35f;

    /// <summary>A jelly drop particle: white so that the game can tint it, and low-poly because there are many.</summary>
    public static readonly ModelRecipe Drop = new("ninja/drop", () => new Model(new Part("Drop", 0.4f, Ball(default, 0.5f, Colour(0xFFFFFF)))));

    /// <summary>Builds the whole model and the sliced one. Objects are defined upright and rotated onto their side, so that the cut at x = 0 crosses their long axis.</summary>
    public static IReadOnlyList<ModelRecipe> Filled(string name, float gloss, Vector4 jelly, Func<IReadOnlyList<Lump>> build)
    {
        return [Recipe(name, () => [Whole()]), Recipe($"{name}-cut", () => [Piece(1), Piece(-1), Splash(jelly)])];

        Part Whole() => new Part("Thing", build()) { Gloss = gloss }.Reshape(shape => shape.Turn(z: 90));

        Part Piece(int side)
        {
            var whole = Whole();
            return new Part(side > 0 ? "Piece1" : "Piece2", [.. new Model(whole).Half(side).Parts.Single().Lumps, .. Filling(whole, side, jelly)])
            {
                Gloss = Math.Min(gloss, MaxCutGloss), Pivot = At(side * 0.45f, 0, 0), IsRoaming = true,
            };
        }
    }

    public static ModelRecipe Recipe(string name, Func<IReadOnlyList<Part>> build) => new($"ninja/{name}", () => new Model(build()) { OcclusionReach = 0.5f });

    /// <summary>A splash: spikes around a centre, with a droplet beyond every second spike.</summary>
    public static Part Splash(Vector4 colour) => new("Splash", 0.09f, Shape.Join(0.1f,
    [
        Ball(default, At(0.6f, 0.6f, 0.12f), colour),
        .. Enumerable.Range(0, 13).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 13 + 0.12f * (i % 3));
            var far = 0.85f + 0.5f * (i * 5 % 4) / 3f;
            var tongue = Capsule(At(sin * 0.45f, cos * 0.45f, 0), At(sin * far, cos * far, 0), 0.16f, 0.03f, colour);
            return i % 2 == 0 ? tongue : tongue.Join(0.001f, Ball(At(sin * (far + 0.3f), cos * (far + 0.3f), 0), 0.06f + 0.03f * (i % 3), colour));
        }),
    ])) { Gloss = 0.6f, Glow = 0.5f, IsRoaming = true };

    /// <summary>Cream and jelly that bulge slightly from the cut face. They are separate meshes, because painted layers would have jagged borders.</summary>
    private static Lump[] Filling(Part whole, int side, Vector4 jelly)
    {
        var clay = Shape.Join(0.001f, [.. whole.Lumps.Select(lump => lump.Shape)]);
        var deepest = Enumerable.Range(0, 80 * 40).Max(i => -clay.At(At(0, i % 80 / 30f - 1.33f, i / 80 / 20f - 1)).Distance);
        return [Layer(Math.Min(0.07f, 0.25f * deepest), 0.025f, Colour(0xFFF3DC)), Layer(Math.Min(0.19f, 0.55f * deepest), 0.055f, jelly)];

        Lump Layer(float depth, float height, Vector4 colour)
        {
            var (middle, reach) = (At(side * (0.04f - height) / 2, 0, 0), At((0.04f + height) / 2, 1.6f, 1.2f));
            var inner = new Shape(Box.Around(middle, reach), point => new Sample(clay.At(point).Distance + depth, colour));
            return new Lump(inner.Within(0.03f, Block(middle, reach, 0.01f, colour)), At(0.035f, 0.08f, 0.08f));
        }
    }
}
