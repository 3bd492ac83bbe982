/*
 * Creates a scene node with an audio source for each requested sound and sets the mixer's music
 * and effects volumes. The caller owns the source from GetSource and hands it back to
 * ReleaseSource, which destroys its node.
 */
namespace Nubbix.Services.Audio;

public sealed class AudioService(AudioConfig config, AudioMixer mixer, Scene scene, Log log) : IAudioService
{
    private const float LOWER_SOUND_LEVEL = -80;
    private const float HIGHER_SOUND_LEVEL = 0;

    // under the scene root, so that a sound outlives the screen that started it
    private readonly Node _sourcesRoot = scene.Root.Add(new Node("AudioSourcesContainer"));
    /// <summary>
    /// Ids already reported as missing, so that each is logged once.
    /// </summary>
    private readonly HashSet<string> _unknown = [];

    public AudioSource? GetSource(string sourceId)
    {
        if (config.Find(sourceId) is not { } item)
        {
            if (_unknown.Add(sourceId))
                log.Warning($"There is no sound \"{sourceId}\"");
            return null;
        }
        var source = new AudioSource { Sound = item.Clip, PitchSpread = item.PitchSpread };
        _sourcesRoot.Add(new Node(sourceId, source));
        return source;
    }

    /// <summary>
    /// Accepts null because GetSource returns it for an unknown id.
    /// </summary>
    public void ReleaseSource(AudioSource? source) => source?.Node.Destroy();

    public void SetMusicLevel(float level) => mixer[AudioMixer.Music] = Decibels(level);
    public void SetSFXLevel(float level) => mixer[AudioMixer.Effects] = Decibels(level);

    /// <summary>
    /// Linear in decibels: 0 gives -80, 0.5 gives -40 and 1 gives 0. Levels outside 0 to 1 are
    /// clamped.
    /// </summary>
    private static float Decibels(float level) => float.Lerp(LOWER_SOUND_LEVEL, HIGHER_SOUND_LEVEL, Math.Clamp(level, 0, 1));
}
