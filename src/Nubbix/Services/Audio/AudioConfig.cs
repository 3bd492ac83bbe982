namespace Nubbix.Services.Audio;

/// <summary>A sound registered under an id. Its pitch varies randomly by up to PitchSpread each time it plays (0.03 is 3% either way).</summary>
public sealed record AudioSourceItem(string SourceId, string Clip, float PitchSpread);

/// <summary>The registry of sounds by id. Each feature adds its own in its installer.</summary>
public sealed class AudioConfig
{
    private readonly Dictionary<string, AudioSourceItem> _audioSources = [];

    public void Add(AudioSourceItem item) => _audioSources[item.SourceId] = item;

    public AudioSourceItem? Find(string sourceId) => _audioSources.GetValueOrDefault(sourceId);
}

public static class AudioConfigExtensions
{
    /// <summary>Registers a sound: container.AddSound("foodPick", "sounds/food/pick"). Use a pitch spread of 0 for melodies.</summary>
    public static void AddSound(this Container container, string sourceId, string clip, float pitchSpread = 0.03f)
    {
        var config = container.TryResolve<AudioConfig>();
        if (config is null)
            container.Value(config = new AudioConfig());
        config.Add(new AudioSourceItem(sourceId, clip, pitchSpread));
    }
}
