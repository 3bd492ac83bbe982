namespace Workshop.Sounds.Kit;

/// <summary>A soft reverb: a feedback delay network of eight delay lines.</summary>
public static class Reverb
{
    private static readonly int[] _lengths = [1123, 1291, 1499, 1693, 1901, 2129, 2357, 2621];

    /// <summary>Adds reverb to both channels. The result is longer by the reverb time, which is in seconds.</summary>
    public static float[][] Stereo(float[] left, float[] right, double wet, double seconds)
    {
        var length = left.Length + Signal.Samples(seconds);
        var result = new[] { new float[length], new float[length] };
        var lines = Array.ConvertAll(_lengths, l => new float[l]);
        var keep = Array.ConvertAll(_lengths, l => Math.Pow(10, -3.0 * l / Signal.Rate / seconds));
        var dull = new double[lines.Length];
        for (var i = 0; i < length; i++)
        {
            var (inLeft, inRight) = i < left.Length ? (left[i], right[i]) : (0, 0);
            var sum = 0.0;
            for (var n = 0; n < lines.Length; n++)
            {
                dull[n] += 0.55 * (lines[n][i % _lengths[n]] - dull[n]);
                sum += dull[n];
            }

            double outLeft = 0, outRight = 0;
            for (var n = 0; n < lines.Length; n++)
            {
                var (input, echo) = n % 2 == 0 ? (inLeft, dull[n]) : (inRight, dull[n]);
                if (n % 2 == 0) outLeft += echo;
                else outRight += echo;
                lines[n][i % _lengths[n]] = (float)(keep[n] * (echo - sum * 2 / lines.Length) + input);
            }

            result[0][i] = (float)(inLeft + wet * outLeft);
            result[1][i] = (float)(inRight + wet * outRight);
        }

        return result;
    }

    public static float[] WithReverb(this float[] sound, double wet = 0.12, double seconds = 0.5) => Stereo(sound, sound, wet, seconds)[0];
}
