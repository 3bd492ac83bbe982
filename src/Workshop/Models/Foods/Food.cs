using System.Numerics;
using System.Runtime.CompilerServices;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Foods;

/// <summary>
/// Every food is one part that stands on y = 0, about 2.5 units wide or high.
/// It shows its best side to somebody who looks from the front and slightly from above.
/// </summary>
public static class Food
{
    public static ModelRecipe Recipe(string name, float gloss, Func<IReadOnlyList<Lump>> build, float size = 2.5f, [CallerFilePath] string source = "") =>
        new($"foods/{name}", () => new Model(new Part("Food", Fit(build(), size)) { Gloss = gloss }), ["Models/Foods/Food.cs"], source);

    private static IReadOnlyList<Lump> Fit(IReadOnlyList<Lump> lumps, float size)
    {
        var bounds = lumps.Select(l => l.Shape.Bounds).Aggregate((all, box) => all.Join(box));
        var (scale, middle) = (size / Math.Max(bounds.Size.X, bounds.Size.Y), (bounds.Low + bounds.High) / 2);
        return [.. lumps.Select(l => new Lump(l.Shape.Move(-middle.X, -bounds.Low.Y, -middle.Z).Scale(scale), l.Cell * scale))];
    }

    /// <summary>Strews grains over the upper part of an ellipsoid, each lying flat on it and turned its own way.</summary>
    public static Shape Strew(Vector3 centre, Vector3 radii, int count, float steepest, Func<int, Shape> grain, int first = 0) =>
        Shape.Join(0.001f, [.. Enumerable.Range(first, count).Select(i =>
        {
            var tilt = steepest * MathF.Sqrt((i - first + 0.5f) / count);
            var around = i * 137.5f;
            var (sin, cos) = MathF.SinCos(tilt * MathF.PI / 180);
            var (east, north) = MathF.SinCos(around * MathF.PI / 180);
            var place = centre + radii * At(sin * east, cos, sin * north);
            var lean = MathF.Atan2(sin / radii.X, cos / radii.Y) * 180 / MathF.PI;
            return grain(i).Turn(y: i * 71).Turn(x: lean).Turn(y: around).Move(place.X, place.Y, place.Z);
        })]);
}
