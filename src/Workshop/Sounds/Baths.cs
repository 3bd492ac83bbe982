using Workshop.Sounds.Kit;
using static Workshop.Sounds.Kit.Instruments;

namespace Workshop.Sounds;

/// <summary>Sounds for washing the pet and removing dirt.</summary>
public static class Baths
{
    public static IEnumerable<SoundRecipe> All =>
    [
        SoundRecipe.Looping("bath/rub", SoundKind.Texture, 1.2, Rub),
        SoundRecipe.Looping("bath/rain", SoundKind.Texture, 2, Rain),
        .. Enumerable.Range(1, 4).Select(i => SoundRecipe.Once($"bath/bubble-{i}", SoundKind.Interface, () => Bubble(520 + 130 * i))),
        SoundRecipe.Once("bath/pluck", SoundKind.Effect, Pluck),
    ];

    /// <summary>Rubbing with soap: rhythmic wet noise with a slight squeak.</summary>
    private static float[] Rub()
    {
        const double fade = 0.2;
        const double length = 1.2 + fade;
        double Stroke(double t) => 0.35 + 0.65 * Math.Pow(Math.Sin(Math.PI * t / 0.3), 2);
        var lather = Signal.Noise(length, 31).BandPass(t => 1500 + 700 * Math.Sin(Math.Tau * t / 0.6), 1.4);
        var squeak = Signal.Tone(length, t => 760 + 130 * Math.Sin(Math.Tau * t / 0.6)).Shape(t => 0.1 * Stroke(t + 0.1));
        return lather.Shape(Stroke).With(squeak).Fade(fade, fade);
    }

    /// <summary>The shower: soft noise with individual drops.</summary>
    private static float[] Rain()
    {
        const double fade = 0.4;
        const double length = 2 + fade;
        var random = new Random(32);
        var rain = Signal.Noise(length, 33).BandPass(3200, 0.7).Gain(0.5);
        for (var i = 0; i < 70; i++)
        {
            var pitch = 700 + 1100 * random.NextDouble();
            rain = rain.With(Signal.Tone(0.05, Curve.Glide(pitch, pitch * 1.5, 0.03)).Shape(Curve.Strike(0.002, 0.01)), (length - 0.06) * random.NextDouble(), 0.25 * random.NextDouble());
        }
        return rain.Fade(fade, fade);
    }

    private static float[] Bubble(double pitch) =>
        Signal.Tone(0.12, Curve.Glide(pitch, pitch * 2.1, 0.045)).Shape(Curve.Strike(0.002, 0.018)).Fade(0.001, 0.02)
            .With(Signal.Noise(0.02, 34).BandPass(4200, 2).Shape(Curve.Strike(0.0005, 0.003)), 0.03, 0.5);

    /// <summary>Dirt coming off: a pop like a cork.</summary>
    private static float[] Pluck() =>
        Signal.Tone(0.16, Curve.Glide(240, 900, 0.05)).Shape(Curve.Strike(0.002, 0.03)).Fade(0.001, 0.03)
            .With(Marimba(784, 0.25, 1).Shape(Curve.Strike(0, 0.06)), 0.06, 0.7);
}
