namespace Engine;

/// <summary>The last seconds that the computer heard. Places in them count from the first sample ever; what is older than all of them reads as silence.</summary>
public sealed class Microphone : Sense
{
    public const int Rate = AudioClip.Rate;
    private const int Seconds = 50;

    // there is none until somebody has been heard
    private short[] _samples = [];

    /// <summary>The place behind the last sample.</summary>
    public long Position { get; private set; }

    /// <summary>The host's part, or a test's.</summary>
    public void Write(ReadOnlySpan<short> sound)
    {
        if (_samples.Length == 0)
            _samples = new short[Seconds * Rate];
        foreach (var sample in sound)
            _samples[Position++ % _samples.Length] = sample;
    }

    /// <summary>What was heard last.</summary>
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

    /// <summary>Nobody can read again what was heard so far.</summary>
    public void Forget() => Array.Clear(_samples);

    private short this[long place] => _samples.Length > 0 && place >= Math.Max(0, Position - _samples.Length) && place < Position ? _samples[place % _samples.Length] : (short)0;
}
