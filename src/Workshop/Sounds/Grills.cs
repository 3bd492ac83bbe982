using Workshop.Sounds.Kit;

namespace Workshop.Sounds;

/// <summary>The sound of melting jelly.</summary>
public static class Grills
{
    public static IEnumerable<SoundRecipe> All => [SoundRecipe.Looping("grill/melt", SoundKind.Texture, 2, Melt)];

    /// <summary>A soft hiss with bubbling.</summary>
    private static float[] Melt()
    {
        const double fade = 0.4;
        const double length = 2 + fade;
        var random = new Random(41);
        var melting = Signal.Noise(length, 42).BandPass(t => 2600 + 500 * Math.Sin(Math.Tau * t / 1), 1).Gain(0.35);
        for (var i = 0; i < 26; i++)
        {
            var pitch = 160 + 260 * random.NextDouble();
            melting = melting.With(Signal.Tone(0.1, Curve.Glide(pitch, pitch * 1.9, 0.06)).Shape(Curve.Strike(0.004, 0.02)), (length - 0.12) * random.NextDouble(), 0.3 + 0.4 * random.NextDouble());
        }
        return melting.Fade(fade, fade);
    }
}
