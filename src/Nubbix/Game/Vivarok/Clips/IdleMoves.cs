using static Nubbix.Game.Vivarok.Clips.Motion;
using static Nubbix.Game.Vivarok.View.Dial;
using Movement = Engine.AnimationClip<Nubbix.Game.Vivarok.View.Dial>;

namespace Nubbix.Game.Vivarok.Clips;

/// <summary>Short idle animations, played additively on top of the current pose.</summary>
public static class IdleMoves
{
    public static IReadOnlyList<Movement> All { get; } =
    [
        new("Rocking", 2.8f, (pose, t) =>
        {
            var part = Hold(t, 0, 0.5f, 2.2f, 2.8f);
            pose[LeanLeft] = 0.55f * part * Wave(t, 1.4f);
            pose[LeftFootUp] = 0.4f * part * Math.Max(0, -Wave(t, 1.4f));
            pose[RightFootUp] = 0.4f * part * Math.Max(0, Wave(t, 1.4f));
            pose[Smile] = 0.3f * part;
        }),
        new("WigglingFeelers", 1.8f, (pose, t) =>
        {
            var part = Hold(t, 0, 0.2f, 1.4f, 1.8f);
            pose[LeftFeelerDown] = 0.6f * part * Swell(t, 0.45f);
            pose[RightFeelerDown] = 0.6f * part * Swell(t, 0.45f, 0.5f);
            pose[Brows] = 0.4f * part;
            pose[LookY] = 0.6f * part;
        }),
        new("Stretching", 2.6f, (pose, t) =>
        {
            var part = Hold(t, 0.2f, 0.9f, 1.5f, 2.1f);
            pose[Squash] = 0.4f * Hold(t, 0, 0.2f, 0.2f, 0.5f) + 0.35f * Hold(t, 1.9f, 2.1f, 2.1f, 2.6f);
            pose[Stretch] = 0.9f * part;
            pose[ArmsUp] = 0.6f * part;
            pose[Lids] = 0.6f * part;
            pose[FeelersUp] = 0.7f * part;
        }),
        new("Hopping", 1.2f, (pose, t) =>
        {
            var hop = Arc(t, 0.3f, 0.45f);
            pose[Squash] = 0.6f * Hold(t, 0, 0.25f, 0.25f, 0.4f) + 0.55f * Hold(t, 0.68f, 0.78f, 0.8f, 1.2f);
            pose[Hop] = 0.55f * hop;
            pose[Stretch] = 0.5f * hop;
            pose[ArmsUp] = 0.35f * hop;
            pose[FeelersUp] = 0.6f * hop;
            pose[Brows] = 0.4f * hop;
        }) { Events = [(0.78f, "Land")] },
        new("PattingItsBelly", 2.2f, (pose, t) =>
        {
            var part = Hold(t, 0, 0.45f, 1.7f, 2.2f);
            pose[ArmsBelly] = part;
            pose[BellyOut] = part * (0.25f + 0.4f * Swell(t, 0.42f));
            pose[LookY] = -0.8f * part;
            pose[Smile] = 0.3f * part;
        }),
        new("LookingAtItsFoot", 2.6f, (pose, t) =>
        {
            var part = Hold(t, 0.1f, 0.5f, 2, 2.5f);
            pose[LeftFootUp] = part * (0.35f + 0.2f * Wave(t, 0.5f));
            pose[LeanRight] = 0.45f * part;
            pose[LookX] = 0.5f * part;
            pose[LookY] = -0.9f * part;
            pose[Brows] = 0.3f * part;
        }),
        new("PuffingItsCheeks", 1.9f, (pose, t) =>
        {
            var part = Hold(t, 0, 0.4f, 1.2f, 1.3f);
            pose[MouthClosed] = 0.6f * part;
            pose[CheeksPuff] = 1.1f * part;
            pose[LookX] = part * Wave(t, 1);
            pose[MouthRound] = 0.7f * Hold(t, 1.2f, 1.3f, 1.5f, 1.9f);
            pose[Brows] = 0.4f * part;
        }),
        new("Waving", 2.4f, (pose, t) =>
        {
            var part = Hold(t, 0, 0.4f, 1.9f, 2.4f);
            pose[RightArmUp] = part * (0.85f + 0.22f * Wave(t, 0.4f));
            pose[LeanLeft] = 0.25f * part;
            pose[Smile] = 0.5f * part;
            pose[CheeksUp] = 0.5f * part;
            pose[MouthOpen] = 0.3f * part;
        }),
    ];
}
