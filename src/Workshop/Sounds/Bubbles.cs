using Workshop.Sounds.Kit;
using static Workshop.Sounds.Kit.Instruments;

namespace Workshop.Sounds;

/// <summary>Sound effects of the bubble game: selecting, swapping, matching and falling.</summary>
public static class Bubbles
{
    public static IEnumerable<SoundRecipe> All =>
    [
        SoundRecipe.Once("bubbles/pick", SoundKind.Interface, () => Blob(430, 780, 0.05).With(Marimba(784, 0.2, 1), 0.005, 0.4)),
        SoundRecipe.Once("bubbles/swap", SoundKind.Interface, () => Blob(620, 380, 0.09).With(Blob(380, 620, 0.09), 0.05, 0.8)),
        SoundRecipe.Once("bubbles/match", SoundKind.Effect, Burst),
        SoundRecipe.Once("bubbles/fall", SoundKind.Interface, () => Blob(250, 310, 0.03).With(Signal.Noise(0.02, 41).LowPass(1800).Shape(Curve.Strike(0.001, 0.003)), 0, 0.4)),
    ];

    private static float[] Blob(double from, double to, double length) =>
        Signal.Tone(length + 0.07, Curve.Glide(from, to, length)).Shape(Curve.Strike(0.002, length / 2.5)).Fade(0.001, 0.02);

    /// <summary>A match: five quick pops over a puff of air, with a short chime.</summary>
    private static float[] Burst()
    {
        var air = Signal.Noise(0.18, 42).BandPass(Curve.Glide(1800, 5200, 0.12), 1.1).Shape(Curve.Strike(0.002, 0.035)).Gain(0.5);
        for (var i = 0; i < 5; i++)
            air = air.With(Blob(360 + 90 * i, 1000 + 170 * i, 0.04), 0.028 * i, 0.9 - 0.1 * i);
        return air.With(Tune.Once(0.06, new Line(MusicBox, "3 5 1' .", 0.35)), 0.03);
    }
}
