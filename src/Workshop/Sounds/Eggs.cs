using Workshop.Sounds.Kit;
using static Workshop.Sounds.Kit.Instruments;

namespace Workshop.Sounds;

/// <summary>Sounds for opening an egg.</summary>
public static class Eggs
{
    public static IEnumerable<SoundRecipe> All =>
    [
        SoundRecipe.Once("eggs/take", SoundKind.Effect, () => Crackle(0.12, 3, 40).With(Signal.Tone(0.1, Curve.Glide(330, 520, 0.06)).Shape(Curve.Strike(0.004, 0.02)), 0, 0.7)),
        SoundRecipe.Once("eggs/magnet", SoundKind.Effect, () => Signal.Tone(0.12, Curve.Glide(180, 110, 0.08)).Shape(Curve.Strike(0.002, 0.03)).With(Struck(1320, 0.5, (1, 0.5, 0.09), (2.7, 0.2, 0.03)), 0.02, 0.5)),
        SoundRecipe.Once("eggs/button", SoundKind.Effect, () => Struck(150, 0.25, (1, 1, 0.04), (2.3, 0.4, 0.02)).With(Struck(620, 0.2, (1, 1, 0.02)), 0.09, 0.5)),
        SoundRecipe.Once("eggs/rise", SoundKind.Effect, () => Signal.Noise(0.5, 4).BandPass(Curve.Glide(300, 1500, 0.45), 1.6).Shape(Curve.Arch(0.5)).With(Marimba(523, 0.3, 1), 0.34, 0.5).With(Marimba(784, 0.3, 2), 0.42, 0.5)),
        SoundRecipe.Looping("eggs/foil", SoundKind.Texture, 1.5, () => Crackle(1.8, 7, 90).Fade(0.3, 0.3)),
        .. Enumerable.Range(1, 3).Select(number => SoundRecipe.Once($"eggs/crack-{number}", SoundKind.Effect, () => Crack(number))),
        SoundRecipe.Once("eggs/chest", SoundKind.Effect, Chest),
    ];

    /// <summary>Crinkling foil: many short clicks with random pitch and volume.</summary>
    private static float[] Crackle(double seconds, int seed, int snapsPerSecond)
    {
        var random = new Random(seed);
        var sound = Signal.Noise(seconds, seed).BandPass(5200, 1.2).Gain(0.05);
        for (var i = 0; i < seconds * snapsPerSecond; i++)
        {
            var pitch = 2200 + 4200 * random.NextDouble();
            sound = sound.With(Struck(pitch, 0.03, (1, 1, 0.002), (1.7, 0.6, 0.001)), random.NextDouble() * (seconds - 0.03), 0.15 + 0.85 * Math.Pow(random.NextDouble(), 3));
        }
        return sound;
    }

    /// <summary>A hammer blow: a thud, the shell snapping, and pieces falling.</summary>
    private static float[] Crack(int number)
    {
        var blow = Signal.Tone(0.16, Curve.Glide(150 + 14 * number, 70, 0.06)).Shape(Curve.Strike(0.001, 0.028));
        var snap = Signal.Noise(0.09, number).BandPass(Curve.Glide(2600 - 200 * number, 900, 0.05), 0.9).Shape(Curve.Strike(0.0005, 0.011));
        var sound = blow.With(snap, 0.002, 3.2);
        var random = new Random(number);
        for (var i = 0; i < 7; i++)
            sound = sound.With(Struck(380 + 500 * random.NextDouble(), 0.08, (1, 1, 0.01), (2.6, 0.3, 0.004)), 0.28 + 0.4 * random.NextDouble(), 0.12 + 0.1 * random.NextDouble());
        return sound;
    }

    /// <summary>The chest rattling faster and faster, then springing open.</summary>
    private static float[] Chest()
    {
        const double burst = 1.6;
        var sound = Signal.Silence(2.6);
        for (var (time, i) = (0.1, 0); time < burst; time += 0.2 - 0.11 * time / burst, i++)
            sound = sound.With(Struck(i % 2 == 0 ? 260 : 310, 0.12, (1, 1, 0.02), (2.4, 0.5, 0.01)), time, 0.2 + 0.4 * time / burst);
        double[] notes = [523, 659, 784, 1047, 1319];
        for (var i = 0; i < notes.Length; i++)
            sound = sound.With(MusicBox(notes[i], 0.5, i), burst + 0.06 * i, 0.6);
        return sound.With(Signal.Noise(0.3, 9).BandPass(Curve.Glide(600, 3000, 0.2), 1.2).Shape(Curve.Strike(0.01, 0.06)), burst, 0.6);
    }
}
