using Workshop.Sounds.Kit;
using static Workshop.Sounds.Kit.Instruments;

namespace Workshop.Sounds;

/// <summary>Sounds for rewards and level-ups.</summary>
public static class Rewards
{
    public static IEnumerable<SoundRecipe> All =>
    [
        SoundRecipe.Once("reward/level-up", SoundKind.Jingle, LevelUp),
        SoundRecipe.Once("reward/gift", SoundKind.Jingle, Gift),
        SoundRecipe.Once("reward/sparkle", SoundKind.Jingle, Sparkle),
        SoundRecipe.Once("reward/rattle", SoundKind.Effect, Rattle),
        SoundRecipe.Once("reward/burst", SoundKind.Effect, Burst),
        SoundRecipe.Once("reward/pop", SoundKind.Effect, Pop),
        SoundRecipe.Once("reward/tick", SoundKind.Interface, Tick),
    ];

    private static float[] LevelUp() => Tune.Once(0.105,
        new Line(Pluck, "5, 1 3 5 . 5 . 1'+3'+5' . . . . . .", 0.7, 0, 0),
        new Line(Marimba, "5, 1 3 5 . 5 . 1'+5' . 3' 5' 6' 1'' .", 0.6),
        new Line(Bass, "1 - - - . 5, . 1 - - - - - -", 0.6, 0, -1),
        new Line(Drum, "x . . . . x . x . . . . . .", 0.5))
        .With(Sparkle(), 0.8, 0.4);

    private static float[] Gift() => Tune.Once(0.09,
        new Line(Marimba, "3 5 . 1' . 3' . . .", 0.6),
        new Line(MusicBox, ". . . 1 . 3 5 . .", 0.3, 0, 1));

    /// <summary>A gift box rattling before it opens.</summary>
    private static float[] Rattle() => Tune.Once(0.06, new Line(Block, "x x . x x . x x x x", 0.5), new Line(Marimba, "1 . 2 . 1 . 3 . 5 .", 0.3));

    private static float[] Burst() => Drum(0, 0, 1).With(Signal.Noise(0.25, 7).LowPass(2400).Shape(Curve.Strike(0.002, 0.05)), 0, 0.5).With(Sparkle(), 0.05, 0.7);

    /// <summary>A balloon popping.</summary>
    private static float[] Pop() => Signal.Noise(0.2, 11).LowPass(3200).Shape(Curve.Strike(0.001, 0.03)).With(Drum(0, 0, 4), 0, 0.7);

    /// <summary>A peg of the fortune wheel passing the pointer.</summary>
    private static float[] Tick() => Struck(1180, 0.09, (1, 1, 0.012), (2.4, 0.4, 0.006));

    private static float[] Sparkle()
    {
        var sound = Signal.Silence(0.1);
        double[] notes = [2349, 3136, 2637, 3520, 3951, 4699];
        for (var i = 0; i < notes.Length; i++) sound = sound.With(Struck(notes[i], 0.5, (1, 1, 0.06), (2.7, 0.2, 0.02)), i * 0.055, 0.7 - i * 0.07);
        return sound.WithReverb(0.08, 0.6);
    }
}
