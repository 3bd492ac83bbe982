using Workshop.Sounds.Kit;
using static Workshop.Sounds.Kit.Instruments;

namespace Workshop.Sounds;

/// <summary>Sounds for picking up and eating food, and the pet's reactions to it.</summary>
public static class Meals
{
    private const double Munching = 0.36;

    public static IEnumerable<SoundRecipe> All =>
    [
        SoundRecipe.Once("food/pick", SoundKind.Effect, () => Blop(260, 620, 0.11)),
        SoundRecipe.Once("food/drop", SoundKind.Effect, () => Blop(420, 190, 0.1).With(Marimba(392, 0.2, 1).Shape(Curve.Strike(0, 0.04)), 0.05, 0.6)),
        SoundRecipe.Once("food/bite-1", SoundKind.Effect, () => Bite(11)),
        SoundRecipe.Once("food/bite-2", SoundKind.Effect, () => Bite(12)),
        SoundRecipe.Once("food/bite-3", SoundKind.Effect, () => Bite(13)),
        SoundRecipe.Looping("food/chew", SoundKind.Effect, Munching * 4, Chew),
        SoundRecipe.Once("food/gulp", SoundKind.Effect, Gulp),
        SoundRecipe.Once("food/incredible", SoundKind.Voice, Incredible),
        SoundRecipe.Once("food/good", SoundKind.Voice, Good),
        SoundRecipe.Once("food/bad", SoundKind.Voice, Bad),
        SoundRecipe.Once("food/worst", SoundKind.Voice, Worst),
    ];

    private static float[] Incredible()
    {
        var voice = new Voice(41).Say(new("o", 2, 4, 0.2), new("wa", 5, 9, 0.26), new("waa", 9, 14, 0.4), new("ii", 14, 9, 0.5));
        var run = Tune.Once(0.075,
            new Line(Marimba, "5, 1 2 3 5 6 1' 2' 3' . 5' . . .", 0.5),
            new Line(MusicBox, ". . . . . . . . 3 . 5 . 1' .", 0.3, 0, 1));
        return voice.With(run, 0.3, 0.7);
    }

    private static float[] Good() =>
        new Voice(42).Say(new("mmm", 2, 5, 0.34), new("ya", 7, 9, 0.2), new("mi", 9, 6, 0.36))
            .With(Tune.Once(0.12, new Line(Marimba, "3 5 . 1' . .", 0.5)), 0.4, 0.7);

    private static float[] Bad() =>
        new Voice(43, Rough: 0.2).Say(new("mm", 2, 0, 0.28), new("eh", 2, -2, 0.3), new("'uu", -2, -5, 0.5, 0.8))
            .With(Tune.Once(0.22, new Line(Pluck, "3 . 2 . 1 .", 0.6, 0, -1)), 0.25, 0.6);

    /// <summary>The reaction to the worst food: a "bleh", a falling slide whistle and a thud.</summary>
    private static float[] Worst()
    {
        var fall = Signal.Tone(0.8, t => 620 * Math.Pow(0.32, t / 0.8) * (1 + 0.025 * Math.Sin(Math.Tau * 7 * t))).Fade(0.04, 0.12);
        return new Voice(44, Rough: 0.45).Say(new("ble", 6, 3, 0.24), new("bleeh", 4, -5, 0.66), new(" pu", 0, -2, 0.26, 0.9))
            .With(fall, 0.3, 0.5)
            .With(Drum(0, 0, 1), 1.1, 1.5);
    }

    private static float[] Chew()
    {
        var sound = Signal.Silence(Munching * 4);
        for (var i = 0; i < 4; i++) sound = sound.With(Munch(20 + i), i * Munching, i % 2 == 0 ? 1 : 0.8);
        return sound;
    }

    /// <summary>One chew: a muffled crunch with a hum.</summary>
    private static float[] Munch(int seed)
    {
        var mouth = new Voice(seed, 170 + seed % 3 * 15, 0.05).Say(new Syllable("nyom", 2, -3, 0.2));
        return mouth.LowPass(900).Gain(0.12).With(Crackle(seed, 0.12, 14).LowPass(2600), 0.03);
    }

    private static float[] Bite(int seed) =>
        Crackle(seed, 0.09, 26).With(Signal.Tone(0.12, Curve.Glide(240, 110, 0.07)).Shape(Curve.Strike(0.002, 0.02)), 0, 0.5);

    private static float[] Crackle(int seed, double seconds, int grains)
    {
        var random = new Random(seed);
        var sound = Signal.Silence(seconds);
        for (var i = 0; i < grains; i++)
        {
            var at = seconds * Math.Pow(random.NextDouble(), 1.4);
            var grain = Signal.Noise(0.03, random.Next()).BandPass(600 + 2800 * random.NextDouble(), 2.5).Shape(Curve.Strike(0.0008, 0.0035));
            sound = sound.With(grain, at, 0.5 + random.NextDouble());
        }

        return sound;
    }

    private static float[] Gulp() =>
        Blop(330, 150, 0.09).With(Blop(140, 420, 0.12), 0.1, 0.9);

    /// <summary>A short "blop": a decaying tone that glides between two frequencies.</summary>
    private static float[] Blop(double from, double to, double seconds) =>
        Signal.Tone(seconds * 1.6, Curve.Glide(from, to, seconds)).Shape(Curve.Strike(0.006, seconds * 0.3)).Fade(0.002, 0.03);
}
