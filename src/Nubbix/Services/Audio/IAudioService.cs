namespace Nubbix.Services.Audio;

public interface IAudioService
{
    /// <summary>A new source of its own for the caller; null if no sound has this id.</summary>
    AudioSource? GetSource(string sourceId);
    void ReleaseSource(AudioSource? source);

    /// <summary>One that is released when its user's life ends.</summary>
    AudioSource? GetSource(string sourceId, Lifetime life)
    {
        var source = GetSource(sourceId);
        life.Token.Register(() => ReleaseSource(source));
        return source;
    }

    /// <summary>From 0, silent, to 1.</summary>
    void SetMusicLevel(float level);
    void SetSFXLevel(float level);
}
