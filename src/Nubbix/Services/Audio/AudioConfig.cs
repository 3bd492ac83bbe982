namespace Nubbix.Services.Audio;

/// <summary>A sound that anybody may ask for by its id. Its pitch strays by the spread from one playing to the next.</summary>
public sealed record AudioSourceItem(string SourceId, string Clip, float PitchSpread);

/// <summary>Every sound of the game that has an id. Features add theirs beside their code.</summary>
public sealed class AudioConfig
{
    private readonly Dictionary<string, AudioSourceItem> _audioSources = [];

    public void Add(AudioSourceItem item) => _audioSources[item.SourceId] = item;

    public AudioSourceItem? Find(string sourceId) => _audioSources.GetValueOrDefault(sourceId);
}

public static class AudioConfigExtensions
{
    /// <summary>For installers: container.AddSound("foodPick", "sounds/food/pick"). A tune wants no spread.</summary>
    public static void AddSound(this Container container, string sourceId, string clip, float pitchSpread = 0.03f)
    {
        var config = container.TryResolve<AudioConfig>();
        if (config is null)
            container.Value(config = new AudioConfig());
        config.Add(new AudioSourceItem(sourceId, clip, pitchSpread));
    }
}
