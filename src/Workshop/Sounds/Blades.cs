using Workshop.Sounds.Kit;
using static Workshop.Sounds.Kit.Instruments;

namespace Workshop.Sounds;

/// <summary>Sound effects of the slicing game.</summary>
public static class Blades
{
    public static IEnumerable<SoundRecipe> All =>
    [
        SoundRecipe.Once("ninja/cut", SoundKind.Effect, Cut),
        SoundRecipe.Once("ninja/throw", SoundKind.Interface, () => Signal.Noise(0.3, 2).BandPass(Curve.Glide(300, 1100, 0.25), 1.8).Shape(Curve.Arch(0.3))),
        SoundRecipe.Once("ninja/miss", SoundKind.Effect, () => Marimba(392, 0.3, 1).With(Marimba(262, 0.4, 2), 0.12).With(Signal.Tone(0.4, Curve.Glide(300, 120, 0.3)).Fade(0.02, 0.2), 0.1, 0.4)),
        SoundRecipe.Once("ninja/burr", SoundKind.Effect, Burst),
        SoundRecipe.Once("ninja/ring", SoundKind.Effect, Ring),
        SoundRecipe.Once("ninja/hit", SoundKind.Interface, () => Struck(1568, 0.5, (1, 1, 0.1), (2.76, 0.4, 0.04), (5.4, 0.2, 0.02))),
        SoundRecipe.Once("ninja/combo", SoundKind.Effect, () => Tune.Once(0.07, new Line(MusicBox, "3 5 1' 3' .", 0.6), new Line(Marimba, "1 3 5 1' .", 0.6))),
        SoundRecipe.Once("ninja/card", SoundKind.Effect, () => Block(880, 0.12, 1).With(Pluck(294, 0.6, 1), 0.08, 0.8).With(Pluck(440, 0.6, 2), 0.16, 0.8)),
        SoundRecipe.Once("ninja/gong", SoundKind.Jingle, Gong),
        SoundRecipe.Once("ninja/drum", SoundKind.Effect, () => Drum(98, 0.5, 3).With(Block(392, 0.08, 1), 0, 0.25)),
    ];

    /// <summary>A cut: a swish followed by a squelch.</summary>
    private static float[] Cut() => Signal.Noise(0.16, 5).BandPass(Curve.Glide(2200, 5200, 0.08), 1.1).Shape(Curve.Strike(0.004, 0.025))
        .With(Signal.Tone(0.18, Curve.Glide(520, 150, 0.07)).Shape(Curve.Strike(0.003, 0.03)), 0.012, 0.9)
        .With(Signal.Noise(0.12, 8).BandPass(Curve.Glide(1300, 500, 0.08), 2).Shape(Curve.Strike(0.006, 0.022)), 0.035, 0.8);

    /// <summary>Hitting the burr, the thorny hazard: a pop, rattling thorns and a cry of pain.</summary>
    private static float[] Burst()
    {
        var sound = Signal.Tone(0.4, Curve.Glide(190, 48, 0.12)).Shape(Curve.Strike(0.002, 0.07)).With(Signal.Noise(0.3, 4).LowPass(1500).Shape(Curve.Strike(0.002, 0.045)), 0, 1.2);
        for (var thorn = 0; thorn < 7; thorn++)
            sound = sound.With(Struck(900 + 170 * (thorn * 3 % 7), 0.1, (1, 1, 0.01), (2.4, 0.4, 0.005)), 0.05 + 0.035 * thorn, 0.35);
        return sound.With(new Voice(64, 350).Say(new("a", 9, 12, 0.1), new("u", 11, 2, 0.3)), 0.08, 0.8);
    }

    /// <summary>An alarm clock whose ringing slows down.</summary>
    private static float[] Ring()
    {
        var sound = Signal.Silence(1.8);
        for (var (time, gap, bell) = (0.0, 0.045, 0); time < 1.2; time += gap, gap *= 1.12, bell++)
            sound = sound.With(Struck(bell % 2 == 0 ? 1320 : 1480, 0.4, (1, 1, 0.07), (2.7, 0.5, 0.03), (5.2, 0.25, 0.015)), time, 0.5);
        return sound.With(Signal.Tone(1.2, Curve.Glide(700, 170, 1)).Fade(0.05, 0.5), 0.15, 0.35);
    }

    private static float[] Gong() => Struck(147, 2.4, (1, 1, 0.6), (1.52, 0.6, 0.45), (2.14, 0.5, 0.35), (2.97, 0.35, 0.22), (4.2, 0.25, 0.12), (5.9, 0.15, 0.06));
}
