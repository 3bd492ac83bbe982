using static Nubbix.Game.Friends.Joint;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.Game.Friends;

/// <summary>The ten friends (the characters of the mini games), each named after its 3D model.</summary>
public static class Characters
{
    public static IReadOnlyList<Character> All { get; } =
    [
        new("Bat")
        {
            Voice = 1.4f, Tempo = 1.15f, Lightness = 1.3f, ArmsOut = 62,
            Always = (pose, t) =>
            {
                // the wings beat harder the higher the friend hops
                var beat = Wave(t, 0.28f) * Math.Min(1, 2 * pose[Hop]);
                pose[LeftArm] += 28 * beat;
                pose[RightArm] += 28 * beat;
            },
            Habit = new("Fluttering", 1.7f, (pose, t) =>
            {
                var up = Hold(t, 0.2f, 0.6f, 1.1f, 1.45f);
                pose[Stretch] = -0.1f * Hold(t, 0, 0.14f, 0.16f, 0.28f) - 0.12f * Hold(t, 1.38f, 1.46f, 1.48f, 1.7f);
                pose[Hop] = up * (0.5f + 0.07f * Wave(t, 0.28f));
                pose[LeftToes] = pose[RightToes] = -20 * up;
            }),
        },
        new("Clower")
        {
            Voice = 1.2f, Tempo = 0.9f, Swing = 1.2f, Softness = 0.8f, ArmsOut = 40,
            Always = (pose, t) => pose[Lean] += 2.5f * Wave(t, 3.7f), // sways in a light wind
            Habit = new("CaughtByTheWind", 2.4f, (pose, t) =>
            {
                var gust = Hold(t, 0.1f, 0.6f, 1.3f, 1.7f);
                var back = MathF.Exp(-3 * Math.Max(0, t - 1.6f)) * Wave(t, 0.6f, 0.33f) * Ramp(t, 1.6f, 1.75f);
                pose[Lean] = 17 * gust + 6 * back;
                pose[TopAside] = 11 * gust + 4 * gust * Wave(t, 0.17f);
                pose[LeftArm] = 70 * gust + 9 * gust * Wave(t, 0.2f);
                pose[RightArm] = 20 * gust;
                pose[Lids] = 0.45f * gust;
                pose[RightFootUp] = 0.4f * gust;
            }),
        },
        new("Cube")
        {
            Voice = 0.78f, Tempo = 0.9f, Lightness = 0.75f, Softness = 0.55f, Swing = 1.3f, Looseness = 0.6f,
            Always = (pose, _) => // lift the cube when it tilts, so that its edge doesn't sink into the floor
                pose[Lift] += Math.Max(0, 0.9f * MathF.Sin(float.DegreesToRadians(Math.Abs(pose[Lean]))) - 0.2f * (1 - pose[Sit])),
            Habit = new("TippingOverItsEdge", 1.9f, (pose, t) =>
            {
                // almost tips over, then drops back
                var tip = Hold(t, 0.15f, 0.75f, 1, 1.2f);
                pose[Lean] = 20 * tip - 4 * Hold(t, 0, 0.12f, 0.15f, 0.3f) - 5 * Hold(t, 1.18f, 1.25f, 1.27f, 1.5f);
                pose[RightFootUp] = 0.9f * tip;
                pose[RightArm] = 55 * tip;
                pose[LookLeft] = tip;
                pose[Stretch] = -0.1f * Hold(t, 1.18f, 1.24f, 1.28f, 1.6f);
            }),
        },
        new("Cucumber")
        {
            Voice = 0.7f, Tempo = 0.72f, Lightness = 0.85f, Swing = 1.15f, Drowsiness = 0.42f, Looseness = 1.3f,
            Always = (pose, _) => pose[MouthClosed] = Math.Max(pose[MouthClosed], 1 - 2 * (pose[MouthRound] + pose[Hop])), // keeps the mouth closed except in a yawn or a hop
            Habit = new("Yawning", 2.3f, (pose, t) =>
            {
                var yawn = Hold(t, 0.2f, 0.8f, 1.5f, 1.9f);
                pose[MouthRound] = yawn;
                pose[Lids] = 0.6f * yawn;
                pose[Stretch] = 0.07f * yawn;
                pose[Bow] = -8 * yawn;
                pose[LeftArm] = 95 * Hold(t, 0.3f, 1, 1.4f, 2);
                pose[RightArm] = 75 * Hold(t, 0.4f, 1.1f, 1.5f, 2.1f);
            }),
        },
        new("Dino")
        {
            Voice = 0.84f, Lightness = 0.8f, Softness = 0.9f, ArmsOut = 12, Looseness = 1.4f,
            Always = (pose, t) => pose[TopAside] += 9 * Wave(t, 1.1f) * (1 - Math.Clamp(pose[Absent], 0, 1)),
            Habit = new("Stamping", 1.6f, (pose, t) =>
            {
                var (first, second) = (Hold(t, 0.1f, 0.4f, 0.45f, 0.55f), Hold(t, 0.7f, 1, 1.05f, 1.15f));
                pose[LeftFootUp] = first;
                pose[RightFootUp] = second;
                pose[Lean] = 9 * (second - first);
                pose[Stretch] = -0.1f * (Hold(t, 0.52f, 0.57f, 0.6f, 0.8f) + Hold(t, 1.12f, 1.17f, 1.2f, 1.5f));
                pose[TopAside] = 14 * Wave(t, 0.4f) * Hold(t, 0, 0.3f, 1.2f, 1.6f);
            }),
        },
        new("Egg")
        {
            Voice = 1.3f, Tempo = 1.1f, Lightness = 0.9f, Softness = 0.7f, Swing = 1.25f, Looseness = 1.5f,
            Habit = new("PeepingUnderItsHat", 1.9f, (pose, t) =>
            {
                var peep = Hold(t, 0.25f, 0.45f, 1.2f, 1.35f);
                pose[Stretch] = -0.09f * Hold(t, 0, 0.2f, 0.24f, 0.35f) + 0.05f * peep - 0.06f * Hold(t, 1.32f, 1.38f, 1.4f, 1.7f);
                pose[TopUp] = 0.3f * peep;
                pose[TopAside] = 9 * peep * Wave(t, 0.7f);
                pose[LookUp] = peep;
                pose[Wide] = 0.6f * peep;
            }),
        },
        new("MrBlue")
        {
            Voice = 0.66f, Tempo = 0.88f, Swing = 0.7f, Softness = 0.8f, Looseness = 0.8f,
            Always = (pose, t) => pose[MouthRound] += 0.25f * Hold(t % 5.3f, 4.6f, 4.75f, 4.85f, 5.1f), // the moustache twitches
            Habit = new("Greeting", 2.3f, (pose, t) =>
            {
                var (hand, bow) = (Hold(t, 0.1f, 0.55f, 1.5f, 2), Hold(t, 0.55f, 0.9f, 1.25f, 1.7f));
                pose[RightArm] = 132 * hand;
                pose[TopUp] = 0.28f * bow;
                pose[TopAside] = 12 * bow;
                pose[Bow] = 15 * bow - 4 * Hold(t, 0.3f, 0.5f, 0.55f, 0.8f);
                pose[Lids] = 0.85f * bow;
            }),
        },
        new("Orange")
        {
            Tempo = 1.05f, Lightness = 1.1f, Softness = 1.2f, Swing = 1.5f, HighestArm = 132, IsTumbler = true,
            Habit = new("Rocking", 2.4f, (pose, t) =>
            {
                var part = Wave(t, 1.2f) * Hold(t, 0, 0.3f, 1.7f, 2.4f);
                pose[Lean] = 17 * part;
                pose[Sway] = 0.16f * part;
                pose[RightFootUp] = 0.7f * Math.Max(0, part);
                pose[LeftFootUp] = 0.7f * Math.Max(0, -part);
                pose[LeftArm] = 30 * Math.Max(0, -part);
                pose[RightArm] = 30 * Math.Max(0, part);
            }),
        },
        new("Peppy")
        {
            Tempo = 1.1f, Lightness = 1.25f, Softness = 1.1f, ArmsOut = 30, HighestArm = 170,
            Habit = new("TappingItsFoot", 2.2f, (pose, t) =>
            {
                // taps its foot to an imagined tune
                var part = Hold(t, 0, 0.3f, 1.8f, 2.2f);
                var tap = Swell(t, 0.42f) * part;
                pose[LeftFootForth] = 0.5f * part;
                pose[LeftFootUp] = 0.9f * tap;
                pose[Lean] = -8 * part + 4 * tap;
                pose[LeftArm] = 35 * part + 16 * tap;
                pose[RightArm] = 20 * part - 16 * tap;
                pose[Lift] = -0.04f * tap;
            }),
        },
        new("Plumbus")
        {
            Voice = 0.92f, Tempo = 0.95f, Softness = 1.3f, Lightness = 1.1f,
            Always = (pose, t) => pose[Stretch] += 0.018f * Wave(t, 0.55f), // a constant jelly wobble
            Habit = new("Wobbling", 2.1f, (pose, t) =>
            {
                var wobble = Ramp(t, 0, 0.1f) * MathF.Exp(-1.9f * t) * (1 - Ramp(t, 1.6f, 2.1f));
                pose[Stretch] = 0.36f * wobble * Wave(t, 0.42f, 0.5f);
                pose[Sway] = 0.3f * wobble * Wave(t, 0.52f);
                pose[LeftFootUp] = 0.6f * Hold(t, 0.3f, 0.6f, 0.9f, 1.2f);
                pose[RightFootUp] = 0.6f * Hold(t, 0.8f, 1.1f, 1.4f, 1.7f);
            }),
        },
    ];

    public static Character Of(string name) => All.First(character => character.Name == name);
}
