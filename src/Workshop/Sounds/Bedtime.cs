using Workshop.Sounds.Kit;
using static Workshop.Sounds.Kit.Instruments;

namespace Workshop.Sounds;

/// <summary>Sounds for sleep, the light switch and skipping the night, and for the flies around a neglected pet.</summary>
public static class Bedtime
{
    private const double Breath = 3.6;

    public static IEnumerable<SoundRecipe> All =>
    [
        SoundRecipe.Once("pet/yawn", SoundKind.Voice, () =>
            new Voice(61, 277, 0.35).Say(new("haa", 0, 8, 0.75), new("ao", 8, 3, 0.6), new("wum", 2, -5, 0.5, 0.6))),
        SoundRecipe.Looping("pet/sleep", SoundKind.Murmur, Breath, Sleep),
        SoundRecipe.Once("room/light-off", SoundKind.Effect, () => Switch(1500, 980)),
        SoundRecipe.Once("room/light-on", SoundKind.Effect, () => Switch(1200, 1900)),
        SoundRecipe.Once("room/rewind", SoundKind.Effect, Rewind),
        SoundRecipe.Looping("room/flies", SoundKind.Texture, 3, Flies),
    ];

    /// <summary>One breath: an inhale with a slight snore, then an exhale with a sigh.</summary>
    private static float[] Sleep()
    {
        var inhaled = Signal.Noise(1.4, 62).BandPass(Curve.Glide(500, 950, 1.3), 2.5).Shape(Curve.Arch(1.4));
        var snore = Signal.Tone(1.2, t => 62 + 14 * t, c => Math.Exp(-9 * c) - 0.11).BandPass(420, 2).LowPass(1200).Shape(Curve.Arch(1.2));
        var sigh = new Voice(63, 250, 0.5).Say(new Syllable("huu", 3, -4, 1.1)).Shape(Curve.Arch(1.1));
        var exhaled = Signal.Noise(1.5, 64).BandPass(Curve.Glide(900, 420, 1.4), 2).Shape(Curve.Arch(1.5));
        return inhaled.With(snore, 0.1, 1.1).With(exhaled, 1.75, 0.8).With(sigh, 1.8, 0.05);
    }

    /// <summary>A light switch: one click for the press and one for the release, at the given frequencies in Hz.</summary>
    private static float[] Switch(double down, double up)
    {
        float[] Click(double hertz, int seed) =>
            Struck(hertz, 0.08, (1, 1, 0.006), (1.62, 0.6, 0.004), (0.31, 0.9, 0.012)).With(Signal.Noise(0.01, seed).Shape(Curve.Strike(0.0005, 0.0015)), 0, 0.5);
        return Click(down, 65).With(Click(up, 66), 0.075, 0.8).WithReverb(0.05, 0.3);
    }

    /// <summary>Skipping time: a tune played backwards like a tape that speeds up and slows down again.</summary>
    private static float[] Rewind()
    {
        const double length = 3.5;
        var notes = string.Join(" ", Enumerable.Repeat("1' 6 5 3 2 3 5 6", 6));
        var tune = Tune.Once(0.07, new Line(Marimba, notes), new Line(MusicBox, notes, 0.3, 0, 1)).Take(Signal.Samples(3.3)).Reverse().ToArray();
        var speed = Curve.Points((0, 0.4), (0.9, 1.7), (2.5, 1.7), (length, 0.35));
        var tape = Signal.Silence(length);
        var at = 0.0;
        for (var i = 0; i < tape.Length; i++)
        {
            var t = (double)i / Signal.Rate;
            var from = (int)at;
            tape[i] = (float)(tune[from] + (tune[from + 1] - tune[from]) * (at - from));
            at = (at + speed(t) * (1 + 0.02 * Math.Sin(Math.Tau * 9 * t))) % (tune.Length - 1);
        }

        var reel = Signal.Noise(length, 67).BandPass(t => 700 * speed(t) + 200, 4).Shape(t => 0.6 + 0.4 * Math.Sin(Math.Tau * 14 * t));
        return tape.With(reel, 0, 0.25).Fade(0.35, 0.5);
    }

    private static float[] Flies()
    {
        const double fade = 0.5;
        float[] Fly(double hertz, double pace, double turn) => Signal
            .Tone(3 + fade, t => hertz * (1 + 0.06 * Math.Sin(Math.Tau * pace * t + turn) + 0.02 * Math.Sin(Math.Tau * 11 * t)), c => c - 0.5)
            .BandPass(hertz * 3, 1)
            .Shape(t => 0.68 + 0.32 * Math.Sin(Math.Tau * pace * t + turn + 1));
        return Fly(196, 0.7, 0).With(Fly(233, 1, 2), 0, 0.8).With(Fly(262, 1.3, 4), 0, 0.5).LowPass(2600).Fade(fade, fade);
    }
}
