namespace Workshop.Sounds.Kit;

/// <summary>
/// One wordless syllable: letters of <see cref="Phone"/>, gliding between two pitches (semitones above the voice's own).
/// </summary>
public readonly record struct Syllable(string Letters, double From, double To, double Seconds, double Loud = 1);

/// <summary>
/// The pet's throat. Harmonics are weighed by the resonances of a small mouth, whose shape moves from letter to letter;
/// breath passes through the same mouth.
/// </summary>
public sealed record Voice(int Seed, double Hertz = 294, double Breath = 0.1, double Rough = 0)
{
    private const int Frame = 110;
    private const double FrameSeconds = (double)Frame / Signal.Rate;
    private const int Harmonics = 40;
    private const double Dullness = 0.6;

    public float[] Say(params Syllable[] syllables)
    {
        var frames = Articulate(syllables);
        return Sing(frames).With(Breathe(frames)).Fade(0.004, 0.01);
    }

    /// <summary>The mouth over time: each letter sets a target, and smoothing makes the mouth travel between them.</summary>
    private List<Phone> Articulate(Syllable[] syllables)
    {
        var frames = new List<Phone>();
        var pitch = new List<double>();
        foreach (var syllable in syllables)
        {
            var spelt = Spell(syllable);
            for (var i = 0; i < spelt.Count; i++)
            {
                var part = (double)i / spelt.Count;
                pitch.Add(PitchAt(syllable, part, i * FrameSeconds));
                frames.Add(spelt[i] with { Voiced = spelt[i].Voiced * (1 - 0.75 * part * part) });
            }
        }

        var silent = frames[^1] with { Voiced = 0, Air = 0 };
        frames.AddRange(Enumerable.Repeat(silent, 24));
        pitch.AddRange(Enumerable.Repeat(pitch[^1] - 1, 24));
        return Smoothed(frames, Smooth(pitch, 3));
    }

    /// <summary>One letter after the other: consonants take the time that they need, and vowels share what is left.</summary>
    private static List<Phone> Spell(Syllable syllable)
    {
        var phones = syllable.Letters.Select(Phone.Of).ToArray();
        var vowels = phones.Count(p => p.Seconds == 0);
        var consonants = phones.Sum(p => p.Seconds);
        var vowelSeconds = Math.Max(0.04, (syllable.Seconds - consonants) / vowels);
        var stretch = vowels == 0 ? syllable.Seconds / consonants : 1;
        return [.. phones.SelectMany(phone => Enumerable.Repeat(
            phone with { Voiced = phone.Voiced * syllable.Loud, Air = phone.Air * syllable.Loud },
            (int)Math.Round((phone.Seconds == 0 ? vowelSeconds : phone.Seconds * stretch) / FrameSeconds)))];
    }

    /// <summary>It glides, comes to its tone from below, and trembles where it is held.</summary>
    private static double PitchAt(Syllable syllable, double part, double seconds)
    {
        var glide = syllable.From + (syllable.To - syllable.From) * part * part * (3 - 2 * part);
        var scoop = -1.6 * Math.Exp(-seconds / 0.035);
        var held = Math.Clamp(seconds / 0.3 - 0.5, 0, 1);
        return glide + scoop + held * 0.35 * Math.Sin(Math.Tau * 6.2 * seconds);
    }

    private List<Phone> Smoothed(List<Phone> frames, double[] pitch)
    {
        var first = Smooth(frames.Select(f => f.First), 5);
        var second = Smooth(frames.Select(f => f.Second), 6);
        var third = Smooth(frames.Select(f => f.Third), 6);
        var voiced = Smooth(frames.Select(f => f.Voiced), 3);
        var air = Smooth(frames.Select(f => f.Air), 2);
        return [.. frames.Select((f, i) => f with
        {
            First = first[i], Second = second[i], Third = third[i], Voiced = voiced[i], Air = air[i],
            Hertz = Hertz * Math.Pow(2, pitch[i] / 12),
        })];
    }

    private float[] Sing(List<Phone> frames)
    {
        var random = new Random(Seed);
        var sound = new float[frames.Count * Frame];
        var now = new double[Harmonics + 1];
        var next = new double[Harmonics + 1];
        double cycles = 0, waver = 0;
        for (var f = 0; f < frames.Count; f++)
        {
            var frame = frames[f];
            waver = waver * 0.9 + (random.NextDouble() - 0.5) * 0.006;
            var hertz = frame.Hertz * (1 + waver);
            var shimmer = 1 + (random.NextDouble() - 0.5) * 0.08;
            for (var k = 1; k <= Harmonics; k++)
                next[k] = hertz * k > 12_000 ? 0 : frame.Mouth(hertz * k) / Math.Pow(k, Dullness);
            // Every letter as loud as it is voiced, whichever harmonics happen to meet its resonances.
            var level = frame.Voiced * shimmer / Math.Sqrt(next.Sum(a => a * a));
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

    /// <summary>All harmonics of one phase; each sine follows from the two below it.</summary>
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

    private float[] Breathe(List<Phone> frames)
    {
        var noise = Signal.Noise(frames.Count * FrameSeconds + 0.001, Seed + 1);
        var sound = new float[frames.Count * Frame];
        var (low, high) = (new Filter(), new Filter());
        for (var i = 0; i < sound.Length; i++)
        {
            var frame = frames[i / Frame];
            if (i % Frame == 0)
            {
                low.Tune(frame.Second, 4);
                high.Tune(frame.Third * 1.25, 3);
            }

            var air = frame.Air * 0.7 + frame.Voiced * Breath;
            sound[i] = (float)(air * (0.45 * low.Run(noise[i]).Band + 0.45 * high.Run(noise[i]).Band));
        }

        return sound;
    }

    /// <summary>Twice a running mean: no overshoot, and the mouth starts to move before the letter does, as ours do.</summary>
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
