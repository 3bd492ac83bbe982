namespace Nubbix.Services.Audio;

public interface IAudioService
{
    /// <summary>Creates a source that the caller owns; null if no sound has this id.</summary>
    AudioSource? GetSource(string sourceId);
    void ReleaseSource(AudioSource? source);

    /// <summary>Creates a source that is released when the lifetime ends.</summary>
    AudioSource? GetSource(string sourceId, Lifetime life)
    {
        var source = GetSource(sourceId);
        life.Token.Register(() => ReleaseSource(source));
        return source;
    }

    /// <summary>Sets the music volume, from 0 (silent) to 1.</summary>
    void SetMusicLevel(float level);
    void SetSFXLevel(float level);
}
