using Workshop.Sounds.Kit;
using static Workshop.Sounds.Kit.Chords;
using static Workshop.Sounds.Kit.Instruments;

namespace Workshop.Sounds;

/// <summary>The music of the pet's room: three tunes for the day and one for the night. Each has a section in another key.</summary>
public static class Tunes
{
    public static IEnumerable<SoundRecipe> All =>
    [
        SoundRecipe.Medley("music/day-1", SoundKind.Music, Puddle, Swing, Whistler),
        SoundRecipe.Music("music/day-2", SoundKind.Music, Swing),
        SoundRecipe.Music("music/day-3", SoundKind.Music, Whistler),
        SoundRecipe.Music("music/sleep", SoundKind.Lullaby, Lullaby),
    ];

    /// <summary>A relaxed tune for plucked strings. The marimba leads the middle section.</summary>
    private static Tune Puddle
    {
        get
        {
            const string song = """
                5 . 5 6 . 1' . 6 | 5 . 3 . 5 - - . | 3 . 3 5 . 6 . 5 | 3 . 2 . 2 - - . |
                5 . 5 6 . 1' . 2' | 3' . 2' . 1' - - 6 | 5 . 6 5 . 3 . 2 | 1 - - - . . . .
                """;
            const string again = """
                5 . 5 6 5 1' . 6 | 5 . 3 2 3+5 - - . | 3 . 3 5 3 6 . 5 | 3 . 2 1 2+5 - - . |
                5 . 5 6 5 1' . 2' | 3' . 5' 3' 2' 1' . 6 | 5 . 6 5 . 3 2 . | 1+3 - - - . . 5 6
                """;
            const string answer = """
                3 - - 2 3 - 5 - | 6 - 5 - 3 - - . | 2 - - 1 2 - 3 - | 5 - - - . 5 6 . |
                3 - - 2 3 - 5 - | 6 - 1' - 6 - - . | 5 - 3 - 2 - 3 - | 2 - - - . . . .
                """;
            const string home = "1 1 6 2 1 6 5 1";
            const string away = "1 6 2 5 1 6 3 2";
            return new Tune(92, 4, Tonics.C, 0.14, 0.035,
                new Section(0,
                    new Line(Pluck, song, 0.95, 0.15),
                    new Line(Marimba, Spread(home, ". . b+c . . . b+c ."), 0.2, -0.4),
                    new Line(Bass, Spread(home, "a - . a c - . ."), 0.38, 0, -1),
                    new Line(Shaker, Bars(8, ". x . x . x . x"), 0.4, 0.5)),
                new Section(5,
                    new Line(Marimba, answer, 0.62, -0.2),
                    new Line(Pluck, Spread(away, "a c b d c b a b"), 0.4, 0.35, -1),
                    new Line(Bass, Spread(away, "a - - - c - - -"), 0.34, 0, -1),
                    new Line(Shaker, Bars(8, "x . x x x . x x"), 0.28, 0.5),
                    new Line(Drum, Bars(8, "x . . . x . . ."), 0.45)),
                new Section(0,
                    new Line(Pluck, again, 0.95, 0.15),
                    new Line(MusicBox, song, 0.14, -0.3, 1),
                    new Line(Marimba, Spread(home, ". b . c . b . c"), 0.24, -0.4),
                    new Line(Bass, Spread(home, "a - . a c - d ."), 0.38, 0, -1),
                    new Line(Shaker, Bars(8, ". x . x . x x x"), 0.4, 0.5),
                    new Line(Drum, Bars(8, "x . . x . . . ."), 0.52),
                    new Line(Block, Bars(4, ". . . . . . . . | . . . . x . x ."), 0.35, -0.6)));
        }
    }

    /// <summary>A slow waltz led by the marimba.</summary>
    private static Tune Swing
    {
        get
        {
            const string song = """
                5 - - - 3 5 | 6 - - - 5 3 | 2 - 3 - 5 - | 3 - - - - . |
                5 - - - 3 5 | 1' - - - 6 5 | 3 - 2 - 3 - | 1 - - - - .
                """;
            const string again = """
                5 - 3 5 6 5 | 6 - 5 6 5 3 | 2 - 3 - 5 6 | 3 - - - 2 3 |
                5 - 3 5 6 5 | 1' - 6 1' 2' 3' | 2' - 1' - 6 - | 1' - - - - .
                """;
            const string away = """
                1' - 6 - 5 - | 6 - - - - . | 5 - 3 - 2 - | 3 - - - - . |
                1' - 6 - 5 - | 6 - 1' - 2' - | 1' - 6 - 3 - | 5 - - - - .
                """;
            const string home = "1 6 2 3 1 6 5 1";
            const string far = "1 6 2 1 1 6 2 5";
            Line BassLine(string chords) => new(Bass, Spread(chords, "a - - . . ."), 0.38, 0, -1);
            Line Steps(string chords) => new(Pluck, Spread(chords, ". . b+c . b+c ."), 0.32, 0.4);
            return new Tune(96, 3, Tonics.G / 2, 0, 0.045,
                new Section(0,
                    new Line(Marimba, song, 0.7, -0.15, 1),
                    BassLine(home),
                    Steps(home)),
                new Section(0,
                    new Line(Marimba, again, 0.66, -0.15, 1),
                    new Line(Pluck, song, 0.4, 0.2),
                    BassLine(home),
                    Steps(home),
                    new Line(Shaker, Bars(8, ". . x . x ."), 0.4, 0.5)),
                new Section(5,
                    new Line(Pluck, away, 1.1, 0.1, 1),
                    new Line(MusicBox, Spread(far, ". . . b c d"), 0.16, -0.5, 2),
                    BassLine(far),
                    new Line(Marimba, Spread(far, ". . b . c ."), 0.28, -0.35, 1),
                    new Line(Shaker, Bars(8, "x . x . x x"), 0.32, 0.5)),
                new Section(0,
                    new Line(Marimba, again, 0.6, -0.15, 1),
                    new Line(Whistle, song, 0.19, 0.25, 2),
                    BassLine(home),
                    Steps(home),
                    new Line(Shaker, Bars(8, ". . x . x ."), 0.4, 0.5),
                    new Line(Drum, Bars(8, "x . . . . ."), 0.52)));
        }
    }

    /// <summary>Call and response between a whistle and the marimba.</summary>
    private static Tune Whistler
    {
        get
        {
            const string call = """
                5 5 . 3 5 - 6 - | . . . . . . . . | 3 3 . 2 3 - 5 - | . . . . . . . . |
                5 5 . 3 5 - 6 - | . . . . . . . . | 3' - 2' - 1' - 6 5 | 1' - - - . . . .
                """;
            const string reply = """
                . . . . . . . . | . . 6 5 3 . 5 . | . . . . . . . . | . . 5 3 2 . 3 . |
                . . . . . . . . | . . 6 1' 2' . 1' . | 1' . 6 . 5 . 3 2 | 1 . 5, . 1 . . .
                """;
            const string middle = """
                1' . 6 1' . 6 5 . | 3 . 5 . 6 - - . | 1' . 6 1' . 2' 3' . | 2' - - - . . . . |
                3' . 2' 3' . 2' 1' . | 6 . 1' . 5 - - . | 6 . 5 3 . 5 2 . | 1 - - - 1 . 1 .
                """;
            const string home = "1 1 6 2 1 1 5 1";
            const string away = "1 6 1 5 3 6 2 1";
            Line Walk(string chords) => new(Bass, Spread(chords, "a - c - d - c -"), 0.34, 0, -1);
            Line Strum(string chords) => new(Pluck, Spread(chords, ". a+b+c . . . a+b+c . c"), 0.28, 0.4);
            return new Tune(100, 4, Tonics.F / 2, 0.1, 0.035,
                new Section(0,
                    new Line(Whistle, call, 0.38, 0.1, 2),
                    new Line(Marimba, reply, 0.6, -0.35, 1),
                    Walk(home),
                    Strum(home),
                    new Line(Shaker, Bars(8, ". x . x . x . x"), 0.36, 0.5)),
                new Section(7,
                    new Line(Pluck, middle, 1.0, 0.1),
                    new Line(Marimba, Spread(away, "b . c . b . c ."), 0.26, -0.35),
                    new Line(Bass, Spread(away, "a - - a . . c -"), 0.35, 0, -1),
                    new Line(Shaker, Bars(8, "x . x x x . x x"), 0.28, 0.5),
                    new Line(Drum, Bars(8, "x . . . x . . ."), 0.48)),
                new Section(0,
                    new Line(Whistle, call, 0.38, 0.1, 2),
                    new Line(MusicBox, call, 0.12, -0.1, 2),
                    new Line(Marimba, reply, 0.6, -0.35, 1),
                    Walk(home),
                    Strum(home),
                    new Line(Shaker, Bars(8, ". x . x . x x x"), 0.36, 0.5),
                    new Line(Drum, Bars(8, "x . . . x . x ."), 0.52),
                    new Line(Block, Bars(4, ". . . . . . . . | x . . x . . . ."), 0.35, -0.6)));
        }
    }

    /// <summary>A music box over a soft pad.</summary>
    private static Tune Lullaby
    {
        get
        {
            const string song = """
                5 - - - 3 - - - | 5 - 6 - 3 - - - | 2 - - - 3 - 5 - | 2 - - - - - . . |
                5 - - - 3 - - - | 5 - 6 - 1' - - - | 6 - 5 - 3 - 2 - | 1 - - - - - . .
                """;
            const string away = """
                3 - - - 2 - 1 - | 6, - - - - - . . | 3 - - - 5 - 3 - | 2 - - - - - . . |
                3 - - - 2 - 1 - | 5 - - - 3 - - - | 2 - 3 - 2 - 1 - | 5, - - - - - . .
                """;
            const string home = "1 6 2 5 1 6 2 1";
            const string far = "1 6 1 2 1 3 2 5";
            Line Air(string chords) => new(Pad, Spread(chords, "a+b+c - - - - - - -"), 0.07);
            Line BassLine(string chords) => new(Bass, Spread(chords, "a - - - - - - -"), 0.3, 0, -1);
            return new Tune(80, 4, Tonics.C, 0, 0.07,
                new Section(0,
                    new Line(MusicBox, song, 0.5, 0.1, 1),
                    Air(home),
                    BassLine(home),
                    new Line(Pluck, Spread(home, ". . a . b . c ."), 0.3, -0.35)),
                new Section(5,
                    new Line(MusicBox, away, 0.5, 0.1, 1),
                    Air(far),
                    BassLine(far),
                    new Line(Pluck, Spread(far, ". . c . b . a ."), 0.3, -0.35, -1)));
        }
    }
}
