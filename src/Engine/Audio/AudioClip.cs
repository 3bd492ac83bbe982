namespace Engine;

/// <summary>A sound: 16-bit samples at 44,100 Hz, the channels interleaved.</summary>
public sealed record AudioClip(ReadOnlyMemory<short> Samples, int Channels = 1)
{
    public const int Rate = 44_100;

    public static readonly AudioClip Silence = new(ReadOnlyMemory<short>.Empty);

    public int Frames => Samples.Length / Channels;

    /// <summary>In seconds.</summary>
    public double Length => Frames / (double)Rate;
}
