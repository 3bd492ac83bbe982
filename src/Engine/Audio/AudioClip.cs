namespace Engine;

/// A sound in memory: 16-bit samples at 44,100 Hz, the channels interleaved.
public sealed record AudioClip(short[] Samples, int Channels = 1)
{
    public const int Rate = 44_100;

    public static readonly AudioClip Silence = new([]);

    public int Frames => Samples.Length / Channels;

    /// In seconds.
    public double Length => Frames / (double)Rate;
}
