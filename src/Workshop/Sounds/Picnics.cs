using Workshop.Sounds.Kit;
using static Workshop.Sounds.Kit.Instruments;

namespace Workshop.Sounds;

/// <summary>Sound effects of the snake game.</summary>
public static class Picnics
{
    /// <summary>The base pitch and the syllables of each friend's greeting.</summary>
    private static readonly (double Hertz, Syllable[] Words)[] Greetings =
    [
        (520, [new("hii", 0, 7, 0.3)]),
        (400, [new("ha", 2, 4, 0.12), new("lo", 9, 5, 0.28)]),
        (230, [new("hu", 0, 3, 0.14), new("ha", 7, 3, 0.26)]),
        (250, [new("ooo", -2, 5, 0.3), new("i", 9, 7, 0.2)]),
        (310, [new("wa", -3, 9, 0.2), new("haa", 9, 4, 0.3)]),
        (450, [new("pi", 5, 7, 0.1), new("pi", 7, 12, 0.22)]),
        (220, [new("ho", 4, 0, 0.16), new("ho", 0, 2, 0.24)]),
        (370, [new("hu", 0, 5, 0.1), new("hu", 4, 9, 0.1), new("hii", 7, 12, 0.24)]),
        (420, [new("ya", 0, 12, 0.14), new("hu", 12, 7, 0.26)]),
        (330, [new("mu", 0, 4, 0.18), new("a", 9, 5, 0.28)]),
        (480, [new("ai", 4, 11, 0.2), new("ya", 9, 14, 0.2)]),
    ];

    public static IEnumerable<SoundRecipe> All =>
    [
        SoundRecipe.Once("snake/turn", SoundKind.Interface, () => Marimba(659, 0.14, 1).With(Marimba(988, 0.16, 2), 0.05, 0.6)),
        SoundRecipe.Once("snake/collision", SoundKind.Effect, Collide),
        .. Greetings.Select((greeting, index) => SoundRecipe.Once($"snake/hello-{index + 1}", SoundKind.Voice, () => new Voice(70 + index, greeting.Hertz).Say(greeting.Words))),
    ];

    /// <summary>A collision: a soft bump, a cry and a falling marimba run.</summary>
    private static float[] Collide()
    {
        var bump = Signal.Tone(0.2, Curve.Glide(210, 80, 0.08)).Shape(Curve.Strike(0.002, 0.04));
        var tumble = Tune.Once(0.08, new Line(Marimba, "5 3 2 1 6, 5, .", 0.5));
        return bump.With(new Voice(81, 360).Say(new("a", 9, 12, 0.1), new("uuu", 9, 0, 0.4)), 0.04, 0.8).With(tumble, 0.14, 0.6);
    }
}
