namespace Nubbix.Services.Audio;

public interface IAudioService
{
    /// <summary>Creates a source that the caller owns; null if no sound has this id.</summary>
    AudioSource? GetSource(string sourceId);
    void ReleaseSource(AudioSource? source);

    /// <summary>Creates a source that is released after the lifetime has ended, once its sound has played to the end.</summary>
    AudioSource? GetSource(string sourceId, Lifetime life)
    {
        if (GetSource(sourceId) is not { } source)
            return null;
        life.Token.Register(() => source.Container.Resolve<Waits>().Forget(Release));
        return source;

        // waits for at least one frame, because a click that destroys its own button plays the button's sound only after that
        async Task Release()
        {
            await source.Container.Resolve<Waits>().Until(() => !source.IsPlaying);
            ReleaseSource(source);
        }
    }

    /// <summary>Sets the music volume, from 0 (silent) to 1.</summary>
    void SetMusicLevel(float level);
    void SetSFXLevel(float level);
}
