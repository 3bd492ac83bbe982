using static Nubbix.Game.Friends.Joint;
using static Nubbix.Game.Vivarok.Clips.Motion;
using Movement = Engine.AnimationClip<Nubbix.Game.Friends.Joint>;

namespace Nubbix.Game.Friends.Clips;

/// <summary>Locomotion clips. They play in place and the game moves the node, but Run and Jumping lift the figure themselves.</summary>
public static class Steps
{
    private const float Walk = 0.84f, Run = 0.46f;

    public static IReadOnlyList<Movement> All { get; } =
    [
        new("Walk", Walk, (pose, t) =>
        {
            // a waddle: the body shifts over the foot that is on the ground
            Feet(pose, t / Walk, 0.95f, 0.95f);
            var (over, step) = (Wave(t, Walk), Swell(t, Walk / 2));
            pose[Lean] = 9 * over;
            pose[Sway] = 0.07f * over;
            pose[Twist] = 9 * Wave(t, Walk, 0.3f);
            pose[Lift] = 0.07f * step;
            pose[Stretch] = 0.05f * step - 0.045f * Swell(t, Walk / 2, 0.4f);
            pose[Bow] = 4;
            pose[LeftArm] = pose[RightArm] = 34 + 7 * Swell(t, Walk / 2, -0.15f);
            pose[LeftArmForth] = -42 * Wave(t, Walk, 0.2f);
            pose[RightArmForth] = 42 * Wave(t, Walk, 0.2f);
        }) { Loops = true, FadeIn = 0.18f, Events = [(0.02f, "Step"), (Walk / 2, "Step")] },

        new("Run", Run, (pose, t) =>
        {
            Feet(pose, t / Run, 1.35f, 1.1f);
            var flight = Swell(t, Run / 2);
            pose[Hop] = 0.24f * flight;
            pose[Stretch] = 0.13f * flight - 0.08f;
            pose[Bow] = 17;
            pose[Lean] = 5 * Wave(t, Run);
            pose[Twist] = 13 * Wave(t, Run, 0.3f);
            pose[LeftArm] = pose[RightArm] = 62;
            pose[LeftArmForth] = -75 * Wave(t, Run, 0.2f);
            pose[RightArmForth] = 75 * Wave(t, Run, 0.2f);
        }) { Loops = true, FadeIn = 0.15f, Events = [(0.01f, "Step"), (Run / 2, "Step")] },

        // follow-through: the body swings on after the feet stop
        new("Halting", 0.55f, (pose, t) =>
        {
            var late = MathF.Exp(-5 * t) * Wave(t, 0.5f);
            pose[Bow] = 17 * late;
            pose[Stretch] = -0.1f * late;
            pose[LeftArm] = pose[RightArm] = 36 + 25 * late;
            pose[LeftArmForth] = pose[RightArmForth] = 32 * late;
        }) { FadeIn = 0.12f },

        new("Jumping", 1.3f, (pose, t) =>
        {
            var (crouch, air) = (Hold(t, 0, 0.24f, 0.26f, 0.36f), Arc(t, 0.32f, 0.5f));
            var (push, reach) = (Hold(t, 0.26f, 0.36f, 0.4f, 0.56f), Hold(t, 0.62f, 0.76f, 0.79f, 0.84f));
            pose[Hop] = 1.15f * air;
            pose[Roll] = t < 0.82f ? 360 * Ramp(t, 0.34f, 0.8f) : 0;
            pose[Stretch] = -0.25f * crouch + 0.24f * push + 0.14f * reach;
            pose[Bow] = 9 * crouch - 5 * push;
            pose[LookUp] = 0.8f * Hold(t, 0.05f, 0.2f, 0.5f, 0.7f) - 0.7f * Hold(t, 0.55f, 0.7f, 0.85f, 1);
            pose[LeftArm] = pose[RightArm] = 36 + 105 * Hold(t, 0.28f, 0.42f, 0.62f, 0.95f);
            pose[LeftArmForth] = pose[RightArmForth] = -55 * crouch;
            pose[LeftFootUp] = pose[RightFootUp] = 0.7f * Hold(t, 0.42f, 0.56f, 0.62f, 0.76f);
            pose[LeftToes] = pose[RightToes] = -22 * push + 20 * reach;
            pose[MouthClosed] = 0.9f * crouch;
            Settle(pose, t - 0.82f, 1);
        }) { FadeIn = 0.08f, Events = [(0.3f, "Jump"), (0.82f, "Land")] },

        new("Landing", 0.6f, (pose, t) =>
        {
            pose[LeftArm] = pose[RightArm] = 36 + 90 * (1 - Ramp(t, 0, 0.2f));
            Settle(pose, t, 1.2f);
        }) { FadeIn = 0.03f, Events = [(0, "Land")] },

        new("Fall", 0.64f, (pose, t) =>
        {
            // flaps its arms while falling
            pose[Wide] = 1;
            pose[MouthRound] = 1;
            pose[Absent] = 0.5f;
            pose[LookUp] = -0.7f;
            pose[Stretch] = 0.13f + 0.03f * Wave(t, 0.32f);
            pose[LeftArm] = 138 + 34 * Wave(t, 0.32f);
            pose[RightArm] = 138 - 34 * Wave(t, 0.32f);
            pose[Lean] = 9 * Wave(t, 0.64f);
            pose[TopUp] = 0.22f;
            Feet(pose, t / 0.32f, 0.8f, 0.5f);
        }) { Loops = true, FadeIn = 0.15f },
    ];

    /// <summary>Poses both feet after a fractional number of walk cycles. A foot moves backwards on the ground and forwards in the air.</summary>
    private static void Feet(Pose<Joint> pose, float cycles, float length, float height)
    {
        pose[LeftFootForth] = length * Wave(cycles, 1, 0.25f);
        pose[RightFootForth] = -length * Wave(cycles, 1, 0.25f);
        pose[LeftFootUp] = height * Math.Max(0, -Wave(cycles, 1));
        pose[RightFootUp] = height * Math.Max(0, Wave(cycles, 1));
        pose[LeftToes] = 26 * Wave(cycles, 1, 0.15f);
        pose[RightToes] = -26 * Wave(cycles, 1, 0.15f);
    }

    /// <summary>Adds a landing squash with a small rebound. <paramref name="since"/> is the time since landing, in seconds.</summary>
    internal static void Settle(Pose<Joint> pose, float since, float weight)
    {
        if (since < 0)
            return;
        pose[Stretch] += weight * (-0.22f * Hold(since, 0, 0.07f, 0.1f, 0.25f) + 0.07f * Hold(since, 0.18f, 0.28f, 0.3f, 0.48f));
        pose[Bow] += weight * 7 * Hold(since, 0, 0.1f, 0.12f, 0.36f);
        pose[Lids] += 0.7f * Hold(since, 0, 0.05f, 0.09f, 0.18f);
    }
}
