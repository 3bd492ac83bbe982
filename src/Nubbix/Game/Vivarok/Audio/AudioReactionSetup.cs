namespace Nubbix.Game.Vivarok.Audio;

/// <summary>An audio clip with its playback settings.</summary>
public sealed record AudioReactionSetup(AudioClip AudioClip)
{
    public float AudioClipDelay { get; init; }
    public bool Loop { get; init; }
    public int Priority { get; init; } = 128;
    public float Volume { get; init; } = 1;
    public float Pitch { get; init; } = 1;

    public void ApplyTo(AudioSource source)
    {
        source.Clip = AudioClip;
        source.Loop = Loop;
        source.Priority = Priority;
        source.Volume = Volume;
        source.Pitch = Pitch;
    }
}
