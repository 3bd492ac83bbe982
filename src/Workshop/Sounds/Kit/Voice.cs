namespace Workshop.Sounds.Kit;

/// <summary>A nonsense syllable: letters known to <see cref="Phoneme"/>, gliding between two pitches given in semitones above the voice's base pitch.</summary>
public readonly record struct Syllable(string Letters, double From, double To, double Seconds, double Loud = 1);

/// <summary>A formant synthesizer for the pet's voice. Harmonics and breath noise are shaped by formants that move from letter to letter.</summary>
public sealed record Voice(int Seed, double Hertz = 294, double Breath = 0.16, double Rough = 0.08)
{
    private const int Frame = 110;
    private const double FrameSeconds = (double)Frame / Signal.Rate;
    private const int Harmonics = 40;
    private const double Dullness = 0.75;

    /// <summary>The rates in Hz of a trill and of the vibrato on a held note, which is fast like a lamb's bleat.</summary>
    private const double Trill = 25, Vibrato = 9.5;

    public float[] Say(params Syllable[] syllables)
    {
        var frames = Articulate(syllables);
        return Sing(frames).With(Breathe(frames)).Fade(0.004, 0.01);
    }

    /// <summary>Converts syllables to frames of 2.5 ms: each letter sets target values, and smoothing blends between them.</summary>
    private List<Phoneme> Articulate(Syllable[] syllables)
    {
        var frames = new List<Phoneme>();
        var pitch = new List<double>();
        foreach (var syllable in syllables)
        {
            var spelt = Spell(syllable);
            for (var i = 0; i < spelt.Count; i++)
            {
                var part = (double)i / spelt.Count;
                pitch.Add(PitchAt(syllable, part, i * FrameSeconds));
                frames.Add(spelt[i] with { Voiced = spelt[i].Voiced * Envelope(part, i * FrameSeconds) });
            }
        }

        var silent = frames[^1] with { Voiced = 0, Air = 0 };
        frames.AddRange(Enumerable.Repeat(silent, 24));
        pitch.AddRange(Enumerable.Repeat(pitch[^1] - 1, 24));
        return Smoothed(frames, Smooth(pitch, 3));
    }

    /// <summary>Expands a syllable's letters to frames. Consonants have fixed durations, and vowels share the remaining time.</summary>
    private static List<Phoneme> Spell(Syllable syllable)
    {
        var phonemes = syllable.Letters.Select(Phoneme.Of).ToArray();
        var vowels = phonemes.Count(p => p.Seconds == 0);
        var consonants = phonemes.Sum(p => p.Seconds);
        var vowelSeconds = Math.Max(0.04, (syllable.Seconds - consonants) / vowels);
        var stretch = vowels == 0 ? syllable.Seconds / consonants : 1;
        return [.. phonemes.SelectMany(phoneme => Enumerable.Repeat(
            phoneme with { Voiced = phoneme.Voiced * syllable.Loud, Air = phoneme.Air * syllable.Loud },
            (int)Math.Round((phoneme.Seconds == 0 ? vowelSeconds : phoneme.Seconds * stretch) / FrameSeconds)))];
    }

    /// <summary>A syllable's volume envelope: it rises and falls, with tremolo on long notes.</summary>
    private static double Envelope(double part, double seconds) =>
        (0.4 + 0.6 * Math.Sin(Math.PI * Math.Pow(part, 0.65))) * (1 - 0.4 * Held(seconds) * (0.5 + 0.5 * Math.Sin(Math.Tau * Vibrato * seconds)));

    private static double Flap(Phoneme phoneme, double seconds) => phoneme.IsTrill ? 0.52 + 0.48 * Math.Cos(Math.Tau * Trill * seconds) : 1;

    private static double Held(double seconds) => Math.Clamp(seconds / 0.2 - 0.5, 0, 1);

    /// <summary>A syllable's pitch in semitones. Like a small animal's call, it scoops up from below, arches, and drops at the end.</summary>
    private static double PitchAt(Syllable syllable, double part, double seconds)
    {
        var glide = syllable.From + (syllable.To - syllable.From) * part * part * (3 - 2 * part);
        var jump = -4 * Math.Exp(-seconds / 0.03);
        var bend = 1.5 * Math.Sin(Math.PI * part) - 2.5 * Math.Pow(part, 6);
        return glide + jump + bend + Held(seconds) * 0.3 * Math.Sin(Math.Tau * Vibrato * seconds);
    }

    private List<Phoneme> Smoothed(List<Phoneme> frames, double[] pitch)
    {
        var first = Smooth(frames.Select(f => f.First), 5);
        var second = Smooth(frames.Select(f => f.Second), 6);
        var third = Smooth(frames.Select(f => f.Third), 6);
        var voiced = Smooth(frames.Select(f => f.Voiced), 3);
        var air = Smooth(frames.Select(f => f.Air), 2);
        var random = new Random(Seed);
        double waver = 0, drift = 0;
        return [.. frames.Select((f, i) => f with
        {
            First = first[i], Second = second[i], Third = third[i], Voiced = voiced[i] * Flap(f, i * FrameSeconds), Air = air[i],
            Hertz = Hertz * Math.Pow(2, pitch[i] / 12) * (1 + (waver = waver * 0.9 + (random.NextDouble() - 0.5) * 0.009) + (drift = drift * 0.99 + (random.NextDouble() - 0.5) * 0.006)),
        })];
    }

    private float[] Sing(List<Phoneme> frames)
    {
        var random = new Random(Seed);
        var sound = new float[frames.Count * Frame];
        var now = new double[Harmonics + 1];
        var next = new double[Harmonics + 1];
        double cycles = 0;
        for (var f = 0; f < frames.Count; f++)
        {
            var frame = frames[f];
            var hertz = frame.Hertz;
            var shimmer = 1 + (random.NextDouble() - 0.5) * 0.08;
            for (var k = 1; k <= Harmonics; k++)
                next[k] = hertz * k > 12_000 ? 0 : frame.FormantGain(hertz * k) / Math.Pow(k, Dullness);
            // Normalize, so that the volume doesn't depend on which harmonics hit the formants. An open mouth (high first formant) is louder.
            var level = frame.Voiced * shimmer * Math.Pow(frame.First / 700, 0.4) / Math.Sqrt(next.Sum(a => a * a));
            for (var k = 1; k <= Harmonics; k++) next[k] *= level;
            for (var i = 0; i < Frame; i++)
            {
                var x = (double)i / Frame;
                var growl = 1 - Rough * (0.5 + 0.5 * Math.Cos(Math.PI * cycles));
                sound[f * Frame + i] = (float)(growl * Pulse(Math.Tau * cycles, now, next, x));
                cycles = (cycles + hertz / Signal.Rate) % 2;
            }

            (now, next) = (next, now);
        }

        return sound;
    }

    /// <summary>Sums all harmonics at one phase. Each sine is computed from the previous two by recurrence.</summary>
    private static double Pulse(double phase, double[] now, double[] next, double x)
    {
        var turn = 2 * Math.Cos(phase);
        double sum = 0, below = 0, sine = Math.Sin(phase);
        for (var k = 1; k <= Harmonics; k++)
        {
            sum += sine * (now[k] + (next[k] - now[k]) * x);
            (below, sine) = (sine, turn * sine - below);
        }

        return sum;
    }

    private float[] Breathe(List<Phoneme> frames)
    {
        var noise = Signal.Noise(frames.Count * FrameSeconds + 0.001, Seed + 1);
        var sound = new float[frames.Count * Frame];
        var (low, high) = (new Filter(), new Filter());
        var cycles = 0.0;
        for (var i = 0; i < sound.Length; i++)
        {
            var frame = frames[i / Frame];
            if (i % Frame == 0)
            {
                low.Tune(frame.Second, 4);
                high.Tune(frame.Third * 1.25, 3);
            }

            // modulating the breath noise at the voice's pitch makes the two blend into one sound
            var puff = 0.3 + 1.4 * Math.Pow(0.5 + 0.5 * Math.Cos(Math.Tau * cycles), 2);
            cycles = (cycles + frame.Hertz / Signal.Rate) % 2;
            var air = frame.Air * 0.7 + frame.Voiced * Breath * puff;
            sound[i] = (float)(air * (0.45 * low.Run(noise[i]).Band + 0.45 * high.Run(noise[i]).Band));
        }

        return sound;
    }

    /// <summary>Applies a centred moving average twice. It doesn't overshoot, and it starts each transition early, as real speech does.</summary>
    private static double[] Smooth(IEnumerable<double> track, int reach)
    {
        var values = track.ToArray();
        for (var pass = 0; pass < 2; pass++)
        {
            var source = values;
            values = [.. source.Select((_, i) =>
            {
                double sum = 0;
                for (var j = i - reach; j <= i + reach; j++) sum += source[Math.Clamp(j, 0, source.Length - 1)];
                return sum / (2 * reach + 1);
            })];
        }

        return values;
    }
}
