using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Foods;

/// <summary>
/// Every food is one part that stands on y = 0, a bit more than two units wide,
/// and shows its best side to somebody who looks from the front and slightly from above.
/// </summary>
public static class Food
{
    public static ModelRecipe Recipe(string name, float gloss, Func<IReadOnlyList<Lump>> build, [System.Runtime.CompilerServices.CallerFilePath] string source = "") =>
        new($"foods/{name}", () => new Model(new Part("Food", build()) { Gloss = gloss }), ["Models/Foods/Food.cs"], source);

    /// <summary>A sausage whose thickness changes from point to point (w is the radius there).</summary>
    public static Shape Sausage(float softness, Vector4 colour, params IReadOnlyList<Vector4> points) =>
        Shape.Join(softness, [.. points.Zip(points.Skip(1), (a, b) => Capsule(At(a.X, a.Y, a.Z), At(b.X, b.Y, b.Z), a.W, b.W, colour))]);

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
