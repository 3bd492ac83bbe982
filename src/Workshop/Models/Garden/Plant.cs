using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Garden;

/// <summary>
/// Helpers for plant models. Each plant has one model per growth stage. It starts at y = 0 (the soil surface), is less than 2.9 units high, and is designed to be
/// seen from the front.
/// </summary>
public static class Plant
{
    public static readonly Vector4 Fresh = Colour(0x86D468), Withered = Colour(0xA98463), Dry = Colour(0x7D5B45);

    public static IReadOnlyList<ModelRecipe> Stages(
        string name, Func<IEnumerable<Lump>> young, Func<IEnumerable<Lump>> flowering, Func<IEnumerable<Lump>> growing, Func<IEnumerable<Lump>> ripe, Func<IEnumerable<Lump>> dead)
    {
        return [Stage("young", young), Stage("flowering", flowering), Stage("growing", growing), Stage("ripe", ripe), Stage("dead", dead, gloss: 0.05f)];

        ModelRecipe Stage(string stage, Func<IEnumerable<Lump>> build, float gloss = 0.5f) =>
            new($"garden/{name}-{stage}", () => new Model(new Part("Plant", [.. build()]) { Gloss = gloss }) { OcclusionReach = 0.9f });
    }

    /// <summary>An upright leaf that faces the camera, because a flat one would be seen edge-on. It leans right by the given degrees.</summary>
    public static Shape Leaf(float length, float width, float lean, Vector4 colour) =>
        Slab(At(0, 0, length * 0.5f), width, length * 0.52f, 0.08f, colour).Emboss(0.03f, p => -MathF.Exp(-p.X * p.X * 300)).Turn(x: -68).Turn(z: -lean);

    /// <summary>A long leaf, raised by <paramref name="lift"/> degrees and rotated around y by <paramref name="turn"/> degrees; 0 points to the front.</summary>
    public static Shape Blade(float length, float width, float lift, float turn, Vector4 colour) =>
        Slab(At(0, 0, length * 0.55f), width, length * 0.5f, 0.07f, colour).Emboss(0.03f, p => -MathF.Exp(-p.X * p.X * 400))
            .Join(0.05f, Capsule(default, At(0, 0, length * 0.4f), 0.06f, colour)).Turn(x: -lift).Turn(y: turn);

    /// <summary>A flat blossom with five petals that faces the camera. It is about one unit wide at size 1.</summary>
    public static IEnumerable<Lump> Blossom(Vector3 place, float size, Vector4 petals, Vector4 middle, float width = 0.2f)
    {
        var petal = Ball(At(0, 0.27f, 0), At(width, 0.25f, 0.09f), petals).Turn(x: 14);
        return
        [
            new Lump(Shape.Join(0.03f, [.. Enumerable.Range(0, 5).Select(i => petal.Turn(z: 72 * i))]).Scale(size).Move(place.X, place.Y, place.Z), 0.055f * size),
            new Lump(Ball(place + At(0, 0, 0.06f * size), At(0.14f, 0.14f, 0.1f) * size, middle), 0.05f * size),
        ];
    }
}
