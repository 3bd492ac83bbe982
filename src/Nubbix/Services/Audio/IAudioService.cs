namespace Nubbix.Services.Audio;

public interface IAudioService
{
    /// A new source of its own for the caller; null if no sound has this id.
    AudioSource? GetSource(string sourceId);
    void ReleaseSource(AudioSource? source);

    /// From 0, silent, to 1.
    void SetMusicLevel(float level);
    void SetSFXLevel(float level);
}
