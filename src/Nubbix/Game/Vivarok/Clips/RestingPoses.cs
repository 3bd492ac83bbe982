using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Vivarok.Clips.Motion;
using static Nubbix.Game.Vivarok.View.Dial;
using Movement = Engine.AnimationClip<Nubbix.Game.Vivarok.View.Dial>;

namespace Nubbix.Game.Vivarok.Clips;

/// How the pet stands about while nothing happens: one look at it tells what it needs.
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
            pose[MouthClosed] = 0.9f - 0.2f * sigh;
            pose[Frown] = 1;
            pose[BrowsWorried] = 1;
            pose[Brows] = 0.25f;
            pose[Lids] = 0.2f + 0.08f * sigh;
            pose[LookY] = -0.45f;
            pose[Slump] = 0.5f + 0.15f * sigh;
            pose[FeelersDown] = 0.75f + 0.1f * sigh;
            pose[ArmsDown] = 0.7f;
            pose[Stretch] = 0.15f * Hold(t, 2, 2.6f, 2.7f, 3.2f);
        }),
        Rest("HungryMax", 3.6f, (pose, t) =>
        {
            var rub = Wave(t, 0.9f);
            pose[ArmsBelly] = 0.95f;
            pose[BellyIn] = 0.8f + 0.25f * rub;
            pose[TwistLeft] = 0.16f * rub;
            pose[MouthOpen] = 0.35f;
            pose[MouthRound] = 0.3f;
            pose[Frown] = 0.45f;
            pose[Tongue] = 0.75f + 0.2f * Wave(t, 1.8f);
            pose[BrowsWorried] = 0.95f;
            pose[Brows] = 0.5f;
            pose[FeelersForward] = 0.55f;
            pose[LeanForward] = 0.22f;
        }) with { Events = [(1, "Hunger")] },
        Rest("Hungry", 4.4f, (pose, t) =>
        {
            var lick = Hold(t, 2.4f, 2.7f, 3.1f, 3.5f);
            pose[ArmsBelly] = 0.8f;
            pose[BellyIn] = 0.4f + 0.15f * Wave(t, 1.1f);
            pose[MouthClosed] = 0.85f * (1 - lick);
            pose[MouthLeft] = 0.5f * lick;
            pose[Tongue] = lick;
            pose[BrowsWorried] = 0.5f;
            pose[Brows] = 0.2f;
            pose[FeelersForward] = 0.3f;
        }),
        Rest("DirtyMax", 3.2f, (pose, t) =>
        {
            var scratch = Wave(t, 0.32f) * Hold(t, 0.3f, 0.5f, 1.9f, 2.2f);
            pose[LeftArmUp] = 0.75f + 0.16f * scratch;
            pose[LeanRight] = 0.4f;
            pose[Shiver] = 0.5f * Wave(t, 0.13f) * Hold(t, 2.3f, 2.5f, 2.8f, 3.1f);
            pose[MouthClosed] = 0.8f;
            pose[Frown] = 0.9f;
            pose[MouthLeft] = 0.5f;
            pose[Lids] = 0.28f;
            pose[LeftLid] = 0.2f;
            pose[BrowsWorried] = -0.7f;
            pose[Brows] = -0.35f;
            pose[LookX] = 0.35f;
            pose[FeelersBack] = 0.6f;
        }),
        Rest("Dirty", 4.8f, (pose, t) =>
        {
            var scratch = Hold(t, 1.5f, 1.9f, 3, 3.4f);
            pose[LeftArmUp] = scratch * (0.6f + 0.14f * Wave(t, 0.35f));
            pose[LeanRight] = 0.25f * scratch;
            pose[MouthClosed] = 0.88f;
            pose[Frown] = 0.5f;
            pose[MouthRight] = 0.3f;
            pose[Lids] = 0.15f;
            pose[BrowsWorried] = -0.35f;
            pose[FeelersBack] = 0.3f;
        }),
        Rest("TiredMax", 5, (pose, t) =>
        {
            // it nods off, and starts up again
            var nod = Ramp(t, 0.6f, 3.4f) * (1 - Ramp(t, 3.5f, 3.8f));
            pose[Lids] = 0.55f + 0.45f * nod;
            pose[LowerLids] = 0.25f;
            pose[Slump] = 0.65f + 0.5f * nod;
            pose[LeanForward] = 0.2f * nod;
            pose[LeanLeft] = 0.14f * Wave(t, 5);
            pose[MouthOpen] = 0.15f * nod;
            pose[MouthClosed] = 0.65f * (1 - nod);
            pose[Frown] = 0.3f;
            pose[Brows] = -0.3f + 0.8f * Hold(t, 3.5f, 3.7f, 3.9f, 4.6f);
            pose[BrowsWorried] = 0.5f;
            pose[FeelersDown] = 0.95f;
            pose[ArmsDown] = 0.8f;
        }) with { Events = [(3.9f, "Tiredness")] },
        Rest("Tired", 5, (pose, t) =>
        {
            pose[Lids] = 0.42f + 0.1f * Swell(t, 5);
            pose[LowerLids] = 0.12f;
            pose[Slump] = 0.4f + 0.1f * Swell(t, 5);
            pose[MouthClosed] = 0.9f;
            pose[Frown] = 0.2f;
            pose[Brows] = -0.1f;
            pose[BrowsWorried] = 0.4f;
            pose[FeelersDown] = 0.55f;
            pose[ArmsDown] = 0.5f;
        }),
    ];

    private static Movement Rest(string name, float length, Action<Pose<Dial>, float> at) => new($"STATIC_{name}", length, at) { Loops = true };
}
