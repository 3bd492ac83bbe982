namespace Engine;

/// <summary>
/// A ring buffer with the last seconds of microphone input. Positions count samples since the first one written; samples no longer in the buffer read as silence.
/// </summary>
public sealed class Microphone : Sense
{
    public const int Rate = AudioClip.Rate;
    private const int Seconds = 50;

    /// <summary>The weight of a new sample in the running average. Subtracting the average attenuates frequencies below 35 Hz, lower than any voice.</summary>
    private const float AverageWeight = 0.005f;

    // allocated on the first write
    private short[] _samples = [];

    // the running average of the input, subtracted because some sound cards add a constant offset
    private float _average;

    /// <summary>Total number of samples written, which is the position of the next one.</summary>
    public long Position { get; private set; }

    /// <summary>Appends recorded samples. Called by the host or by a test.</summary>
    public void Write(ReadOnlySpan<short> sound)
    {
        if (_samples.Length == 0)
            _samples = new short[Seconds * Rate];
        foreach (var sample in sound)
        {
            _average += (sample - _average) * AverageWeight;
            _samples[Position++ % _samples.Length] = (short)Math.Clamp(sample - _average, short.MinValue, short.MaxValue);
        }
    }

    /// <summary>Copies the most recent samples, scaled to -1 to 1.</summary>
    public void Read(Span<float> sound)
    {
        for (var i = 0; i < sound.Length; i++)
            sound[i] = this[Position - sound.Length + i] / 32768f;
    }

    public AudioClip Cut(long from, long to)
    {
        var sound = new short[Math.Clamp(to - from, 0, Seconds * Rate)];
        for (var i = 0; i < sound.Length; i++)
            sound[i] = this[from + i];
        return new AudioClip(sound);
    }

    /// <summary>Erases the recorded audio.</summary>
    public void Forget() => Array.Clear(_samples);

    private short this[long place] => _samples.Length > 0 && place >= Math.Max(0, Position - _samples.Length) && place < Position ? _samples[place % _samples.Length] : (short)0;
}
