using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Wardrobe;

/// <summary>Something to wear. It is written around the place on the skin where it sits, and faces +Z.</summary>
public static class Item
{
    /// <summary>There is room between the feelers: 1.05 to either side. The head falls off by 0.15 at that reach.</summary>
    public static ModelRecipe Hat(string name, Func<Model> build) => Recipe($"hats/{name}", build);

    /// <summary>
    /// The eyes begin 0.35 to either side and above, the lip 0.3 below.
    /// It hangs down from between the eyes, as the skin farther down goes up and down with the lip.
    /// </summary>
    public static ModelRecipe Nose(string name, Func<Model> build) => Recipe($"noses/{name}", build, At(0, -0.31f, 0.07f));

    /// <summary>The lip ends 0.1 above, the feet begin 0.85 below.</summary>
    public static ModelRecipe Chin(string name, Func<Model> build) => Recipe($"chins/{name}", build);

    /// <summary>They hang from the upper lip at y = 0 and are seen down to -0.5. They begin at 0.3, so that a wide laugh shows no roots.</summary>
    public static ModelRecipe Teeth(string name, Func<Model> build) => Recipe($"teeth/{name}", build);

    /// <summary>A brow for the pet's left, which is the picture's right, and its mirror image. The eye begins 0.1 below.</summary>
    public static IReadOnlyList<ModelRecipe> Brows(string name, Func<Part> build)
    {
        return [Brow("left", shape => shape), Brow("right", shape => shape.Flip())];

        ModelRecipe Brow(string side, Func<Shape, Shape> show) => Recipe($"brows/{name}-{side}", () => new Model(build().Reshape(brow => show(LeanOnForehead(brow)))));
    }

    /// <summary>Lays a thing flat on an ellipsoid, so many degrees down from its top and around it; 0 is the front.</summary>
    public static Shape On(Vector3 centre, Vector3 radii, float tilt, float around, Shape thing)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(tilt));
        var (east, north) = MathF.SinCos(float.DegreesToRadians(around));
        var place = centre + radii * At(sin * east, cos, sin * north);
        var lean = float.RadiansToDegrees(MathF.Atan2(sin / radii.X, cos / radii.Y));
        return thing.Turn(x: lean).Turn(y: around).Move(place.X, place.Y, place.Z);
    }

    /// <summary>So many places on a flat circle. The first is at the front, or so many places farther on.</summary>
    public static IEnumerable<Vector3> Around(int count, float radius, float height = 0, float first = 0) =>
        Enumerable.Range(0, count).Select(i => MathF.SinCos((i + first) * MathF.Tau / count)).Select(way => At(way.Sin * radius, height, way.Cos * radius));

    /// <summary>A small eye that looks ahead: a white ball, a dark one in it, and a spark.</summary>
    public static IEnumerable<Lump> Eye(Vector3 at, float radius, Vector4? white = null) =>
    [
        new(Ball(at, radius, white ?? Palette.White), radius * 0.3f),
        new(Ball(at + At(0, 0, radius * 0.5f), radius * 0.62f, Palette.Ink), radius * 0.2f),
        new(Ball(at + At(radius * 0.25f, radius * 0.28f, radius * 0.98f), radius * 0.2f, Palette.White), radius * 0.12f),
    ];

    /// <summary>A smile from one corner over the middle to the other.</summary>
    public static Lump Smile(Vector3 middle, float width, float depth, float thickness) => new(
        Rope(thickness, Palette.Ink, middle + At(-width, depth, -0.01f), middle, middle + At(width, depth, -0.01f)), thickness * 0.8f);

    /// <summary>A flower that faces ahead.</summary>
    public static IEnumerable<Lump> Daisy(Vector3 at, float size) =>
    [
        new(Shape.Join(0.02f, [.. Enumerable.Range(0, 6).Select(i => Ball(At(0, 0.6f * size, 0), At(0.32f, 0.46f, 0.21f) * size, Palette.White).Turn(z: i * 60))]).Move(at.X, at.Y, at.Z), size * 0.14f),
        new(Ball(at + At(0, 0, 0.14f * size), At(0.4f, 0.4f, 0.25f) * size, Palette.Honey), size * 0.14f),
    ];

    private static ModelRecipe Recipe(string name, Func<Model> build, Vector3 place = default) =>
        new($"wardrobe/{name}", () => new Model([.. build().Parts.Select(part => part.Place(place))]) { OcclusionReach = 0.6f });

    private static Shape LeanOnForehead(Shape brow) => brow.Turn(z: -7).Turn(x: -30, y: 24);
}
