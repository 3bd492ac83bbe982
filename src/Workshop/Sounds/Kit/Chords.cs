namespace Workshop.Sounds.Kit;

/// <summary>Writes out accompaniments in the notation of <see cref="Line"/>.</summary>
public static class Chords
{
    /// <summary>One bar of the pattern for each chord. In the pattern a, b and c stand for the chord's notes from below, d for a an octave higher.</summary>
    public static string Spread(string chords, string pattern) =>
        string.Join(" | ", chords.Split(' ').Select(chord =>
        {
            var notes = Notes(chord);
            return string.Concat(pattern.Select(c => c is >= 'a' and <= 'd' ? notes[c - 'a'] : c.ToString()));
        }));

    public static string Bars(int count, string bar) => string.Join(" | ", Enumerable.Repeat(bar, count));

    /// <summary>Open voicings that stay within the scale.</summary>
    private static string[] Notes(string chord) => chord switch
    {
        "1" => ["1", "3", "5", "1'"],
        "2" => ["2", "5", "6", "2'"],
        "3" => ["3", "5", "1'", "3'"],
        "5" => ["5,", "2", "6", "5"],
        "6" => ["6,", "1", "3", "6"],
        _ => throw new FormatException($"There is no chord '{chord}'."),
    };
}
