namespace Nubbix.Game.Speech;

/// <summary>
/// Tells human voices from other loud sounds by their pitch. Keys, claps and fans have none. Speech glides continuously, while music holds its notes and jumps between
/// them; a shouted or sung word may hold its pitch, too, but unlike music it is short and ends in silence.
/// </summary>
public static class HumanVoice
{
    private const int Decimation = 8, Rate = AudioClip.Rate / Decimation;
    private const int MinHz = 55, MaxHz = 500;
    private const int Hop = Rate / 100, Window = Rate / 75;

    /// <summary>The range of pitch change that counts as a glide, in semitones per 40 ms.</summary>
    private const double SmallestGlide = 0.2, LargestGlide = 3;

    /// <summary>
    /// Minimum fraction of the loud frames whose pitch must glide for a sound to be speech. Over a long sound, here more than 4 s, speech glides more than most melodies.
    /// </summary>
    private const float MinGlideFraction = 0.1f, MinGlideFractionOfLongSound = 0.15f;

    private const int LongSound = 400;

    /// <summary>A word that holds its pitch, in frames of 10 ms: the longest loud part, the shortest pitched part, and the end that must be silent.</summary>
    private const int LongestWord = 100, ShortestPitch = 6, End = 30;

    /// <summary>The end is silent if its energy is below this fraction (-7 dB) of the loud frames' energy.</summary>
    private const float SilentFraction = 0.2f;

    /// <summary>Minimum normalized autocorrelation for a frame to have a pitch.</summary>
    private const float MinCorrelation = 0.7f;

    public static bool IsIn(ReadOnlySpan<float> sound)
    {
        var samples = Downsample(sound);
        var frames = (samples.Length - 3 * Rate / MinHz) / Hop;
        if (frames <= 0)
            return false;
        var energies = new float[frames];
        for (var i = 0; i < frames; i++)
            energies[i] = Correlate(samples.AsSpan(i * Hop), 4 * Hop, 0);

        var loudThreshold = energies.Average() / 4;
        var loudEnergy = energies.Where(energy => energy > loudThreshold).DefaultIfEmpty().Average();
        var (loud, glides) = (0, 0);
        var (pitched, longestPitched) = (0, 0);
        var pitches = new double[frames];
        for (var i = 0; i < frames; i++)
        {
            if (energies[i] > loudThreshold)
            {
                loud++;
                pitches[i] = Pitch(samples.AsSpan(i * Hop));
            }
            pitched = pitches[i] > 0 ? pitched + 1 : 0;
            longestPitched = Math.Max(longestPitched, pitched);
            if (i >= 4 && IsGlide(pitches[i - 4], pitches[i - 2], pitches[i]))
                glides++;
        }
        var isWord = longestPitched >= ShortestPitch && loud <= LongestWord && energies.TakeLast(End).Average() < SilentFraction * loudEnergy;
        return isWord || glides > loud * (loud > LongSound ? MinGlideFractionOfLongSound : MinGlideFraction);
    }

    /// <summary>The estimated pitch of a held note wavers, while a glide keeps its direction.</summary>
    private static bool IsGlide(double start, double middle, double end) =>
        start > 0 && middle > 0 && end > 0 && (middle - start) * (end - middle) > 0 && Math.Abs(12 * Math.Log2(end / start)) is > SmallestGlide and < LargestGlide;

    private static float[] Downsample(ReadOnlySpan<float> sound)
    {
        var samples = new float[sound.Length / Decimation];
        for (var i = 0; i < samples.Length; i++)
        {
            foreach (var sample in sound.Slice(i * Decimation, Decimation))
                samples[i] += sample / Decimation;
        }
        return samples;
    }

    /// <summary>Estimates the pitch in Hz by autocorrelation; 0 if there is none.</summary>
    private static double Pitch(ReadOnlySpan<float> sound)
    {
        var (best, period) = (MinCorrelation, 0);
        for (var lag = Rate / MaxHz; lag <= Rate / MinHz; lag++)
        {
            // a lag of twice the true period correlates equally well, so accept another peak only if it is clearly better
            if (Autocorrelation(sound, lag) is var correlation && correlation > best + (period > 0 && lag > period + 1 ? 0.1f : 0))
                (best, period) = (correlation, lag);
        }
        if (period == 0)
            return 0;
        // parabolic interpolation refines the period to a fraction of a sample
        var (before, after) = (Autocorrelation(sound, period - 1), Autocorrelation(sound, period + 1));
        return Rate / (period + Math.Clamp((before - after) / 2 / (before - 2 * best + after - 1e-9), -0.5, 0.5));
    }

    /// <summary>Normalized autocorrelation at this lag; 1 for a perfectly periodic signal.</summary>
    private static float Autocorrelation(ReadOnlySpan<float> sound, int lag)
    {
        var length = Math.Max(lag, Window);
        return Correlate(sound, length, lag) / MathF.Sqrt(Correlate(sound, length, 0) * Correlate(sound[lag..], length, 0) + 1e-18f);
    }

    private static float Correlate(ReadOnlySpan<float> sound, int length, int lag)
    {
        var sum = 0f;
        for (var i = 0; i < length; i++)
            sum += sound[i] * sound[i + lag];
        return sum;
    }
}
