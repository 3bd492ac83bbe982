/*
 * Builds the fly from mirrored lumps and gives it one pose, whose function Beat returns how far
 * each point moves when the wings swing down.
 */
using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;
using static Workshop.Models.Palette;

namespace Workshop.Models.Props;

/// <summary>A fly that faces +Z. Its only morph target beats the wings.</summary>
public static class Fly
{
    private static readonly Vector3 WingRoot = At(0.08f, 0.2f, -0.02f);

    public static readonly ModelRecipe Recipe = new("props/fly", () =>
    {
        var eye = At(0.15f, 0.12f, 0.36f);
        return new Model(new Part("Fly",
            new Lump(Ball(default, At(0.3f, 0.27f, 0.38f), Colour(0x4A4F5E)), 0.045f),
            new Lump(Ball(eye, 0.16f, Red).Mirror(), 0.03f),
            new Lump(Ball(eye + At(-0.01f, 0, 0.11f), 0.065f, Ink).Mirror(), 0.02f),
            new Lump(Slab(At(0.36f, 0, 0), 0.34f, 0.19f, 0.025f, Colour(0xD9F2FF)).Turn(y: 28, z: 24).Move(WingRoot.X, WingRoot.Y, WingRoot.Z).Mirror(), 0.025f))
        {
            Gloss = 0.7f,
            Poses = [new Pose("WingBeat", Beat)],
        }) { OcclusionReach = 0.3f };
    });

    /// <summary>
    /// Folds both sides onto +X, so that one calculation serves both wings.
    /// </summary>
    private static Vector3 Beat(Vector3 point)
    {
        var half = point with { X = Math.Abs(point.X) } - WingRoot;
        // Wing points are told by position alone, so these limits depend on the wing's place, size
        // and tilt.
        var isWing = half.X > 0.03f && half.Y > 0.38f * half.X - 0.06f && new Vector2(point.X, point.Y).Length() > 0.24f;
        // Turns about 54 degrees around the root: (0.5, 0.2) goes to about (0.45, -0.29), an
        // offset of (-0.05, -0.49).
        var offset = isWing ? Vector3.Transform(half, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -0.95f)) - half : default;
        return point.X < 0 ? offset with { X = -offset.X } : offset;
    }
}
