using Workshop.Sounds.Kit;
using static Workshop.Sounds.Kit.Instruments;

namespace Workshop.Sounds;

/// <summary>Sound effects of the garden.</summary>
public static class Gardens
{
    public static IEnumerable<SoundRecipe> All =>
    [
        SoundRecipe.Once("garden/dig", SoundKind.Effect, () => Scoop(11).With(Scoop(12), 0.17, 0.8)),
        SoundRecipe.Once("garden/cut", SoundKind.Effect, Cut),
        SoundRecipe.Once("garden/fertilize", SoundKind.Effect, Fertilize),
        SoundRecipe.Once("garden/tap", SoundKind.Interface, () => Struck(310, 0.3, (1, 1, 0.04), (2.7, 0.4, 0.02), (5.1, 0.15, 0.01))),
        SoundRecipe.Once("garden/grow", SoundKind.Effect, Grow),
        SoundRecipe.Once("garden/no-action", SoundKind.Interface, () => Marimba(262, 0.2, 1).With(Marimba(220, 0.25, 2), 0.11)),
        SoundRecipe.Looping("garden/pour", SoundKind.Texture, 1.6, Pour),
    ];

    /// <summary>A spade digging into loose earth.</summary>
    private static float[] Scoop(int seed) =>
        Signal.Noise(0.22, seed).BandPass(Curve.Glide(700, 1900, 0.14), 0.9).Shape(Curve.Arch(0.2))
            .With(Signal.Tone(0.12, Curve.Glide(130, 75, 0.07)).Shape(Curve.Strike(0.004, 0.025)), 0, 0.7);

    /// <summary>Harvesting: a snip of shears and two marimba notes.</summary>
    private static float[] Cut() =>
        Struck(2900, 0.12, (1, 0.6, 0.012), (1.6, 0.4, 0.008))
            .With(Signal.Noise(0.1, 13).BandPass(Curve.Glide(2200, 5200, 0.07), 1.4).Shape(Curve.Arch(0.08)), 0, 0.8)
            .With(Marimba(659, 0.3, 3), 0.12, 0.7).With(Marimba(988, 0.4, 4), 0.2, 0.7);

    /// <summary>Fertilizer: three glugs and a chime.</summary>
    private static float[] Fertilize()
    {
        var sound = Signal.Silence(0.9);
        for (var i = 0; i < 3; i++)
            sound = sound.With(Signal.Tone(0.13, Curve.Glide(230 + 40 * i, 430 + 70 * i, 0.08)).Shape(Curve.Strike(0.01, 0.03)), 0.14 * i, 0.8);
        return sound.With(MusicBox(784, 0.4, 5), 0.42, 0.4).With(MusicBox(1175, 0.4, 6), 0.5, 0.4);
    }

    /// <summary>A plant growing: a rising tone that ends in a pop.</summary>
    private static float[] Grow() =>
        Signal.Tone(0.32, Curve.Glide(260, 880, 0.26)).Shape(Curve.Arch(0.32))
            .With(Signal.Tone(0.08, Curve.Glide(500, 1300, 0.03)).Shape(Curve.Strike(0.002, 0.014)), 0.27, 0.9)
            .With(Marimba(1047, 0.35, 7), 0.3, 0.5);

    /// <summary>Watering: a thin stream with individual drops.</summary>
    private static float[] Pour()
    {
        const double fade = 0.3;
        const double length = 1.6 + fade;
        var random = new Random(15);
        var water = Signal.Noise(length, 16).BandPass(t => 2100 + 500 * Math.Sin(Math.Tau * t / 0.8), 0.8).Gain(0.4);
        for (var i = 0; i < 60; i++)
        {
            var pitch = 500 + 900 * random.NextDouble();
            var drop = Signal.Tone(0.06, Curve.Glide(pitch, pitch * 1.7, 0.04)).Shape(Curve.Strike(0.002, 0.012));
            water = water.With(drop, (length - 0.07) * random.NextDouble(), 0.35 * random.NextDouble());
        }
        return water.Fade(fade, fade);
    }
}
