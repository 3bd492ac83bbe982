using static Nubbix.Game.Friends.Joint;
using static Nubbix.Game.Vivarok.Clips.Motion;
using Movement = Engine.AnimationClip<Nubbix.Game.Friends.Joint>;

namespace Nubbix.Game.Friends.Clips;

/// <summary>Clips for a friend's reactions: idling, cheering, fright, sleep, teetering at an edge, collapse and appearing.</summary>
public static class Feelings
{
    /// <summary>The idle clip: breathing, with the arms lagging behind the body.</summary>
    public static Movement Idle { get; } = new("Idle", 4.4f, (pose, t) =>
    {
        pose[Stretch] = 0.022f * Wave(t, 2.2f);
        pose[Lean] = 2.2f * Wave(t, 4.4f);
        pose[Sway] = 0.035f * Wave(t, 4.4f);
        pose[LeftArm] = 36 + 5 * Wave(t, 2.2f, -0.14f);
        pose[RightArm] = 36 + 5 * Wave(t, 2.2f, -0.18f);
    }) { Loops = true };

    private static Movement Cheering { get; } = new("Cheering", 2.1f, (pose, t) =>
    {
        var joy = Hold(t, 0.1f, 0.35f, 1.65f, 2.1f);
        var hops = Arc(t, 0.28f, 0.4f) + 0.8f * Arc(t, 0.86f, 0.38f);
        pose[Hop] = 0.62f * hops;
        pose[Stretch] = 0.16f * hops - 0.2f * Hold(t, 0, 0.2f, 0.22f, 0.32f) - 0.2f * Hold(t, 0.66f, 0.75f, 0.77f, 0.88f);
        pose[LeftArm] = 36 + joy * (112 + 18 * Wave(t, 0.3f));
        pose[RightArm] = 36 + joy * (112 - 18 * Wave(t, 0.3f, 0.1f));
        pose[Lean] = 8 * Wave(t, 1.16f) * joy;
        pose[LookUp] = 0.5f * joy;
        pose[LeftFootUp] = 0.5f * Arc(t, 0.28f, 0.4f);
        pose[RightFootUp] = 0.5f * Arc(t, 0.86f, 0.38f);
        Steps.Settle(pose, t - 1.24f, 0.7f);
    }) { FadeIn = 0.1f, Events = [(0.3f, "Cheer"), (0.68f, "Land"), (1.24f, "Land")] };

    public static IReadOnlyList<Movement> All { get; } =
    [
        Cheering,
        Cheering with { Name = "CheeringInADance" },

        new("Startled", 1.7f, (pose, t) =>
        {
            // blinks and crouches, then jumps in fright
            var (start, shock) = (Hold(t, 0, 0.1f, 0.13f, 0.2f), Hold(t, 0.14f, 0.24f, 1.2f, 1.65f));
            pose[Stretch] = -0.18f * start + 0.2f * Hold(t, 0.14f, 0.24f, 0.28f, 0.5f);
            pose[Hop] = 0.5f * Arc(t, 0.17f, 0.34f);
            pose[Lids] = start + Hold(t, 0.82f, 0.88f, 0.9f, 0.98f) + Hold(t, 1.02f, 1.08f, 1.1f, 1.2f);
            pose[Absent] = shock;
            pose[Wide] = shock;
            pose[MouthRound] = shock;
            pose[Bow] = -11 * shock;
            pose[LeftArm] = 36 + 78 * shock + 5 * Wave(t, 0.12f) * Hold(t, 0.5f, 0.6f, 0.8f, 1.1f);
            pose[RightArm] = 36 + 78 * shock - 5 * Wave(t, 0.12f) * Hold(t, 0.5f, 0.6f, 0.8f, 1.1f);
            pose[TopUp] = 0.35f * Arc(t, 0.22f, 0.42f);
            Steps.Settle(pose, t - 0.51f, 0.5f);
        }) { FadeIn = 0.05f, Events = [(0.16f, "Gasp")] },

        new("FallingAsleep", 2, (pose, t) =>
        {
            // nods off, wakes briefly, then falls asleep
            var nod = Hold(t, 0.1f, 0.7f, 0.74f, 0.9f);
            pose[Lids] = 0.75f * nod + 0.3f * Hold(t, 0.8f, 0.95f, 1.1f, 1.4f);
            pose[Bow] = 10 * nod;
            pose[Absent] = 1;
            pose[LeftArm] = pose[RightArm] = 36 - 10 * nod;
            Asleep(pose, 0, Ramp(t, 1.1f, 1.9f));
        }),
        new("Sleeping", 3.6f, (pose, t) => Asleep(pose, Swell(t, 3.6f), 1)) { Loops = true, FadeIn = 0.1f, Events = [(0.3f, "Snore")] },
        new("WakingUp", 1.2f, (pose, t) =>
        {
            Asleep(pose, 0, 1 - Ramp(t, 0.1f, 0.55f));
            var stretch = Hold(t, 0.3f, 0.6f, 0.8f, 1.15f);
            pose[Stretch] += 0.12f * stretch;
            pose[LeftArm] += 36 + 95 * stretch;
            pose[RightArm] += 36 + 95 * stretch;
            pose[MouthRound] = 0.6f * stretch;
        }) { FadeIn = 0.1f },

        // at an edge: the arms windmill and the eyes look down before the fall
        new("Teetering", 1.15f, (pose, t) =>
        {
            var part = Hold(t, 0, 0.15f, 1, 1.3f);
            pose[Bow] = part * (10 + 13 * Wave(t, 0.5f));
            pose[LeftArm] = pose[RightArm] = 36 + 55 * part;
            pose[LeftArmForth] = 360 * (t / 0.46f % 1);
            pose[RightArmForth] = 360 * (Math.Max(0, t - 0.23f) / 0.46f % 1);
            pose[LookUp] = -part;
            pose[Wide] = Ramp(t, 0.25f, 0.4f);
            pose[MouthRound] = Ramp(t, 0.25f, 0.4f);
            pose[Absent] = part;
            pose[Hop] = 0.45f * Ramp(t, 0.85f, 1.15f);
            pose[Stretch] = -0.14f * Hold(t, 0.68f, 0.82f, 0.84f, 0.95f) + 0.13f * Ramp(t, 0.86f, 1.1f);
        }) { FadeIn = 0.1f, Events = [(0.25f, "Gasp")] },

        new("Collapsing", 1.7f, (pose, t) =>
        {
            // staggers, then drops into a sitting pose
            var stagger = Hold(t, 0, 0.15f, 0.6f, 0.8f);
            pose[Lean] = 15 * Wave(t, 0.62f) * stagger;
            pose[Sway] = 0.14f * Wave(t, 0.62f, -0.08f) * stagger;
            pose[MouthRound] = 0.6f * stagger;
            pose[Lids] = 0.3f * stagger;
            pose[LeftFootUp] = 0.4f * stagger * Math.Max(0, -Wave(t, 0.62f));
            pose[RightFootUp] = 0.4f * stagger * Math.Max(0, Wave(t, 0.62f));
            pose[Hop] = 0.16f * Arc(t, 0.7f, 0.24f) + 0.1f * Arc(t, 1, 0.2f);
            pose[Stretch] = -0.22f * Hold(t, 0.92f, 0.99f, 1.02f, 1.12f) - 0.1f * Hold(t, 1.18f, 1.24f, 1.26f, 1.45f);
            pose[LeftArm] = pose[RightArm] = 36 + 70 * Hold(t, 0.7f, 0.9f, 0.95f, 1.25f);
            Beaten(pose, t, Ramp(t, 0.74f, 0.94f), Ramp(t, 1.05f, 1.5f));
        }) { FadeIn = 0.08f, Events = [(0.94f, "Land")] },
        new("Beaten", 2.4f, (pose, t) => Beaten(pose, t, 1, 1)) { Loops = true, FadeIn = 0.2f },

        // pops up from scale 0
        new("Appearing", 1, (pose, t) =>
        {
            pose[Shrink] = 1 - Ramp(t, 0, 0.2f);
            pose[Stretch] = 0.3f * Hold(t, 0, 0.1f, 0.16f, 0.4f);
            pose[Hop] = 0.35f * Arc(t, 0.14f, 0.36f);
            pose[LeftArm] = pose[RightArm] = 36 + 95 * Hold(t, 0.1f, 0.28f, 0.5f, 0.95f);
            Steps.Settle(pose, t - 0.5f, 0.55f);
        }) { FadeIn = 0, Events = [(0.05f, "Appear")] },
    ];

    private static void Asleep(Pose<Joint> pose, float breath, float depth)
    {
        pose[Sit] = depth;
        pose[Lids] += depth;
        pose[Absent] = Math.Max(pose[Absent], depth);
        pose[Stretch] += depth * (0.1f * breath - 0.11f);
        pose[Bow] += depth * (9 - 6 * breath);
        pose[Lean] += depth * (11 - 2 * breath);
        pose[MouthClosed] = depth * (1 - 0.8f * breath);
        pose[MouthRound] = 0.45f * depth * breath;
        pose[LeftArm] += depth * (26 + 7 * breath);
        pose[RightArm] += depth * (26 + 7 * breath);
        pose[TopForth] = 8 * depth * (1 - breath);
    }

    /// <summary>Defeated pose: sitting, with drooping arms, a frown and circling eyes.</summary>
    private static void Beaten(Pose<Joint> pose, float t, float down, float given)
    {
        pose[Sit] = down;
        pose[Lids] += 0.62f * given;
        pose[Absent] = down;
        pose[Frown] = down;
        pose[Bow] += 15 * given;
        pose[Lean] += given * (-13 + 2 * Wave(t, 2.4f));
        pose[Stretch] -= given * (0.1f + 0.02f * Wave(t, 2.4f));
        pose[LookLeft] = 0.9f * down * Wave(t, 1.2f);
        pose[LookUp] = 0.9f * down * Wave(t, 1.2f, 0.25f);
        pose[LeftArm] -= 18 * given;
        pose[RightArm] -= 18 * given;
    }
}
