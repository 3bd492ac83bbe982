namespace Engine;

/// <summary>A sound: 16-bit samples, the channels interleaved.</summary>
public sealed record AudioClip(ReadOnlyMemory<short> Samples, int Channels = 1)
{
    /// <summary>What the device plays, and what a clip has unless it says otherwise. In Hz.</summary>
    public const int Rate = 44_100;

    public static readonly AudioClip Silence = new(ReadOnlyMemory<short>.Empty);

    /// <summary>Long music without the highest treble comes with half the rate.</summary>
    public int OwnRate { get; init; } = Rate;

    public int Frames => Samples.Length / Channels;

    /// <summary>In seconds.</summary>
    public double Length => Frames / (double)OwnRate;
}
