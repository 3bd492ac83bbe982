namespace Nubbix.Game.Speech;

/// <summary>
/// Tells a voice from whatever else is loud. Who speaks glides from pitch to pitch all the time; music stands on a note and leaps
/// to the next, and keys, claps and engines have none.
/// </summary>
public static class HumanVoice
{
    private const int Thinning = 8, Rate = AudioClip.Rate / Thinning;
    private const int Lowest = 55, Highest = 500;
    private const int Hop = Rate / 100, Window = Rate / 75;

    /// <summary>Half tones within four hundredths of a second.</summary>
    private const double SmallestGlide = 0.2, LargestGlide = 3;

    /// <summary>Of what is loud. A shout of one word has the fewest, and some melodies come near.</summary>
    private const float EnoughGlides = 0.15f;

    /// <summary>How alike a tone's waves are.</summary>
    private const float Likeness = 0.7f;

    public static bool IsIn(ReadOnlySpan<float> sound)
    {
        var thin = Thin(sound);
        var frames = (thin.Length - 3 * Rate / Lowest) / Hop;
        if (frames <= 0)
            return false;
        var energies = new float[frames];
        for (var i = 0; i < frames; i++)
            energies[i] = Correlate(thin.AsSpan(i * Hop), 4 * Hop, 0);

        var (isLoud, loud, glides) = (energies.Average() / 4, 0, 0);
        var pitches = new double[frames];
        for (var i = 0; i < frames; i++)
        {
            if (energies[i] <= isLoud)
                continue;
            loud++;
            pitches[i] = Pitch(thin.AsSpan(i * Hop));
            if (i >= 4 && pitches[i] > 0 && pitches[i - 4] > 0 && Math.Abs(12 * Math.Log2(pitches[i] / pitches[i - 4])) is > SmallestGlide and < LargestGlide)
                glides++;
        }
        return glides > loud * EnoughGlides;
    }

    private static float[] Thin(ReadOnlySpan<float> sound)
    {
        var thin = new float[sound.Length / Thinning];
        for (var i = 0; i < thin.Length; i++)
        {
            foreach (var sample in sound.Slice(i * Thinning, Thinning))
                thin[i] += sample / Thinning;
        }
        return thin;
    }

    /// <summary>In Hz; 0 if it has none.</summary>
    private static double Pitch(ReadOnlySpan<float> sound)
    {
        var (best, wave) = (Likeness, 0);
        for (var lag = Rate / Highest; lag <= Rate / Lowest; lag++)
        {
            // twice the wave is as alike: only a clearly better one counts
            if (Alike(sound, lag) is var alike && alike > best + (wave > 0 ? 0.02f : 0))
                (best, wave) = (alike, lag);
        }
        if (wave == 0)
            return 0;
        // the true length lies between the samples
        var (before, after) = (Alike(sound, wave - 1), Alike(sound, wave + 1));
        return Rate / (wave + Math.Clamp((before - after) / 2 / (before - 2 * best + after - 1e-9), -0.5, 0.5));
    }

    /// <summary>From one wave to the next, 1 if they are the same.</summary>
    private static float Alike(ReadOnlySpan<float> sound, int lag)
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
