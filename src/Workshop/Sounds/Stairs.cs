using Workshop.Sounds.Kit;
using static Workshop.Sounds.Kit.Instruments;

namespace Workshop.Sounds;

/// <summary>Sound effects of the stairs game.</summary>
public static class Stairs
{
    public static IEnumerable<SoundRecipe> All =>
    [
        SoundRecipe.Once("stairs/hop", SoundKind.Interface, () => Squelch(240, 420).With(Marimba(523, 0.2, 1), 0.01, 0.4)),
        SoundRecipe.Once("stairs/star", SoundKind.Effect, () => Squelch(240, 420).With(Tune.Once(0.07, new Line(MusicBox, "5 1' .", 0.6)), 0.01)),
        SoundRecipe.Once("stairs/bump", SoundKind.Effect, Bump),
    ];

    private static float[] Squelch(double from, double to) => Signal.Tone(0.12, Curve.Glide(from, to, 0.06)).Shape(Curve.Strike(0.004, 0.022)).Fade(0.001, 0.03);

    /// <summary>Hitting an obstacle: a metallic clang, a cry and a falling whistle.</summary>
    private static float[] Bump()
    {
        var tin = Struck(620, 0.5, (1, 1, 0.07), (1.47, 0.7, 0.05), (2.83, 0.5, 0.03), (4.1, 0.3, 0.02));
        var fall = Signal.Tone(0.7, t => 900 * Math.Pow(0.3, t / 0.7)).Fade(0.03, 0.2);
        return tin.With(new Voice(62, 340).Say(new("o", 7, 9, 0.12), new("oo", 9, -3, 0.5)), 0.06).With(fall, 0.15, 0.4);
    }
}
