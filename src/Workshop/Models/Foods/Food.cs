using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Foods;

/// <summary>Helpers for food models. Each food is one part that stands on y = 0, is 2.5 units wide or high, and is designed to be seen from the front and slightly above.</summary>
public static class Food
{
    public static ModelRecipe Recipe(string name, float gloss, Func<IReadOnlyList<Lump>> build) =>
        new($"foods/{name}", () => new Model(new Part("Food", Fit(build())) { Gloss = gloss }));

    /// <summary>Scales the lumps to the standard size and puts them on the ground. It measures the meshes, because shape bounds are only approximate.</summary>
    public static IReadOnlyList<Lump> Fit(IReadOnlyList<Lump> lumps)
    {
        const float size = 2.5f;
        var skin = lumps.SelectMany(l => Mesher.Mesh(l.Shape, l.Cell).Positions).ToList();
        var (low, high) = (skin.Aggregate(Vector3.Min), skin.Aggregate(Vector3.Max));
        var (scale, middle) = (size / Math.Max(high.X - low.X, high.Y - low.Y), (low + high) / 2);
        return [.. lumps.Select(l => l with { Shape = l.Shape.Move(-middle.X, -low.Y, -middle.Z).Scale(scale), Cell = l.Cell * scale })];
    }

    /// <summary>Scatters grains over an ellipsoid, from its top down to <paramref name="steepest"/> degrees. Each lies flat, with a different rotation.</summary>
    public static Shape Strew(Vector3 centre, Vector3 radii, int count, float steepest, Func<int, Shape> grain) =>
        Shape.Join(0.001f, [.. Enumerable.Range(0, count).Select(i =>
        {
            var tilt = steepest * MathF.Sqrt((i + 0.5f) / count);
            var around = i * 137.5f;
            var (sin, cos) = MathF.SinCos(tilt * MathF.PI / 180);
            var (east, north) = MathF.SinCos(around * MathF.PI / 180);
            var place = centre + radii * At(sin * east, cos, sin * north);
            var lean = MathF.Atan2(sin / radii.X, cos / radii.Y) * 180 / MathF.PI;
            return grain(i).Turn(y: i * 71).Turn(x: lean).Turn(y: around).Move(place.X, place.Y, place.Z);
        })]);
}
