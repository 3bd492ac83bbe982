/*
 * Defines the recipes for small effects such as hearts, bubbles and sound waves, and the heart and
 * star shapes that other props reuse. Most recipes pass one joined shape to Single, which gives it
 * a single part and a common occlusion reach. Sparkle builds its model directly because it also
 * needs a glow. Shapes are created inside the recipe functions, so nothing is shared between two
 * runs.
 */
using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Props;

/// <summary>Particles and symbols shown around the pet. Each is about one unit wide, is centred on the origin and faces +Z.</summary>
public static class Effects
{
    /// <summary>
    /// The product of the three waves stays between -1 and 1, so the lumps and dents are at most
    /// 0.06 deep. The different factors and the shift of 1 keep the pattern from being symmetrical.
    /// </summary>
    public static readonly ModelRecipe Crumb = new("effects/crumb", () => Single(0.1f, 0.07f,
        Ball(default, At(0.42f, 0.34f, 0.38f), Dough).Emboss(0.06f, p => MathF.Sin(9 * p.X + 1) * MathF.Sin(8 * p.Y) * MathF.Cos(9 * p.Z))));

    /// <summary>
    /// The shape spans about 0.92 in X and 0.87 in Y, which keeps it close to the one unit that the
    /// particles share.
    /// </summary>
    public static readonly ModelRecipe Heart = new("effects/heart", () => Single(0.8f, 0.05f, HeartShape(Colour(0xFF5E7A))));

    /// <summary>
    /// Uses a slightly different yellow from the score star in Celebration, but the same outline.
    /// </summary>
    public static readonly ModelRecipe Star = new("effects/star", () => Single(0.7f, 0.05f, StarShape(Colour(0xFFC933))));

    /// <summary>A four-pointed sparkle, for things that are clean or new.</summary>
    public static readonly ModelRecipe Sparkle = new("effects/sparkle", () => new Model(new Part("Sparkle", 0.035f, Shape.Join(0.16f,
        [.. Enumerable.Range(0, 4).Select(ray => Capsule(default, At(0, ray % 2 == 0 ? 0.52f : 0.38f, 0), 0.13f, 0.025f, Colour(0xFFF6C8)).Turn(z: ray * 90))])) { Gloss = 0.5f, Glow = 0.8f }));

    /// <summary>
    /// Three strokes form a Z. Each starts where the one before it ends, so a corner has to be
    /// moved in both strokes.
    /// </summary>
    public static readonly ModelRecipe SleepLetter = new("effects/sleep-letter", () => Single(0.6f, 0.045f, Shape.Join(0.03f,
        Capsule(At(-0.3f, 0.36f, 0), At(0.3f, 0.36f, 0), 0.12f, Honey), Capsule(At(0.3f, 0.36f, 0), At(-0.3f, -0.36f, 0), 0.12f, Honey), Capsule(At(-0.3f, -0.36f, 0), At(0.32f, -0.36f, 0), 0.12f, Honey))));

    public static readonly ModelRecipe Bubble = new("effects/bubble", () => Single(1, 0.07f, Ball(default, 0.5f, Colour(0xD6F3FF))));

    /// <summary>
    /// The thick end reaches down to y = -0.46 and the thin end up to y = 0.45, which keeps the
    /// drop centred although its two end points are not.
    /// </summary>
    public static readonly ModelRecipe Drop = new("effects/drop", () => Single(0.95f, 0.05f, Capsule(At(0, -0.14f, 0), At(0, 0.4f, 0), 0.32f, 0.05f, Colour(0xBFE9FF))));

    /// <summary>A thought bubble, whose trail points to the lower left. Its content is placed in front of it.</summary>
    public static readonly ModelRecipe Thought = new("effects/thought", () => Single(0.15f, 0.045f, Shape.Join(0.05f,
        Ball(default, At(0.46f, 0.36f, 0.12f), White),
        Shape.Join(0.05f, [.. Enumerable.Range(0, 8).Select(i => MathF.SinCos(i * MathF.Tau / 8)).Select(angle => Ball(At(angle.Cos * 0.36f, angle.Sin * 0.27f, 0), At(0.2f, 0.18f, 0.11f), White))]),
        Ball(At(-0.42f, -0.5f, 0), At(0.11f, 0.09f, 0.08f), White),
        Ball(At(-0.56f, -0.66f, 0), At(0.065f, 0.055f, 0.05f), White))));

    /// <summary>A red cross that means "no".</summary>
    public static readonly ModelRecipe Cross = new("effects/cross", () => Single(0.6f, 0.045f, Shape.Join(0.05f,
        Capsule(At(-0.34f, -0.34f, 0), At(0.34f, 0.34f, 0), 0.13f, Red), Capsule(At(-0.34f, 0.34f, 0), At(0.34f, -0.34f, 0), 0.13f, Red))));

    /// <summary>Sound waves that come from the right.</summary>
    public static readonly ModelRecipe Sound = new("effects/sound", () => Single(0.5f, 0.04f, Shape.Join(0.001f,
        [.. Enumerable.Range(1, 3).Select(wave => Rope(0.085f, Colour(0x7A55E0), [.. Enumerable.Range(-2, 5).Select(step => MathF.SinCos(step * 0.4f)).Select(angle => At(0.5f - angle.Cos * 0.3f * wave, angle.Sin * 0.3f * wave, 0))]))])));

    /// <summary>
    /// Two tapering capsules lean together and share their lower end, which forms the point; the
    /// gap between their thick upper ends forms the notch. Dirt puts a scaled copy on the biscuit,
    /// so a change here shows there too.
    /// </summary>
    public static Shape HeartShape(Vector4 colour) => Shape.Join(0.1f,
        Capsule(At(0.2f, 0.18f, 0), At(0, -0.36f, 0), 0.26f, 0.07f, colour), Capsule(At(-0.2f, 0.18f, 0), At(0, -0.36f, 0), 0.26f, 0.07f, colour));

    /// <summary>
    /// Five tapering rays start at the centre, 72 degrees apart, with the first pointing up and
    /// ending at y = 0.51. Coins, the clapperboard, the nightcap and the pillow scale this star and
    /// set it at a depth that suits its present thickness, so check them after changing a radius.
    /// </summary>
    public static Shape StarShape(Vector4 colour) => Shape.Join(0.14f,
        [.. Enumerable.Range(0, 5).Select(ray => Capsule(default, At(0, 0.42f, 0), 0.2f, 0.09f, colour).Turn(z: ray * 72))]);

    /// <summary>
    /// Gloss comes before cell and both are floats, so swapped arguments would still compile.
    /// </summary>
    private static Model Single(float gloss, float cell, Shape shape) => new(new Part("Effect", cell, shape) { Gloss = gloss }) { OcclusionReach = 0.4f };
}
