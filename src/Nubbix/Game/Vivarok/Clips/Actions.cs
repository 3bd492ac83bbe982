using Nubbix.Game.Vivarok.View;
using static Nubbix.Game.Vivarok.Clips.Motion;
using static Nubbix.Game.Vivarok.View.Dial;
using Movement = Engine.AnimationClip<Nubbix.Game.Vivarok.View.Dial>;

namespace Nubbix.Game.Vivarok.Clips;

/// <summary>The pet's action clips and their transitions. An action overrides the whole body and face, and fades out from its last pose.</summary>
public static class Actions
{
    /// <summary>Lengths in seconds. "Chews" is the length of the whole chewing sound, and "Bite" that of one of its four bites.</summary>
    private const float Chews = 1.44f, Bite = Chews / 4;

    public static IReadOnlyList<Movement> All { get; } =
    [
        new("Chewing", Chews, (pose, t) =>
        {
            // one cheek is full, and the jaw moves in circles
            var bite = Swell(t, Bite);
            pose[MouthClosed] = 1;
            pose[Frown] = 0.25f;
            pose[MouthRound] = 1;
            pose[MouthLeft] = 0.5f + 0.7f * Wave(t, Bite);
            pose[LeftCheekFull] = 0.85f + 0.3f * bite;
            pose[Squash] = 0.4f * bite;
            pose[LowerLids] = 0.35f;
            pose[Lids] = 0.2f;
            pose[LookX] = 0.3f;
            pose[LookY] = -0.4f;
            pose[Brows] = 0.15f + 0.35f * bite;
            pose[FeelersForward] = 0.35f * bite;
            pose[ArmsForward] = 0.9f;
            pose[Roll] = 1.5f * Wave(t, Bite * 2);
        }) { Loops = true, FadeIn = 0.15f, Events = [(0, "Chew")] },

        new("Swallowing", 0.5f, (pose, t) =>
        {
            // bridges the gap until the reaction to the food, in which a tired pet would slump
            var gulp = Hold(t, 0, 0.12f, 0.15f, 0.35f);
            pose[MouthClosed] = 1;
            pose[Smile] = 0.2f;
            pose[Stretch] = 0.3f * gulp;
            pose[Lids] = 0.5f * gulp;
            pose[Brows] = 0.4f;
            pose[ArmsForward] = 0.6f;
        }) { FadeIn = 0.15f },

        new("Rejoicing", 2.25f, (pose, t) =>
        {
            var joy = Hold(t, 0, 0.25f, 2.2f, 2.6f);
            var hops = Arc(t, 0.35f, 0.5f) + Arc(t, 0.95f, 0.5f) + 0.7f * Arc(t, 1.55f, 0.42f);
            var ground = Hold(t, 0.1f, 0.28f, 0.3f, 0.42f) + Hold(t, 0.8f, 0.88f, 0.92f, 1.02f) + Hold(t, 1.4f, 1.48f, 1.52f, 1.62f) + Hold(t, 1.92f, 2, 2.05f, 2.3f);
            pose[Hop] = 1.15f * hops;
            pose[Stretch] = 0.8f * hops;
            pose[Squash] = 0.8f * ground;
            pose[ArmsUp] = joy * (0.75f + 0.25f * hops);
            pose[Smile] = joy;
            pose[MouthOpen] = joy * (1 - ground);
            pose[MouthClosed] = 0.6f * ground;
            pose[MouthWide] = 0.45f * joy;
            pose[CheeksUp] = joy;
            pose[LowerLids] = 0.5f * joy;
            pose[Brows] = 0.9f * joy;
            pose[FeelersUp] = joy * (0.5f + 0.7f * hops);
            pose[Roll] = 5 * Wave(t, 1.2f) * joy;
        }),

        new("Savouring", 1.85f, (pose, t) =>
        {
            var joy = Hold(t, 0, 0.3f, 1.8f, 2.2f);
            var lick = Hold(t, 0.25f, 0.45f, 0.9f, 1.1f);
            pose[Lids] = Hold(t, 0.1f, 0.3f, 1.5f, 1.75f);
            pose[LowerLids] = 0.6f * joy;
            pose[Smile] = joy;
            pose[MouthClosed] = 0.7f * joy * (1 - lick);
            pose[Tongue] = lick;
            pose[MouthLeft] = 0.5f * lick * Wave(t, 0.6f);
            pose[CheeksUp] = joy;
            pose[Brows] = 0.5f * joy;
            pose[ArmsBelly] = joy;
            pose[BellyOut] = joy * (0.5f + 0.2f * Wave(t, 0.6f));
            pose[LeanLeft] = 0.4f * joy * Wave(t, 1.1f);
            pose[FeelersUp] = 0.4f * joy;
        }),

        new("Disliking", 1.85f, (pose, t) =>
        {
            // the pet leans away, holds its arms out and sticks out its tongue
            var dislike = Hold(t, 0, 0.25f, 1.8f, 2.2f);
            var no = Wave(t, 0.6f) * Hold(t, 0.4f, 0.6f, 1.5f, 1.8f);
            pose[LeanBack] = 0.4f * dislike;
            pose[LeanRight] = 0.5f * dislike;
            pose[TwistRight] = 0.8f * dislike + 0.5f * no;
            pose[Frown] = 1.1f * dislike;
            pose[MouthOpen] = 0.15f * dislike;
            pose[MouthRight] = 0.4f * dislike;
            pose[Tongue] = 0.95f * Hold(t, 0.15f, 0.35f, 1.7f, 2);
            pose[Lids] = 0.42f * dislike;
            pose[LowerLids] = 0.6f * dislike;
            pose[LookX] = 0.8f * dislike;
            pose[LookY] = -0.3f * dislike;
            pose[Absent] = 0.8f * dislike;
            pose[BrowsWorried] = -1.1f * dislike;
            pose[Brows] = -0.35f * dislike;
            pose[FeelersBack] = 0.9f * dislike;
            pose[ArmsForward] = dislike * (1 + 0.2f * no);
        }),

        new("Gagging", 2.3f, (pose, t) =>
        {
            var horror = Hold(t, 0, 0.2f, 2.3f, 2.8f);
            var shudder = Hold(t, 0.9f, 1.1f, 1.9f, 2.2f);
            pose[MouthOpen] = 1.1f * horror;
            pose[Frown] = horror;
            pose[Tongue] = 1.25f * Hold(t, 0.15f, 0.35f, 2.2f, 2.6f);
            pose[Lids] = Hold(t, 0.7f, 0.85f, 2, 2.3f);
            pose[LowerLids] = shudder;
            pose[BrowsWorried] = horror;
            pose[Brows] = 0.8f * Hold(t, 0, 0.1f, 0.5f, 0.8f) - 0.4f * shudder;
            pose[Shiver] = 1.4f * shudder * Wave(t, 0.11f);
            pose[TwistLeft] = 0.7f * shudder * Wave(t, 0.24f);
            pose[LeanForward] = 0.55f * horror;
            pose[FeelersDown] = 1.1f * horror;
            pose[ArmsBelly] = horror;
            pose[BellyIn] = 0.8f * horror;
        }),

        new("Refusing", 1.7f, (pose, t) =>
        {
            // arms crossed, leaning back, shaking its head
            var no = Hold(t, 0, 0.2f, 1.5f, 1.9f);
            var shake = Wave(t, 0.45f) * Hold(t, 0.1f, 0.25f, 1.1f, 1.4f);
            pose[ArmsCrossed] = no;
            pose[TwistRight] = no * (0.9f + 1.1f * shake);
            pose[LeanBack] = 0.35f * no;
            pose[Roll] = 3 * shake;
            pose[FeelersBack] = 0.5f * no;
            pose[MouthClosed] = 0.87f * no;
            pose[Frown] = 1.2f * no;
            pose[Lids] = no;
            pose[BrowsWorried] = -1.3f * no;
            pose[Brows] = -0.45f * no;
        }) { FadeIn = 0.1f, Events = [(0.05f, "Refuse")] },

        new("Agreeing", 0.95f, (pose, t) =>
        {
            var yes = Hold(t, 0, 0.15f, 0.9f, 1.2f);
            pose[LeanForward] = 0.5f * yes * Swell(t, 0.45f);
            pose[Smile] = 0.8f * yes;
            pose[MouthClosed] = 0.6f * yes;
            pose[CheeksUp] = 0.7f * yes;
            pose[LowerLids] = 0.4f * yes;
            pose[Brows] = 0.4f * yes;
        }) { FadeIn = 0.1f },

        new("Yawning", 2.7f, (pose, t) =>
        {
            var yawn = Hold(t, 0.3f, 1, 1.8f, 2.2f);
            pose[MouthOpen] = 1.25f * yawn;
            pose[MouthRound] = 0.55f * yawn;
            pose[Lids] = 0.4f + 0.6f * yawn;
            pose[LowerLids] = 0.5f * yawn;
            pose[Brows] = 0.7f * yawn;
            pose[Stretch] = 0.75f * yawn;
            pose[LeanBack] = 0.35f * yawn;
            pose[RightArmUp] = 0.8f * Hold(t, 0.5f, 1.1f, 1.9f, 2.4f);
            pose[FeelersBack] = 0.8f * yawn;
            pose[Slump] = 0.6f * Ramp(t, 2, 2.6f);
            pose[MouthClosed] = 0.8f * Ramp(t, 2.1f, 2.5f);
            pose[FeelersDown] = 0.6f * Ramp(t, 2, 2.6f);
        }) { Events = [(0.3f, "Yawn")] },

        new("Listening", 3.6f, (pose, t) =>
        {
            // one paw cupped behind a feeler, as if behind an ear
            pose[LeftPawAtFeeler] = 1 + 0.04f * Wave(t, 1.2f);
            pose[LeftFeelerDown] = 0.45f + 0.12f * Wave(t, 1.2f);
            pose[LeanLeft] = 0.85f + 0.08f * Wave(t, 3.6f);
            pose[Roll] = -2;
            pose[RightFeelerDown] = -0.25f;
            pose[MouthClosed] = 0.9f;
            pose[MouthRound] = 0.6f;
            pose[Smile] = 0.2f;
            pose[Brows] = 0.7f;
            pose[LeftBrow] = 0.4f;
            pose[LookX] = 0.9f;
            pose[LookY] = 0.25f;
            pose[Absent] = 0.8f;
        }) { Loops = true, Events = [(0.3f, "Listen"), (2.1f, "Listen")] },

        new("FallingAsleep", 1.8f, (pose, t) =>
        {
            Sleep(pose, 0, Ramp(t, 0.2f, 1.7f));
            pose[Lids] = 0.5f * Ramp(t, 0, 0.4f) + 0.5f * Ramp(t, 0.9f, 1.5f);
        }),
        new("Sleeping", 4.2f, (pose, t) => Sleep(pose, Swell(t, 4.2f), 1)) { Loops = true, FadeIn = 0.1f, Events = [(0.2f, "Snore")] },

        new("WakingUp", 1.6f, (pose, t) =>
        {
            var stretch = Hold(t, 0.35f, 0.8f, 1.2f, 1.6f);
            Sleep(pose, 0, 1 - Ramp(t, 0, 0.6f));
            pose[Lids] = Math.Max(1 - Ramp(t, 0.25f, 0.6f), Hold(t, 0.9f, 1, 1.05f, 1.25f));
            pose[Stretch] = 0.9f * stretch;
            pose[ArmsUp] = 0.8f * stretch;
            pose[FeelersUp] = 0.9f * stretch;
            pose[MouthOpen] = 0.5f * stretch;
            pose[Smile] = 0.7f * Ramp(t, 0.8f, 1.3f);
            pose[Brows] = 0.6f * stretch;
        }) { Events = [(0.75f, "Wake")] },

        new("Feedback", 0.6f, (pose, t) =>
        {
            var pop = 1 - Spring(t, 0, 0.45f);
            pose[Squash] = 0.55f * pop;
            pose[Smile] = 0.7f;
            pose[CheeksUp] = 0.6f;
            pose[MouthOpen] = 0.3f * pop;
            pose[FeelersUp] = 0.5f;
        }) { FadeIn = 0.05f },
    ];

    public static IReadOnlyList<Transition> Transitions { get; } =
    [
        new(AnimatorTriggers.Reset, null),
        new(AnimatorTriggers.EatingStart, "Chewing"),
        new(AnimatorTriggers.EatingStop, "Swallowing", From: "Chewing"),
        new("FoodReaction_Incredible", "Rejoicing"),
        new("FoodReaction_Good", "Savouring"),
        new("FoodReaction_Bad", "Disliking"),
        new("FoodReaction_Worst", "Gagging"),
        new(AnimatorTriggers.FoodReactionEnd, null),
        new(AnimatorTriggers.Sleep, "FallingAsleep"),
        new("FallingAsleep", "Sleeping"),
        new(AnimatorTriggers.WakeUp, "WakingUp"),
        new(AnimatorTriggers.Yawning, "Yawning", From: ""),
        new(AnimatorTriggers.Refuses, "Refusing"),
        new("Refusing", "FallingAsleep", While: AnimatorBools.IsSleeping),
        new(AnimatorTriggers.Agrees, "Agreeing"),
        new(AnimatorTriggers.MicroFeedback, "Feedback"),
        new(AnimatorTriggers.ListeningStart, "Listening"),
        new(AnimatorTriggers.ListeningStop, null, From: "Listening"),
    ];

    private static void Sleep(Pose<Dial> pose, float breath, float depth)
    {
        pose[Lids] = depth;
        pose[Absent] = depth;
        pose[LowerLids] = 0.1f * depth;
        pose[Slump] = (0.95f - 0.18f * breath) * depth;
        pose[BellyOut] = 0.75f * breath * depth;
        pose[CheeksPuff] = 0.4f * breath * depth;
        pose[MouthClosed] = (0.95f - 0.25f * (1 - breath)) * depth;
        pose[Smile] = 0.45f * depth;
        pose[LeanLeft] = 0.22f * depth;
        pose[FeelersDown] = (0.8f - 0.12f * breath) * depth;
        pose[ArmsDown] = depth;
        pose[Brows] = -0.15f * depth;
    }
}
