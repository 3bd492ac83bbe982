namespace Engine;

/// <summary>A sound in memory: 16-bit samples at 44,100 Hz, the channels interleaved.</summary>
public sealed record AudioClip(short[] Samples, int Channels = 1)
{
    public const int Rate = 44_100;

    public static readonly AudioClip Silence = new([]);

    public int Frames => Samples.Length / Channels;

    /// <summary>In seconds.</summary>
    public double Length => Frames / (double)Rate;
}
