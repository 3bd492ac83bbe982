using NWaves.Transforms;

namespace Engine;

/// <summary>
/// How strong each pitch is in what a source plays now, whether or not anybody hears it. Bin i stands for i * 22,050 / bins
/// hertz, and shows a pure tone as loud as it is.
/// </summary>
public sealed class Spectrum
{
    private readonly RealFft _transform;
    private readonly float[] _window;
    private readonly float[] _samples;
    private readonly float[] _real;
    private readonly float[] _imaginary;
    private readonly float[] _bins;

    /// <summary>So many bins, a power of two. Unless they are taken as they are, the samples are faded in and out, so that tones don't spread over all bins.</summary>
    public Spectrum(int bins, bool isFaded = true)
    {
        _transform = new RealFft(2 * bins);
        _window = [.. Enumerable.Range(0, 2 * bins).Select(i => !isFaded ? 1 : 0.54f - 0.46f * MathF.Cos(MathF.Tau * i / (2 * bins - 1)))];
        (_samples, _bins) = (new float[2 * bins], new float[bins]);
        (_real, _imaginary) = (new float[bins + 1], new float[bins + 1]);
        var sum = _window.Sum();
        for (var i = 0; i < _window.Length; i++)
            _window[i] *= 2 / sum;
    }

    /// <summary>The bins, valid until the next reading.</summary>
    public ReadOnlySpan<float> Read(AudioSource source)
    {
        source.ReadOutput(_samples);
        return Read(_samples);
    }

    /// <summary>Of twice as many samples as bins.</summary>
    public ReadOnlySpan<float> Read(ReadOnlySpan<float> samples)
    {
        for (var i = 0; i < _samples.Length; i++)
            _samples[i] = samples[i] * _window[i];
        _transform.Direct(_samples, _real, _imaginary);
        for (var i = 0; i < _bins.Length; i++)
            _bins[i] = MathF.Sqrt(_real[i] * _real[i] + _imaginary[i] * _imaginary[i]);
        return _bins;
    }
}
