using static Nubbix.Game.Friends.Joint;
using static Nubbix.Game.Vivarok.Clips.Motion;
using Movement = Engine.AnimationClip<Nubbix.Game.Friends.Joint>;

namespace Nubbix.Game.Friends.Clips;

/// <summary>Clips driven by a beat count instead of time, so that a friend is always in sync with the music, at any tempo.</summary>
public static class Dances
{
    /// <param name="beat">Returns the fractional number of beats so far.</param>
    public static IReadOnlyList<Movement> To(Func<float> beat) =>
    [
        new("Dance", 1, (pose, _) => Swinging(pose, beat() % 8)) { Loops = true, FadeIn = 0.3f },
        new("DanceAlt", 1, (pose, _) => Jumping(pose, beat() % 4)) { Loops = true, FadeIn = 0.2f },
        new("Leap", 1, (pose, _) => Leaping(pose, beat() % 1)) { Loops = true, FadeIn = 0.05f },
    ];

    /// <summary>Sways from side to side with waving arms, hips first. The last two of eight beats are a spin.</summary>
    private static void Swinging(Pose<Joint> pose, float beat)
    {
        var turn = Hold(beat, 5.5f, 6, 7.4f, 8);
        var side = Wave(beat, 2, 0.25f) * (1 - turn);
        var late = Wave(beat, 2, 0.17f) * (1 - turn);
        var down = 1 - Swell(beat, 1); // knees bend on the beat
        pose[Sway] = 0.24f * side;
        pose[Lean] = 15 * late;
        pose[Twist] = 14 * late;
        pose[Stretch] = 0.06f - 0.14f * down;
        pose[LeftArm] = 100 + 72 * late;
        pose[RightArm] = 100 - 72 * late;
        pose[LookLeft] = 0.6f * side;
        pose[RightFootUp] = 0.8f * Math.Max(0, side);
        pose[LeftFootUp] = 0.8f * Math.Max(0, -side);
        pose[Spin] = 360 * Ramp(beat, 5.9f, 7.5f) - 14 * Hold(beat, 5.4f, 5.8f, 5.85f, 6.1f);
        pose[Hop] = 0.3f * Arc(beat, 6, 1) + 0.2f * Arc(beat, 7, 0.6f);
    }

    /// <summary>Raises a fist on each beat (right, left, right), then does a star jump.</summary>
    private static void Jumping(Pose<Joint> pose, float beat)
    {
        var star = Hold(beat, 2.95f, 3.3f, 3.65f, 4);
        var fist = Wave(beat, 2) * Hold(beat, 0, 0.1f, 2.85f, 3);
        var ground = 1 - Swell(beat, 1);
        pose[Hop] = (0.4f + 0.3f * star) * Swell(beat, 1);
        pose[Stretch] = 0.1f - 0.22f * ground;
        pose[RightArm] = 62 + 95 * Math.Max(0, fist) + 72 * star - 25 * Math.Max(0, -fist);
        pose[LeftArm] = 62 + 95 * Math.Max(0, -fist) + 72 * star - 25 * Math.Max(0, fist);
        pose[RightArmForth] = pose[LeftArmForth] = 25 * (1 - star) * ground;
        pose[Twist] = 24 * fist;
        pose[Lean] = 7 * fist;
        pose[Bow] = 9 * ground - 6 * star;
        pose[LookUp] = 0.7f * star;
        pose[LeftFootUp] = 0.6f * Math.Max(0, fist) * (1 - ground);
        pose[RightFootUp] = 0.6f * Math.Max(0, -fist) * (1 - ground);
        pose[LeftToes] = pose[RightToes] = -25 * star;
    }

    /// <summary>One hop with a full roll per beat, from take-off to landing. This is only the pose; the mini game moves the friend up and down.</summary>
    private static void Leaping(Pose<Joint> pose, float beat)
    {
        var (ground, tuck) = (1 - Hold(beat, 0, 0.1f, 0.94f, 1), Hold(beat, 0.3f, 0.46f, 0.54f, 0.72f));
        pose[Stretch] = -0.24f * ground + 0.2f * Hold(beat, 0.06f, 0.14f, 0.18f, 0.42f) + 0.13f * Hold(beat, 0.6f, 0.84f, 0.9f, 0.96f);
        pose[Roll] = beat < 0.9f ? 360 * Ramp(beat, 0.12f, 0.88f) : 0;
        pose[LeftFootUp] = pose[RightFootUp] = 0.65f * tuck;
        pose[LeftArm] = pose[RightArm] = 45 + 80 * Hold(beat, 0.12f, 0.5f, 0.66f, 0.98f);
        pose[LookUp] = 0.6f * Hold(beat, 0, 0.2f, 0.4f, 0.6f);
    }
}
