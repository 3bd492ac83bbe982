using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Vivarok.Clips.Motion;
using static Nubbix.Game.Vivarok.View.Dial;
using Movement = Engine.AnimationClip<Nubbix.Game.Vivarok.View.Dial>;

namespace Nubbix.Game.Vivarok.Clips;

/// <summary>The looping resting poses, each of which shows a mood or a need.</summary>
public static class RestingPoses
{
    public static IReadOnlyList<Movement> All { get; } =
    [
        Rest("HappyMax", 2.4f, (pose, t) =>
        {
            var beat = Swell(t, 0.8f);
            pose[Smile] = 0.9f;
            pose[MouthOpen] = 0.3f + 0.1f * beat;
            pose[MouthWide] = 0.25f;
            pose[CheeksUp] = 0.9f;
            pose[LowerLids] = 0.35f;
            pose[Brows] = 0.5f + 0.2f * beat;
            pose[FeelersUp] = 0.6f + 0.4f * beat;
            pose[ArmsUp] = 0.22f + 0.14f * beat;
            pose[Stretch] = 0.25f * beat;
            pose[Squash] = 0.22f * (1 - beat);
            pose[LeanLeft] = 0.14f * Wave(t, 2.4f);
        }),
        Rest("Happy", 3.2f, (pose, t) =>
        {
            pose[Smile] = 0.7f;
            pose[MouthOpen] = 0.08f;
            pose[CheeksUp] = 0.5f;
            pose[LowerLids] = 0.15f;
            pose[Brows] = 0.25f;
            pose[FeelersUp] = 0.3f + 0.15f * Wave(t, 1.6f);
            pose[LeanLeft] = 0.1f * Wave(t, 3.2f);
            pose[ArmsUp] = 0.06f * Swell(t, 1.6f);
        }),
        Rest("Neutral", 4, (pose, t) =>
        {
            pose[MouthClosed] = 0.92f;
            pose[Smile] = 0.35f;
            pose[LeanLeft] = 0.05f * Wave(t, 4);
            pose[FeelersBack] = 0.1f * Swell(t, 4);
        }),
        Rest("Sad", 5, (pose, t) =>
        {
            var sigh = Hold(t, 2.6f, 3.3f, 3.5f, 4.6f);
            var sob = Wave(t, 0.25f) * Hold(t, 0.6f, 0.9f, 1.6f, 1.9f);
            pose[MouthClosed] = 0.86f;
            pose[Frown] = 1.3f + 0.2f * sob;
            pose[BrowsWorried] = 1.5f;
            pose[Brows] = 0.3f + 0.15f * sigh;
            pose[Pupils] = 0.7f;
            pose[Lids] = 0.1f + 0.12f * sigh;
            pose[LowerLids] = 0.2f;
            pose[Slump] = 0.55f + 0.2f * sigh;
            pose[LookY] = -0.1f;
            pose[FeelersDown] = 0.95f + 0.1f * sigh;
            pose[ArmsDown] = 0.8f;
            pose[Shiver] = 0.12f * sob;
            pose[Stretch] = 0.2f * Hold(t, 2, 2.6f, 2.7f, 3.2f);
        }) with { Events = [(0.3f, "LeftTear"), (0.7f, "RightTear"), (2.4f, "RightTear"), (2.7f, "LeftTear")] },
        Rest("HungryMax", 3.6f, (pose, t) =>
        {
            // the belly rumbles under the paws
            var rumble = Wave(t, 0.16f) * Hold(t, 1.8f, 2, 2.7f, 3);
            Longing(pose, 1);
            pose[BellyIn] = 0.7f + 0.2f * Wave(t, 0.9f) + 0.35f * rumble;
            pose[TwistLeft] = 0.14f * Wave(t, 0.9f);
            pose[MouthOpen] = -0.2f + 0.1f * Wave(t, 1.8f);
            pose[MouthRound] = 0.4f;
        }) with { Events = [(0.2f, "Hunger"), (0.9f, "Drool"), (1.8f, "Rumble")] },
        Rest("Hungry", 4.4f, (pose, t) =>
        {
            var lick = Hold(t, 2.6f, 2.9f, 3.3f, 3.7f);
            Longing(pose, 0.75f);
            pose[BellyIn] = 0.4f + 0.15f * Wave(t, 1.1f);
            pose[MouthClosed] = 0.8f * (1 - lick);
            pose[MouthLeft] = 0.5f * lick;
            pose[Tongue] = 0.8f * lick;
        }) with { Events = [(0.2f, "Appetite")] },
        Rest("DirtyMax", 3.2f, (pose, t) =>
        {
            var shake = Wave(t, 0.13f) * Hold(t, 2.3f, 2.5f, 2.8f, 3.1f);
            Disgust(pose, 1);
            pose[LookX] = 0.5f * Wave(t, 3.2f);
            pose[Tongue] = 0.8f * Hold(t, 0.3f, 0.6f, 1.9f, 2.2f);
            pose[TwistLeft] = 0.35f * Wave(t, 3.2f);
            pose[Shiver] = 0.7f * shake;
            pose[ArmsUp] = 0.42f + 0.1f * Wave(t, 0.8f) + 0.12f * shake;
        }),
        Rest("Dirty", 4.8f, (pose, t) =>
        {
            Disgust(pose, 0.6f);
            pose[MouthClosed] = 0.85f;
            pose[LookX] = 0.5f * Wave(t, 4.8f);
            pose[ArmsUp] = 0.25f + 0.08f * Wave(t, 1.2f);
        }),
        Rest("TiredMax", 5, (pose, t) =>
        {
            // the pet nods off, then jerks awake
            var nod = Ramp(t, 0.6f, 3.4f) * (1 - Ramp(t, 3.5f, 3.8f));
            Drowse(pose, 1);
            pose[Lids] = 0.36f + 0.2f * nod - 0.15f * Hold(t, 3.5f, 3.7f, 4, 4.8f);
            pose[Slump] = 0.6f + 0.5f * nod;
            pose[LeanForward] = 0.25f * nod;
            pose[LeanLeft] = 0.5f * nod + 0.12f * Wave(t, 5);
            pose[Brows] = 0.15f + 0.7f * Hold(t, 3.5f, 3.7f, 3.9f, 4.6f);
        }) with { Events = [(0.3f, "Sleepiness"), (3.9f, "Tiredness")] },
        Rest("Tired", 5, (pose, t) =>
        {
            Drowse(pose, 0.7f);
            pose[Lids] = 0.32f + 0.08f * Swell(t, 5);
            pose[Slump] = 0.4f + 0.1f * Swell(t, 5);
            pose[Brows] = 0.1f;
        }) with { Events = [(0.3f, "Sleepiness")] },
    ];

    /// <summary>Base of the hungry poses: paws on the belly, looking up at its thought bubble.</summary>
    private static void Longing(Pose<Dial> pose, float depth)
    {
        pose[ArmsBelly] = 1;
        pose[Frown] = 0.55f * depth;
        pose[BrowsWorried] = 1.2f * depth;
        pose[Brows] = 0.5f * depth;
        pose[Pupils] = 0.6f * depth;
        pose[LookX] = 0.7f * depth;
        pose[LookY] = 0.75f * depth;
        pose[Absent] = 0.6f * depth;
        pose[LeanLeft] = 0.2f * depth;
        pose[FeelersForward] = 0.4f * depth;
    }

    /// <summary>Base of the dirty poses: looking down at itself in disgust.</summary>
    private static void Disgust(Pose<Dial> pose, float depth)
    {
        pose[Frown] = depth;
        pose[MouthOpen] = 0.1f * depth;
        pose[MouthWide] = 0.2f * depth;
        pose[Lids] = 0.3f * depth;
        pose[LowerLids] = 0.5f * depth;
        pose[BrowsWorried] = 0.9f * depth;
        pose[LookY] = -depth;
        pose[Absent] = 0.7f * depth;
        pose[LeanForward] = 0.3f * depth;
        pose[FeelersBack] = 0.7f * depth;
    }

    /// <summary>Base of the tired poses: drooping feelers and arms.</summary>
    private static void Drowse(Pose<Dial> pose, float depth)
    {
        pose[LowerLids] = 0.3f * depth;
        pose[MouthClosed] = 0.88f;
        pose[Frown] = 0.45f * depth;
        pose[MouthRound] = 0.4f * depth;
        pose[BrowsWorried] = 0.6f * depth;
        pose[LookY] = -0.35f * depth;
        pose[Absent] = 0.5f * depth;
        pose[FeelersDown] = depth;
        pose[ArmsDown] = depth;
    }

    private static Movement Rest(string name, float length, Action<Pose<Dial>, float> at) => new($"STATIC_{name}", length, at) { Loops = true };
}
