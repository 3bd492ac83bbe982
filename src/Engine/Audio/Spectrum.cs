using NWaves.Transforms;

namespace Engine;

/// <summary>
/// Computes the magnitude spectrum (FFT) of a source's current output; no audio device is needed. Bin i is at i * 22,050 / bins Hz, and is scaled so that a pure
/// tone gives its amplitude.
/// </summary>
public sealed class Spectrum
{
    private readonly RealFft _transform;
    private readonly float[] _window;
    private readonly float[] _samples;
    private readonly float[] _real;
    private readonly float[] _imaginary;
    private readonly float[] _bins;

    /// <summary>The bin count must be a power of two. With isFaded, a Hamming window reduces spectral leakage.</summary>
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

    /// <summary>Returns the spectrum of the source's output. The span is valid until the next call.</summary>
    public ReadOnlySpan<float> Read(AudioSource source)
    {
        source.ReadOutput(_samples);
        return Read(_samples);
    }

    /// <summary>Returns the spectrum of the given samples, which must be twice as many as the bins.</summary>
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
