namespace Workshop.Sounds.Kit;

/// <summary>
/// One wordless syllable: letters of <see cref="Phone"/>, gliding between two pitches (semitones above the voice's own).
/// </summary>
public readonly record struct Syllable(string Letters, double From, double To, double Seconds, double Loud = 1);

/// <summary>
/// The pet's throat. Harmonics are weighed by the resonances of a small mouth, whose shape moves from letter to letter;
/// breath passes through the same mouth.
/// </summary>
public sealed record Voice(int Seed, double Hertz = 294, double Breath = 0.16, double Rough = 0.08)
{
    private const int Frame = 110;
    private const double FrameSeconds = (double)Frame / Signal.Rate;
    private const int Harmonics = 40;
    private const double Dullness = 0.75;

    /// <summary>Beats a second of a trill, and of the tremble in a held tone: a lamb's, not a singer's.</summary>
    private const double Trill = 25, Tremble = 9.5;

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
                frames.Add(spelt[i] with { Voiced = spelt[i].Voiced * Effort(part, i * FrameSeconds) });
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

    /// <summary>Every syllable swells and lets go, and a held one trembles.</summary>
    private static double Effort(double part, double seconds) =>
        (0.4 + 0.6 * Math.Sin(Math.PI * Math.Pow(part, 0.65))) * (1 - 0.4 * Held(seconds) * (0.5 + 0.5 * Math.Sin(Math.Tau * Tremble * seconds)));

    private static double Flap(Phone phone, double seconds) => phone.IsTrill ? 0.52 + 0.48 * Math.Cos(Math.Tau * Trill * seconds) : 1;

    private static double Held(double seconds) => Math.Clamp(seconds / 0.2 - 0.5, 0, 1);

    /// <summary>It jumps up to its tone from well below, bends, and drops when the breath ends, as a small animal's does.</summary>
    private static double PitchAt(Syllable syllable, double part, double seconds)
    {
        var glide = syllable.From + (syllable.To - syllable.From) * part * part * (3 - 2 * part);
        var jump = -4 * Math.Exp(-seconds / 0.03);
        var bend = 1.5 * Math.Sin(Math.PI * part) - 2.5 * Math.Pow(part, 6);
        return glide + jump + bend + Held(seconds) * 0.3 * Math.Sin(Math.Tau * Tremble * seconds);
    }

    private List<Phone> Smoothed(List<Phone> frames, double[] pitch)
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

    private float[] Sing(List<Phone> frames)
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
                next[k] = hertz * k > 12_000 ? 0 : frame.Mouth(hertz * k) / Math.Pow(k, Dullness);
            // Every letter as loud as it is voiced, whichever harmonics happen to meet its resonances; a wide mouth lets out more.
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
        var cycles = 0.0;
        for (var i = 0; i < sound.Length; i++)
        {
            var frame = frames[i / Frame];
            if (i % Frame == 0)
            {
                low.Tune(frame.Second, 4);
                high.Tune(frame.Third * 1.25, 3);
            }

            // the breath comes in puffs, one with each beat of the voice, and so belongs to it
            var puff = 0.3 + 1.4 * Math.Pow(0.5 + 0.5 * Math.Cos(Math.Tau * cycles), 2);
            cycles = (cycles + frame.Hertz / Signal.Rate) % 2;
            var air = frame.Air * 0.7 + frame.Voiced * Breath * puff;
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
