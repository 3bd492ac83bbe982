using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Wardrobe;

/// <summary>Helpers for wearable items. An item is modelled around its attachment point on the skin and faces +Z. Distances are in model units.</summary>
public static class Item
{
    /// <summary>A hat. The pet's feelers stand 1.05 units to each side of the origin, where the head's surface is at y = -0.15.</summary>
    public static ModelRecipe Hat(string name, Func<Model> build) => Recipe($"hats/{name}", build);

    /// <summary>
    /// A nose. The pet's eyes are above the item's origin and begin 0.35 units to each side; the lip is 0.3 units below the origin. The nose is attached between
    /// the eyes and offset downwards, because the skin further down moves with the lip.
    /// </summary>
    public static ModelRecipe Nose(string name, Func<Model> build) => Recipe($"noses/{name}", build, At(0, -0.31f, 0.07f));

    /// <summary>A chin item. The lower lip ends 0.1 units above the item's origin, and the feet begin 0.85 units below it.</summary>
    public static ModelRecipe Chin(string name, Func<Model> build) => Recipe($"chins/{name}", build);

    /// <summary>
    /// Teeth. The upper lip is at y = 0, and the teeth are visible from there down to y = -0.5. They reach up to y = 0.3, so that a wide laugh doesn't expose their
    /// tops.
    /// </summary>
    public static ModelRecipe Teeth(string name, Func<Model> build) => Recipe($"teeth/{name}", build);

    /// <summary>Builds the pet's left brow (on the viewer's right) and its mirror image. The eye begins 0.1 units below the brow's origin.</summary>
    public static IReadOnlyList<ModelRecipe> Brows(string name, Func<Part> build)
    {
        return [Brow("left", shape => shape), Brow("right", shape => shape.Flip())];

        ModelRecipe Brow(string side, Func<Shape, Shape> show) => Recipe($"brows/{name}-{side}", () => new Model(build().Reshape(brow => show(LeanOnForehead(brow)))));
    }

    /// <summary>Places a shape flat on an ellipsoid, <paramref name="tilt"/> degrees down from the top and <paramref name="around"/> degrees from the front.</summary>
    public static Shape On(Vector3 centre, Vector3 radii, float tilt, float around, Shape thing)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(tilt));
        var (east, north) = MathF.SinCos(float.DegreesToRadians(around));
        var place = centre + radii * At(sin * east, cos, sin * north);
        var lean = float.RadiansToDegrees(MathF.Atan2(sin / radii.X, cos / radii.Y));
        return thing.Turn(x: lean).Turn(y: around).Move(place.X, place.Y, place.Z);
    }

    /// <summary>Evenly spaced points on a horizontal circle, starting at the front. <paramref name="first"/> shifts the start, in multiples of the gap between points.</summary>
    public static IEnumerable<Vector3> Around(int count, float radius, float height = 0, float first = 0) =>
        Enumerable.Range(0, count).Select(i => MathF.SinCos((i + first) * MathF.Tau / count)).Select(angle => At(angle.Sin * radius, height, angle.Cos * radius));

    /// <summary>A small eye that looks forward: eyeball, pupil and highlight.</summary>
    public static IEnumerable<Lump> Eye(Vector3 at, float radius, Vector4? white = null) =>
    [
        new(Ball(at, radius, white ?? Palette.White), radius * 0.3f),
        new(Ball(at + At(0, 0, radius * 0.5f), radius * 0.62f, Palette.Ink), radius * 0.2f),
        new(Ball(at + At(radius * 0.25f, radius * 0.28f, radius * 0.98f), radius * 0.2f, Palette.White), radius * 0.12f),
    ];

    /// <summary>A smile: a curved line through the given midpoint.</summary>
    public static Lump Smile(Vector3 middle, float width, float depth, float thickness) => new(
        Rope(thickness, Palette.Ink, middle + At(-width, depth, -0.01f), middle, middle + At(width, depth, -0.01f)), thickness * 0.8f);

    /// <summary>A daisy that faces forward.</summary>
    public static IEnumerable<Lump> Daisy(Vector3 at, float size) =>
    [
        new(Shape.Join(0.02f, [.. Enumerable.Range(0, 6).Select(i => Ball(At(0, 0.6f * size, 0), At(0.32f, 0.46f, 0.21f) * size, Palette.White).Turn(z: i * 60))]).Move(at.X, at.Y, at.Z), size * 0.14f),
        new(Ball(at + At(0, 0, 0.14f * size), At(0.4f, 0.4f, 0.25f) * size, Palette.Honey), size * 0.14f),
    ];

    private static ModelRecipe Recipe(string name, Func<Model> build, Vector3 place = default) =>
        new($"wardrobe/{name}", () => new Model([.. build().Parts.Select(part => part.Place(place))]) { OcclusionReach = 0.6f });

    private static Shape LeanOnForehead(Shape brow) => brow.Turn(z: -7).Turn(x: -30, y: 24);
}
