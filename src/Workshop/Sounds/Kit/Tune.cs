namespace Workshop.Sounds.Kit;

/// <summary>
/// One instrument's part in numbered notation. 1 to 7 are the degrees of the major scale; pentatonic tunes leave out 4 and 7. # raises a note by a semitone, '
/// raises it by an octave and , lowers it by an octave. + joins notes into a chord, - holds the previous note, . is a rest, x is an unpitched hit, other letters
/// are drums (see <see cref="Drummer"/>), and | ends a bar. Pan is from -1 (left) to 1 (right). Octave shifts the whole part.
/// </summary>
public sealed record Line(Instrument Play, string Notes, double Gain = 1, double Pan = 0, int Octave = 0);

/// <summary>Instrument parts that play together for some bars. Key is the number of semitones by which they are transposed up from the tune's tonic.</summary>
public sealed record Section(int Key, params Line[] Lines)
{
    public int Bars => Lines.Max(l => Tune.Bars(l).Length);
}

/// <summary>
/// A piece of music. Tempo is in beats per minute, Beats is their number per bar, Tonic is in Hz, and Wet is the reverb level. A step is one note, hold or rest in
/// a Line. Swing delays every second step by that fraction of a step, so all lines of a tune with swing need the same number of steps per bar.
/// </summary>
public sealed record Tune(double Tempo, int Beats, double Tonic, double Swing, double Wet, params Section[] Sections)
{
    private const double LongestNote = 2.5;

    /// <summary>Reverb time in seconds.</summary>
    public double ReverbSeconds { get; init; } = 2.4;

    private double BarSeconds => Beats * 60 / Tempo;

    public double Seconds => Sections.Sum(s => s.Bars) * BarSeconds;

    /// <summary>
    /// Renders a short mono phrase with little reverb, for a sound effect. "step" is the seconds per note, hold or rest; all lines need the same number of steps.
    /// </summary>
    public static float[] Once(double step, params Line[] lines)
    {
        var steps = lines[0].Notes.Split(' ').Length;
        var sound = new Tune(60 / step, steps, Tonics.G, 0, 0.05, new Section(0, lines)) { ReverbSeconds = 0.7 }.Render()[0];
        // cut the tail short, so that it doesn't overlap the next effect
        return sound.AsSpan(0, Math.Min(sound.Length, Signal.Samples(steps * step + 0.8))).ToArray().Fade(0.0001, 0.6);
    }

    /// <summary>Renders the tune in stereo, including the tail after its last bar.</summary>
    public float[][] Render()
    {
        var (left, right) = (Signal.Silence(Seconds + LongestNote), Signal.Silence(Seconds + LongestNote));
        var random = new Random((int)Tempo);
        var start = 0.0;
        foreach (var section in Sections)
        {
            foreach (var line in section.Lines)
                foreach (var note in Notes(line, section.Key))
                {
                    var touch = line.Gain * note.Accent * (0.9 + 0.2 * random.NextDouble());
                    var sound = note.Play(note.Hertz, note.Seconds, random.Next(1000));
                    var late = Signal.Samples(start + note.Start + random.NextDouble() * 0.008);
                    Add(left, sound, late, touch * Math.Sqrt(0.5 - line.Pan / 2));
                    Add(right, sound, late, touch * Math.Sqrt(0.5 + line.Pan / 2));
                }

            start += section.Bars * BarSeconds;
        }

        return Reverb.Stereo(left, right, Wet, ReverbSeconds);
    }

    internal static string[] Bars(Line line) => line.Notes.Split('|', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    private IEnumerable<(Instrument Play, double Start, double Seconds, double Hertz, double Accent)> Notes(Line line, int key)
    {
        var bars = Bars(line);
        for (var bar = 0; bar < bars.Length; bar++)
        {
            var steps = bars[bar].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (steps.Length % Beats != 0) throw new FormatException($"Bar {bar + 1} has {steps.Length} steps for {Beats} beats: {bars[bar]}");
            var step = BarSeconds / steps.Length;
            for (var i = 0; i < steps.Length; i++)
            {
                if (steps[i] is "-" or ".") continue;
                var held = 1 + steps.Skip(i + 1).TakeWhile(s => s == "-").Count();
                var offBeat = i * Beats % steps.Length != 0;
                var start = bar * BarSeconds + (i + (i % 2 == 1 ? Swing : 0)) * step;
                foreach (var note in steps[i].Split('+'))
                    yield return (Drummer.Find(note) ?? line.Play, start, held * step, Hertz(note, key + 12 * line.Octave), i == 0 ? 1.1 : offBeat ? 0.82 : 1);
            }
        }
    }

    private double Hertz(string note, int key)
    {
        var semitones = note[0] switch
        {
            '1' or 'x' => 0,
            '2' => 2,
            '3' => 4,
            '4' => 5,
            '5' => 7,
            '6' => 9,
            '7' => 11,
            _ when Drummer.Find(note) != null => 0,
            _ => throw new FormatException($"'{note}' is not a valid note."),
        };
        return Tonic * Math.Pow(2, (semitones + key + note.Count(c => c == '#') + 12 * (note.Count(c => c == '\'') - note.Count(c => c == ','))) / 12.0);
    }

    private static void Add(float[] channel, float[] sound, int at, double gain)
    {
        var length = Math.Min(sound.Length, channel.Length - at);
        for (var i = 0; i < length; i++) channel[at + i] += (float)(sound[i] * gain);
    }
}
