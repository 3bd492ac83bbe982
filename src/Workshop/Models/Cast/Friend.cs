using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Cast;

/// <summary>
/// Shared parts of the pet's friends. A friend stands on y = 0, faces +Z and is about 2.5 units high. Eyes, lids, mouth, arms and headwear are children of the
/// body; the feet are not. A friend may omit any of these.
/// </summary>
public static class Friend
{
    public static ModelRecipe Recipe(string name, Func<IReadOnlyList<Part>> build) =>
        new($"cast/{name}", () => new Model(build()) { OcclusionReach = 0.7f });

    /// <summary>The part named "Body". Its pivot is just above the feet.</summary>
    public static Part Body(float gloss, params IReadOnlyList<Lump> lumps) => new("Body", lumps) { Gloss = gloss, Pivot = At(0, 0.3f, 0) };

    /// <summary>A part that grows on the head, such as a leaf, and swings when the body moves.</summary>
    public static Part Top(Vector3 root, float gloss, params IReadOnlyList<Lump> lumps) => new("Top", lumps) { Pivot = root, Gloss = gloss, Parent = "Body" };

    /// <summary>A part that rests on the head and can bounce off it.</summary>
    public static Part Hat(Vector3 root, float gloss, params IReadOnlyList<Lump> lumps) => Top(root, gloss, lumps) with { Name = "Hat" };

    /// <summary>Builds both arms from the left one, with their pivots at the shoulders.</summary>
    public static IEnumerable<Part> Arms(Shape left, Vector3 shoulder, float gloss = 0.4f, float cell = 0.05f) =>
    [
        new Part("LeftArm", cell, left) { Pivot = shoulder, Gloss = gloss, Parent = "Body", IsRoaming = true },
        new Part("RightArm", cell, left.Flip()) { Pivot = shoulder with { X = -shoulder.X }, Gloss = gloss, Parent = "Body", IsRoaming = true },
    ];

    /// <summary>Two feet that stand flat on the ground.</summary>
    public static IEnumerable<Part> Feet(float x, float z, Vector3 size, Vector4 colour, float gloss = 0.35f) => new[] { 1, -1 }.Select(side =>
    {
        var foot = Ball(At(side * x, size.Y * 0.75f, z), size, colour);
        return new Part(side > 0 ? "LeftFoot" : "RightFoot", size.X * 0.24f, foot.OnGround(0.05f)) { Pivot = At(side * x, size.Y * 1.6f, z - size.Z * 0.4f), Gloss = gloss };
    });

    /// <summary>Cuts a shape off flat at y = 0.</summary>
    public static Shape OnGround(this Shape shape, float softness) => shape.Within(softness, Block(At(0, 3, 0), At(4, 3, 4), 0.01f, default));
}
