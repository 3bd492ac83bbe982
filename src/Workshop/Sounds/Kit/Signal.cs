namespace Workshop.Sounds.Kit;

/// <summary>A mono sound is an array of samples; these are the verbs that make and shape one. Times are in seconds.</summary>
public static class Signal
{
    public const int Rate = 44_100;

    public static int Samples(double seconds) => (int)Math.Round(seconds * Rate);

    public static double Seconds(this float[] sound) => (double)sound.Length / Rate;

    public static float[] Silence(double seconds) => new float[Samples(seconds)];

    /// <summary>A tone whose pitch may glide. The wave maps a phase in cycles to a sample; a sine by default.</summary>
    public static float[] Tone(double seconds, Func<double, double> hertz, Func<double, double>? wave = null)
    {
        wave ??= cycles => Math.Sin(Math.Tau * cycles);
        var sound = Silence(seconds);
        var phase = 0.0;
        for (var i = 0; i < sound.Length; i++)
        {
            sound[i] = (float)wave(phase);
            phase += hertz((double)i / Rate) / Rate;
            phase -= Math.Floor(phase);
        }

        return sound;
    }

    public static float[] Noise(double seconds, int seed)
    {
        var random = new Random(seed);
        var sound = Silence(seconds);
        for (var i = 0; i < sound.Length; i++) sound[i] = random.NextSingle() * 2 - 1;
        return sound;
    }

    public static float[] Gain(this float[] sound, double gain) => Array.ConvertAll(sound, s => (float)(s * gain));

    /// <summary>Multiplies by a curve over time: envelopes, tremolo, gates.</summary>
    public static float[] Shape(this float[] sound, Func<double, double> gain)
    {
        var shaped = new float[sound.Length];
        for (var i = 0; i < sound.Length; i++) shaped[i] = (float)(sound[i] * gain((double)i / Rate));
        return shaped;
    }

    /// <summary>Equal-power fades at both ends. A texture faded so and folded by the length of the fade loops without a seam.</summary>
    public static float[] Fade(this float[] sound, double attack, double release)
    {
        var length = sound.Seconds();
        return sound.Shape(t => Math.Sin(Math.PI / 2 * Math.Min(1, Math.Min(t / attack, (length - t) / release))));
    }

    /// <summary>Both sounds together, the second one from a given time on.</summary>
    public static float[] With(this float[] sound, float[] other, double at = 0, double gain = 1)
    {
        var start = Samples(at);
        var sum = new float[Math.Max(sound.Length, start + other.Length)];
        sound.CopyTo(sum, 0);
        for (var i = 0; i < other.Length; i++) sum[start + i] += (float)(other[i] * gain);
        return sum;
    }

    public static float[] LowPass(this float[] sound, double hertz, double q = 0.7) => sound.Filter(_ => hertz, q, (f, s) => f.Run(s).Low);

    public static float[] HighPass(this float[] sound, double hertz, double q = 0.7) => sound.Filter(_ => hertz, q, (f, s) => f.Run(s).High);

    public static float[] BandPass(this float[] sound, double hertz, double q) => sound.BandPass(_ => hertz, q);

    /// <summary>Keeps what lies around a frequency that may sweep; the centre passes at its own loudness.</summary>
    public static float[] BandPass(this float[] sound, Func<double, double> hertz, double q) => sound.Filter(hertz, q, (f, s) => f.Run(s).Band / q);

    private static float[] Filter(this float[] sound, Func<double, double> hertz, double q, Func<Filter, double, double> run)
    {
        const int retune = 32;
        var filter = new Filter();
        var filtered = new float[sound.Length];
        for (var i = 0; i < sound.Length; i++)
        {
            if (i % retune == 0) filter.Tune(hertz((double)i / Rate), q);
            filtered[i] = (float)run(filter, sound[i]);
        }

        return filtered;
    }
}
