namespace Engine;

/// <summary>A sound: 16-bit samples, the channels interleaved.</summary>
public sealed record AudioClip(ReadOnlyMemory<short> Samples, int Channels = 1)
{
    /// <summary>Sample rate of the output device and the default for clips, in Hz.</summary>
    public const int Rate = 44_100;

    public static readonly AudioClip Silence = new(ReadOnlyMemory<short>.Empty);

    /// <summary>This clip's sample rate in Hz. Long music without high treble is stored at half the default rate.</summary>
    public int OwnRate { get; init; } = Rate;

    public int Frames => Samples.Length / Channels;

    /// <summary>Duration in seconds.</summary>
    public double Length => Frames / (double)OwnRate;
}
