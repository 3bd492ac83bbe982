namespace Workshop.Sounds.Kit;

/// <summary>Normalizes a sound to a target loudness, limits its peaks, and removes clicks and DC offset.</summary>
public static class Mastering
{
    private const double Knee = 0.55;
    private const double Ceiling = 0.84;
    private const double Window = 0.2;

    /// <summary>Masters a sound. If the loop length (in seconds) is above 0, whatever sounds after the loop's end is mixed into its start.</summary>
    public static float[][] Finish(float[][] channels, double decibels, double loop)
    {
        var finished = Array.ConvertAll(channels, c => c.HighPass(30));
        finished = loop > 0 ? Array.ConvertAll(finished, c => Fold(c, Signal.Samples(loop))) : Trimmed(finished);
        for (var pass = 0; pass < 3; pass++)
        {
            var gain = Math.Pow(10, (decibels - Loudness(finished)) / 20);
            finished = Array.ConvertAll(finished, c => Array.ConvertAll(c, s => (float)Limit(s * gain)));
        }

        return finished;
    }

    /// <summary>
    /// Perceived loudness in dB, measured in windows of 0.2 s: treble counts more, deep bass less, and quiet passages are ignored. A sound shorter than one window
    /// is measured as if padded with silence.
    /// </summary>
    public static double Loudness(float[][] channels)
    {
        var window = Signal.Samples(Window);
        var powers = new double[channels.Max(c => c.Length) * 4 / window + 1];
        foreach (var channel in channels)
        {
            var (treble, bass) = (new Filter(1700, 0.7), new Filter(60, 0.6));
            for (var i = 0; i < channel.Length; i++)
            {
                var sample = bass.Run(channel[i] + 0.58 * treble.Run(channel[i]).High).High;
                var power = sample * sample / window / channels.Length;
                for (var (slot, n) = (i * 4 / window, 0); n < 4 && slot >= 0; slot--, n++) powers[slot] += power;
            }
        }

        var loud = powers.Where(p => p > powers.Max() / 10);
        return 10 * Math.Log10(loud.Average() + 1e-12);
    }

    /// <summary>Halves the sample rate. The anti-aliasing filter wraps around the ends, so that loops stay seamless.</summary>
    public static float[] Halve(float[] sound)
    {
        const int reach = 24;
        var weights = Enumerable.Range(-reach, 2 * reach + 1).Select(n => n == 0 ? 0.47 : Math.Sin(0.47 * Math.PI * n) / (Math.PI * n) * Math.Pow(Math.Cos(Math.PI * n / 2 / (reach + 1)), 2)).ToArray();
        var half = new float[sound.Length / 2];
        for (var i = 0; i < half.Length; i++)
        {
            var sum = 0.0;
            for (var n = -reach; n <= reach; n++)
                sum += weights[n + reach] * sound[(2 * i + n + sound.Length) % sound.Length];
            half[i] = (float)sum;
        }

        return half;
    }

    private static double Limit(double sample)
    {
        var over = Math.Abs(sample) - Knee;
        return over <= 0 ? sample : Math.Sign(sample) * (Knee + (Ceiling - Knee) * Math.Tanh(over / (Ceiling - Knee)));
    }

    private static float[] Fold(float[] sound, int length)
    {
        var folded = new float[length];
        for (var i = 0; i < sound.Length; i++) folded[i % length] += sound[i];
        return folded;
    }

    /// <summary>Removes the inaudible end of the tail and fades both ends.</summary>
    private static float[][] Trimmed(float[][] channels)
    {
        var unheard = channels.Max(c => c.Max(Math.Abs)) * 0.003;
        var length = channels.Max(c => Array.FindLastIndex(c, s => Math.Abs(s) > unheard)) + 1;
        return Array.ConvertAll(channels, c => c.AsSpan(0, length).ToArray().Fade(0.001, 0.012));
    }
}
