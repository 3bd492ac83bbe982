namespace Engine;

/// <summary>
/// A ring buffer with the last seconds of microphone input. Positions count samples since the first one written; samples no longer in the buffer read as silence.
/// </summary>
public sealed class Microphone : Sense
{
    public const int Rate = AudioClip.Rate;
    private const int Seconds = 50;

    // allocated on the first write
    private short[] _samples = [];

    /// <summary>Total number of samples written, which is the position of the next one.</summary>
    public long Position { get; private set; }

    /// <summary>Appends recorded samples. Called by the host or by a test.</summary>
    public void Write(ReadOnlySpan<short> sound)
    {
        if (_samples.Length == 0)
            _samples = new short[Seconds * Rate];
        foreach (var sample in sound)
            _samples[Position++ % _samples.Length] = sample;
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
