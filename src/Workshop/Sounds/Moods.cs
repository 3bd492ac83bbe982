using Workshop.Sounds.Kit;

namespace Workshop.Sounds;

/// <summary>The pet's body sounds. They are quiet because they repeat often.</summary>
public static class Moods
{
    public static IEnumerable<SoundRecipe> All =>
    [
        SoundRecipe.Once("pet/sob", SoundKind.Texture, () => new Voice(71, 277, 0.6).Say(new("hu", 7, 4, 0.2), new("'hu", 5, 0, 0.32, 0.7))),
        SoundRecipe.Once("pet/belly", SoundKind.Texture, Belly),
        SoundRecipe.Once("pet/land", SoundKind.Texture, Land),
    ];

    /// <summary>A stomach growl followed by two gurgles.</summary>
    private static float[] Belly()
    {
        var growl = new Voice(72, 124, 0.1, 0.4).Say(new("mrm", 0, 5, 0.6), new("rm", 3, -3, 0.5, 0.7)).LowPass(1100);
        var bubble = Signal.Tone(0.14, Curve.Glide(260, 420, 0.08)).Shape(Curve.Strike(0.01, 0.03));
        return growl.With(bubble, 0.75, 0.25).With(bubble, 0.95, 0.15);
    }

    /// <summary>The pet landing on a carpet.</summary>
    private static float[] Land()
    {
        var pat = Signal.Noise(0.09, 73).BandPass(Curve.Glide(900, 400, 0.05), 1).Shape(Curve.Strike(0.002, 0.015));
        return Signal.Tone(0.2, Curve.Glide(360, 170, 0.05)).Shape(Curve.Strike(0.004, 0.035)).With(pat, 0, 0.7);
    }
}
