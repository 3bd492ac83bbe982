using Workshop.Sounds.Kit;
using static Workshop.Sounds.Kit.Instruments;

namespace Workshop.Sounds;

/// <summary>Short jingles shared by the mini games. Like the other jingles they are in G, which fits over every tune.</summary>
public static class Signals
{
    public static IEnumerable<SoundRecipe> All =>
    [
        SoundRecipe.Once("signal/new-friend", SoundKind.Jingle, NewFriend),
        .. Enumerable.Range(1, 5).Select(step => SoundRecipe.Once($"signal/combo-{step}", SoundKind.Jingle, () => Combo(step))),
        SoundRecipe.Once("signal/missed", SoundKind.Effect, Missed),
        SoundRecipe.Once("signal/bell", SoundKind.Effect, () => Tune.Once(0.3, new Line(Bell, "5' . .", 0.6, 0, 1))),
    ];

    /// <summary>A call on the whistle, a response on the marimba, then both together.</summary>
    private static float[] NewFriend() => Tune.Once(0.11,
        new Line(Whistle, "1 - 3 - . . . . . 5 - 1' - - - . .", 0.3, 0, 1),
        new Line(Marimba, ". . . . . 3 . 5 . 3 . 5 . 1' . . .", 0.6),
        new Line(Bass, "1 - - - . 5, - . . 1 - - - - - . .", 0.45, 0, -1));

    /// <summary>A rising run of notes. With each combo step it starts one note higher and is one note longer; the fifth combo step adds bells.</summary>
    private static float[] Combo(int step)
    {
        string[] ladder = ["1", "2", "3", "5", "6", "1'", "2'", "3'", "5'", "6'", "1''"];
        var notes = string.Join(" ", ladder.Skip(step - 1).Take(step + 1)) + " . . .";
        var hop = Tune.Once(0.065, new Line(Marimba, notes, 0.7, 0, 1), new Line(Bubble, notes, 0.35, 0, 1));
        return step < 5 ? hop : hop.With(Glitter(7), 0.25, 0.35);
    }

    /// <summary>A miss: two falling bass notes with toms.</summary>
    private static float[] Missed() => Tune.Once(0.09, new Line(Rubber, "3 . 1 - - .", 0.5, 0, -1), new Line(Drum, "u . t . . .", 0.5));

    private static float[] Glitter(int bells) =>
        Tune.Once(0.06, new Line(Bell, string.Join(" ", "1' 5' 3' 6' 5' 1'' 3'' 2'' 5''".Split(' ').Take(bells)) + " . .", 0.3, 0, 1));

    private static float[] Bell(double hertz, double seconds, int seed) => Struck(hertz, 0.5, (1, 1, 0.06), (2.7, 0.2, 0.02));
}
