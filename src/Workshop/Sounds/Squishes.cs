using Workshop.Sounds.Kit;

namespace Workshop.Sounds;

/// <summary>Sounds for stretching and releasing the pet's skin.</summary>
public static class Squishes
{
    public static IEnumerable<SoundRecipe> All =>
    [
        SoundRecipe.Looping("squish/stretch", SoundKind.Effect, 1.6, Stretch),
        SoundRecipe.Once("squish/slap", SoundKind.Effect, Slap),
    ];

    /// <summary>A rubbery creak. It sounds the same throughout, so that the game can vary its playback speed as the player pulls the skin.</summary>
    private static float[] Stretch()
    {
        const double fade = 0.3;
        const double length = 1.6 + fade;
        double Flutter(double t) => 0.72 + 0.28 * Math.Sin(Math.Tau * 21 * t + 2 * Math.Sin(Math.Tau * 1.25 * t));
        var slip = Signal.Tone(length, t => 225 * (1 + 0.05 * Math.Sin(Math.Tau * 2.5 * t) + 0.02 * Math.Sin(Math.Tau * 13 * t)), c => Math.Exp(-7 * c) - 0.143);
        var skin = slip.BandPass(t => 700 + 150 * Math.Sin(Math.Tau * 2.5 * t), 5)
            .With(slip.BandPass(t => 1500 + 260 * Math.Sin(Math.Tau * 1.25 * t), 6), 0, 0.6)
            .With(slip.LowPass(300), 0, 0.3);
        var wet = Signal.Noise(length, 5).BandPass(t => 1200 + 400 * Math.Sin(Math.Tau * 2.5 * t), 3).Gain(0.12);
        return skin.With(wet).Shape(Flutter).Fade(fade, fade);
    }

    /// <summary>The skin snapping back and wobbling.</summary>
    private static float[] Slap()
    {
        var clap = Signal.Noise(0.08, 6).BandPass(Curve.Glide(1700, 600, 0.05), 1.2).Shape(Curve.Strike(0.001, 0.011));
        var body = Signal.Tone(0.2, Curve.Glide(620, 230, 0.07)).Shape(Curve.Strike(0.002, 0.035));
        var quiver = Signal.Tone(0.5, t => 390 + 110 * Math.Sin(Math.Tau * 15 * t) * Math.Exp(-t * 5)).Shape(Curve.Strike(0.03, 0.08));
        return body.With(clap, 0, 1.3).With(quiver, 0.03, 0.35);
    }
}
