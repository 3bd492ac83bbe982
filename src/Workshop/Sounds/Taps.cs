using Workshop.Sounds.Kit;
using static Workshop.Sounds.Kit.Instruments;

namespace Workshop.Sounds;

/// <summary>UI sounds, made of wood clicks and water drops.</summary>
public static class Taps
{
    public static IEnumerable<SoundRecipe> All =>
    [
        SoundRecipe.Once("ui/tap", SoundKind.Interface, () => Drop(420, 590).With(Wood(587), 0.008, 0.6)),
        SoundRecipe.Once("ui/toggle-on", SoundKind.Interface, () => Wood(587).With(Wood(880), 0.07)),
        SoundRecipe.Once("ui/toggle-off", SoundKind.Interface, () => Wood(880).With(Wood(587), 0.07)),
        SoundRecipe.Once("ui/open", SoundKind.Interface, () => Swish(500, 1800).With(Wood(392), 0.04).With(Wood(587), 0.1).With(Wood(784), 0.16)),
        SoundRecipe.Once("ui/close", SoundKind.Interface, () => Swish(1800, 500).With(Wood(784), 0.02).With(Wood(392), 0.09)),
        SoundRecipe.Once("ui/count", SoundKind.Interface, () => Wood(1175)),
    ];

    private static float[] Wood(double hertz) =>
        Struck(hertz, 0.2, (1, 1, 0.03), (3.9, 0.25, 0.008)).With(Signal.Noise(0.01, 7).LowPass(2500).Shape(Curve.Strike(0.0005, 0.002)), 0, 0.3);

    private static float[] Drop(double from, double to) =>
        Signal.Tone(0.09, Curve.Glide(from, to, 0.05)).Shape(Curve.Strike(0.003, 0.016)).Fade(0.001, 0.02);

    private static float[] Swish(double from, double to) =>
        Signal.Noise(0.2, 8).BandPass(Curve.Glide(from, to, 0.2), 1.5).Shape(Curve.Arch(0.2)).Gain(0.35);
}
