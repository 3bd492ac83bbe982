using Workshop.Sounds.Kit;
using static Workshop.Sounds.Kit.Instruments;

namespace Workshop.Sounds;

/// <summary>Sound effects of the plank game.</summary>
public static class Planks
{
    private const double Stride = 0.42;

    public static IEnumerable<SoundRecipe> All =>
    [
        SoundRecipe.Once("plank/grow", SoundKind.Effect, Grow),
        SoundRecipe.Once("plank/tip", SoundKind.Effect, Tip),
        SoundRecipe.Looping("plank/steps", SoundKind.Texture, 2 * Stride, () => Signal.Silence(2 * Stride).With(Knock(330), 0.01).With(Knock(290), Stride)),
        SoundRecipe.Once("plank/fall", SoundKind.Voice, Fall),
        SoundRecipe.Once("plank/box", SoundKind.Effect, () => Knock(180).With(Signal.Noise(0.3, 9).BandPass(Curve.Glide(900, 3200, 0.25), 1.4).Shape(Curve.Arch(0.3)), 0.02, 0.7).With(Marimba(784, 0.3, 1), 0.2, 0.5)),
        Praise("okay", "5 ."), Praise("cool", "5 1' ."), Praise("perfect", "5 1' 3' 5' . ."),
    ];

    private static SoundRecipe Praise(string name, string notes) =>
        SoundRecipe.Once($"plank/{name}", SoundKind.Jingle, () => Tune.Once(0.09, new Line(Marimba, notes, 0.6), new Line(MusicBox, notes, 0.35, 0, 1)));

    /// <summary>The plank growing: a creaking tone that rises for 2.6 seconds.</summary>
    private static float[] Grow()
    {
        const double length = 2.6;
        var creak = Signal.Tone(length, Curve.Glide(170, 760, length), c => Math.Sin(Math.Tau * c) + 0.3 * Math.Sin(2 * Math.Tau * c)).Shape(t => 0.75 + 0.25 * Math.Sin(Math.Tau * 17 * t));
        return creak.Fade(0.02, 0.1);
    }

    /// <summary>The plank falling: a swish, a knock on the roof and two bounces.</summary>
    private static float[] Tip() => Signal.Noise(0.24, 4).BandPass(Curve.Glide(500, 1500, 0.2), 1.5).Shape(Curve.Arch(0.24)).Gain(0.5)
        .With(Knock(140), 0.18, 1.6).With(Knock(190), 0.33, 0.8).With(Knock(210), 0.42, 0.4);

    private static float[] Fall()
    {
        var whistle = Signal.Tone(1.4, t => 1100 * Math.Pow(0.25, t / 1.4) * (1 + 0.02 * Math.Sin(Math.Tau * 7 * t))).Fade(0.05, 0.3);
        return new Voice(61, 370).Say(new("wa", 10, 12, 0.2), new("aaa", 12, -4, 1.0, 0.9)).With(whistle, 0.1, 0.4);
    }

    private static float[] Knock(double hertz) => Struck(hertz, 0.16, (1, 1, 0.025), (2.7, 0.4, 0.01), (5.1, 0.15, 0.005));
}
