using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Garden;

/// <summary>
/// What grows in the pots. Each kind has a model for every stage that a pot shows. They rise from y = 0, the top of the earth,
/// stay below 2.9 units, and show their best side to the front.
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

    /// <summary>Stands upright and turns its face to the player, for a leaf that lies flat vanishes. Leans to the right by so many degrees.</summary>
    public static Shape Leaf(float length, float width, float lean, Vector4 colour) =>
        Slab(At(0, 0, length * 0.5f), width, length * 0.52f, 0.08f, colour).Emboss(0.03f, p => -MathF.Exp(-p.X * p.X * 300)).Turn(x: -68).Turn(z: -lean);

    /// <summary>A long leaf that rises by so many degrees and points the way it is turned, 0 being to the front.</summary>
    public static Shape Blade(float length, float width, float lift, float turn, Vector4 colour) =>
        Slab(At(0, 0, length * 0.55f), width, length * 0.5f, 0.07f, colour).Emboss(0.03f, p => -MathF.Exp(-p.X * p.X * 400))
            .Join(0.05f, Capsule(default, At(0, 0, length * 0.4f), 0.06f, colour)).Turn(x: -lift).Turn(y: turn);

    /// <summary>Five petals round a yellow middle, flat, facing the player; about one unit wide.</summary>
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
