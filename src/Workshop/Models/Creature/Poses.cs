using System.Numerics;
using Workshop.Clay;
using static Workshop.Clay.Shapes;

namespace Workshop.Models.Creature;

/// <summary>The body's morph targets. Each moves one feature, so that an animation clip can mix them freely: a yawn is an open mouth, raised arms and a stretch.</summary>
public static class Poses
{
    public static IReadOnlyList<Pose> All { get; } =
    [
        // mouth
        new("Smile", p => Corners(p, up: 0.26f, outward: 0.2f) + At(0, -0.12f * MouthArea(p, 0.45f, 0.5f), 0)),
        new("Frown", p => Corners(p, up: -0.26f, outward: 0.02f) + At(0, 0.36f * MouthArea(p, 0.48f, 0.55f), 0)),
        new("MouthClosed", LipsTogether),
        new("MouthOpen", p => At(0, FromMouth(p).Y * (FromMouth(p).Y > 0 ? 0.25f : 0.75f), 0) * MouthArea(p, 1.2f, 1.0f)),
        new("MouthWide", p => At(FromMouth(p).X * 0.38f, 0, 0) * MouthArea(p, 1.4f, 0.9f)),
        new("MouthRound", p => (At(FromMouth(p).X * -0.42f, FromMouth(p).Y * 0.30f, 0.14f)) * MouthArea(p, 1.2f, 0.9f)),
        new("MouthLeft", p => At(0.3f, 0, 0) * MouthArea(p, 1.1f, 0.7f)),
        new("MouthRight", p => At(-0.3f, 0, 0) * MouthArea(p, 1.1f, 0.7f)),

        // cheeks and belly
        new("CheeksUp", p => Side(p, At(0, 0.24f, 0.10f)) * Near(Half(p), Body.Cheek, 0.75f)),
        new("CheeksPuff", p => Side(p, At(0.30f, 0, 0.30f)) * Near(Half(p), Body.Cheek - At(0.1f, 0.1f, 0), 0.85f)),
        new("LeftCheekFull", p => Vector3.Normalize(p - Body.Cheek + At(0.5f, 0.1f, 0.8f)) * 0.8f * Near(p, Body.Cheek + At(0.1f, -0.05f, 0), 0.85f)),
        new("BellyOut", p => Vector3.Normalize(p - At(0, 1.5f, 0)) * 0.55f * Near(p, At(0, 1.45f, 2.4f), 1.7f)),
        new("BellyIn", p => Vector3.Normalize(p - At(0, 1.5f, 0)) * -0.45f * Near(p, At(0, 1.55f, 2.4f), 1.5f)),

        // the whole body; the soles stay where they are
        new("Squash", p => At(p.X * 0.13f, -0.20f * p.Y, p.Z * 0.13f) * Ramp(0, 0.9f, p.Y)),
        new("Stretch", p => At(p.X * -0.09f, 0.17f * p.Y, p.Z * -0.09f) * Ramp(0, 0.9f, p.Y)),
        new("LeanLeft", p => Lean(p, At(1, 0, 0))),
        new("LeanRight", p => Lean(p, At(-1, 0, 0))),
        new("LeanForward", p => Lean(p, At(0, 0, 1))),
        new("LeanBack", p => Lean(p, At(0, 0, -1))),
        new("TwistLeft", p => Turned(p, Vector3.Zero, Vector3.UnitY, 16 * Ramp(0.6f, 4, p.Y))),
        new("TwistRight", p => Turned(p, Vector3.Zero, Vector3.UnitY, -16 * Ramp(0.6f, 4, p.Y))),
        new("Slump", Slump),
        new("Shiver", p => At(0.10f * MathF.Sin(p.Y * 2.8f), 0, 0) * Ramp(0.3f, 1.2f, p.Y)),

        // feelers
        new("FeelersDown", p => Feeler(p, At(0, 0, -1), 64)),
        new("FeelersUp", p => Feeler(p, At(0, 0, 1), 22) + At(0, 0.22f * Ramp(5.0f, 5.7f, p.Y), 0)),
        new("FeelersBack", p => Feeler(p, At(-1, 0, 0), 48)),
        new("FeelersForward", p => Feeler(p, At(1, 0, 0), 40)),
        new("LeftFeelerDown", p => p.X > 0 ? Feeler(p, At(0, 0, -1), 64) : Vector3.Zero),
        new("RightFeelerDown", p => p.X < 0 ? Feeler(p, At(0, 0, -1), 64) : Vector3.Zero),

        // arms and feet
        new("ArmsUp", p => Reach(p, Raised)),
        new("ArmsUpHalfway", p => Reach(p, Spread)),
        new("ArmsDown", p => Arm(p, At(0, 0, -1), 26)),
        new("ArmsBelly", p => Reach(p, (At(3.0f, 1.5f, 2.1f), At(0.95f, 1.35f, 2.6f)))),
        new("ArmsBellyHalfway", p => Reach(p, Beside)),
        new("ArmsForward", p => Reach(p, (At(3.1f, 1.7f, 1.9f), At(1.3f, 1.75f, 3.1f)))),
        new("ArmsForwardHalfway", p => Reach(p, Beside)),
        new("ArmsCrossed", p => Reach(p, p.X > 0 ? (At(3.4f, 1.3f, 3.1f), At(-0.25f, 1.5f, 3.2f)) : (At(3.4f, 1.2f, 2.6f), At(-0.1f, 1.1f, 2.75f)))),
        new("ArmsCrossedHalfway", p => Reach(p, Beside)),
        new("LeftArmUp", p => p.X > 0 ? Reach(p, Raised) : Vector3.Zero),
        new("LeftArmUpHalfway", p => p.X > 0 ? Reach(p, Spread) : Vector3.Zero),
        new("RightArmUp", p => p.X < 0 ? Reach(p, Raised) : Vector3.Zero),
        new("RightArmUpHalfway", p => p.X < 0 ? Reach(p, Spread) : Vector3.Zero),
        new("LeftPawAtFeeler", p => p.X > 0 ? Reach(p, (At(3.7f, 3.0f, 0.9f), At(2.55f, 4.75f, 0.9f))) : Vector3.Zero),
        new("LeftPawAtFeelerHalfway", p => p.X > 0 ? Reach(p, Spread) : Vector3.Zero),
        new("LeftFootUp", p => p.X > 0 ? Foot(p) : Vector3.Zero),
        new("RightFootUp", p => p.X < 0 ? Foot(p) : Vector3.Zero),
    ];

    private static Vector3 Half(Vector3 point) => point with { X = Math.Abs(point.X) };

    /// <summary>Takes an offset defined for the pet's left side, and mirrors it if the point is on the pet's right side.</summary>
    private static Vector3 Side(Vector3 point, Vector3 offset) => point.X < 0 ? offset with { X = -offset.X } : offset;

    private static float Near(Vector3 point, Vector3 centre, float reach) => MathF.Exp(-Vector3.DistanceSquared(point, centre) / (reach * reach));

    private static Vector3 FromMouth(Vector3 point) => point - Body.Mouth;

    private static float MouthArea(Vector3 point, float width, float height)
    {
        var offset = FromMouth(point);
        return MathF.Exp(-offset.X * offset.X / (width * width) - offset.Y * offset.Y / (height * height)) * Ramp(0.6f, 1.6f, point.Z);
    }

    private static Vector3 Corners(Vector3 point, float up, float outward) =>
        Side(point, At(outward, up, -0.04f)) * Near(Half(point), At(Body.MouthWidth, Body.Mouth.Y + 0.02f, 2.1f), 0.52f);

    /// <summary>Moves both lips to a slightly smiling line; the surrounding skin follows.</summary>
    private static Vector3 LipsTogether(Vector3 point)
    {
        var (lower, upper) = Body.Lips(point.X);
        var line = (lower + upper) / 2 - 0.3f * (upper - lower) * (upper - lower);
        var height = point.Y > upper ? point.Y + (line - upper) * MathF.Exp((upper - point.Y) / 0.5f)
            : point.Y < lower ? point.Y + (line - lower) * MathF.Exp((point.Y - lower) / 0.4f)
            : line;
        return At(0, height - point.Y, 0) * Ramp(0.8f, 1.5f, point.Z);
    }

    private static Vector3 Lean(Vector3 point, Vector3 to)
    {
        var height = Math.Max(0, point.Y) / 5;
        return to * (0.95f * height * height) - At(0, 0.14f * Vector3.Dot(point, to) * height, 0);
    }

    /// <summary>A slumped posture: head down and forward, hips wider.</summary>
    private static Vector3 Slump(Vector3 point)
    {
        var height = Ramp(0.4f, 5, point.Y);
        var bulge = Ramp(0.1f, 1.2f, point.Y) * (1 - Ramp(1.4f, 3.4f, point.Y));
        return At(point.X * 0.12f * bulge, -0.75f * height, 0.45f * height + point.Z * 0.08f * bulge);
    }

    private static Vector3 Feeler(Vector3 point, Vector3 axis, float angle)
    {
        var (half, stalk) = (Half(point), Vector3.Normalize(Body.FeelerTip - Body.FeelerRoot));
        var share = Ramp(0.2f, 0.95f, Vector3.Dot(half - Body.FeelerRoot, stalk)) * Ramp(1.0f, 0.6f, Aside(half, Body.FeelerRoot, stalk));
        return Side(point, Turned(half, Body.FeelerRoot, axis, angle * share));
    }

    private static Vector3 Arm(Vector3 point, Vector3 axis, float angle) =>
        Side(point, Turned(Half(point), Body.Shoulder, axis, angle * ArmShare(Half(point))));

    private static (Vector3 Elbow, Vector3 Paw) Raised => (At(3.1f, 2.5f, 0.9f), At(3.55f, 3.9f, 0.95f));
    private static (Vector3 Elbow, Vector3 Paw) Spread => (At(2.95f, 2.1f, 0.95f), At(3.75f, 2.55f, 1.1f));

    /// <summary>In front of the flank, so that a paw on its way to the belly moves around the body and not through it.</summary>
    private static (Vector3 Elbow, Vector3 Paw) Beside => (At(3.15f, 1.6f, 1.6f), At(2.2f, 1.5f, 2.1f));

    /// <summary>A vertex's offset when the arm bends along a curve from shoulder to paw, with the elbow as control point. The arm stretches but keeps its thickness.</summary>
    private static Vector3 Reach(Vector3 point, (Vector3 Elbow, Vector3 Paw) to)
    {
        var (half, arm) = (Half(point), Body.Hand - Body.Shoulder);
        var along = Math.Clamp(Vector3.Dot(half - Body.Shoulder, arm) / arm.LengthSquared(), 0, 1);
        var (upper, lower) = (Vector3.Lerp(Body.Shoulder, to.Elbow, along), Vector3.Lerp(to.Elbow, to.Paw, along));
        var (from, now) = (Vector3.Normalize(arm), Vector3.Normalize(lower - upper));
        var aside = Turned(half, Body.Shoulder + arm * along, Vector3.Normalize(Vector3.Cross(from, now)), MathF.Acos(Vector3.Dot(from, now)) * 180 / MathF.PI);
        return Side(point, (Vector3.Lerp(upper, lower, along) - Body.Shoulder - arm * along + aside) * ArmShare(half));
    }

    /// <summary>The arm's influence on a vertex: 0 on the trunk, rising to 1 at the wrist.</summary>
    private static float ArmShare(Vector3 half)
    {
        var arm = Vector3.Normalize(Body.Hand - Body.Shoulder);
        return Ramp(-0.3f, 0.9f, Vector3.Dot(half - Body.Shoulder, arm)) * Ramp(1.3f, 0.5f, Aside(half, Body.Shoulder, arm));
    }

    private static float Aside(Vector3 point, Vector3 from, Vector3 direction) => Vector3.Cross(point - from, direction).Length();

    /// <summary>Lifts the toes while the heel stays on the ground.</summary>
    private static Vector3 Foot(Vector3 point)
    {
        var half = Half(point);
        return Side(point, Turned(half, At(1.2f, 0.2f, 0.5f), At(-1, 0, 0), 30 * Ramp(0.35f, 0.02f, Body.Foot.At(half).Distance) * Ramp(0.4f, 1.2f, half.Z)));
    }

    private static Vector3 Turned(Vector3 point, Vector3 pivot, Vector3 axis, float degrees) =>
        Vector3.Transform(point - pivot, Quaternion.CreateFromAxisAngle(axis, degrees * MathF.PI / 180)) + pivot - point;
}
