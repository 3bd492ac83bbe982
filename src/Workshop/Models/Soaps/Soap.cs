using System.Numerics;
using Workshop.Clay;
using Workshop.Models.Foods;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Soaps;

/// <summary>
/// Every soap is one part that stands on y = 0 and is 2.5 units wide or high. No two share a silhouette or a colour,
/// so that the shelf can be read at a glance.
/// </summary>
public static class Soap
{
    public static ModelRecipe Recipe(string name, Func<IReadOnlyList<Lump>> build) =>
        new($"soaps/{name}", () => new Model(new Part("Soap", Food.Fit(build())) { Gloss = 0.85f, Glow = 0.08f }));

    /// <summary>A few bubbles, which show that the object is soap and not food.</summary>
    public static Lump Froth(float x, float y, float z, float size = 1) => new(Shape.Join(0.02f,
        Ball(At(x, y, z), 0.27f * size, White),
        Ball(At(x - 0.33f * size, y - 0.07f * size, z - 0.04f), 0.18f * size, White),
        Ball(At(x + 0.14f * size, y + 0.31f * size, z - 0.04f), 0.14f * size, White)), 0.045f * size);

    /// <summary>A glossy eye that looks forward.</summary>
    public static IEnumerable<Lump> Eye(float radius, Vector3 at) =>
    [
        new(Ball(at, radius, Ink), radius * 0.35f),
        new(Ball(at + At(0.3f, 0.4f, 0.72f) * radius, radius * 0.32f, White), radius * 0.16f),
    ];
}
