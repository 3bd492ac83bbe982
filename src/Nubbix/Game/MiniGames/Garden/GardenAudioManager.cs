/*
 * Maps each garden clip to its own audio source, all held by one node under the scene's root.
 */
namespace Nubbix.Game.MiniGames.Garden;

public enum GardenAudioClip { Dig, Cut, Fertilize, Tap, Grow, NoAction }

/// <summary>Plays the garden's sound effects.</summary>
public sealed class GardenAudioManager
{
    /// <summary>
    /// Play looks clips up here by key, so a new enum value also needs an entry, or playing it
    /// throws a KeyNotFoundException.
    /// </summary>
    private readonly Dictionary<GardenAudioClip, AudioSource> _sources = new()
    {
        [GardenAudioClip.Dig] = Source("dig"), [GardenAudioClip.Cut] = Source("cut"), [GardenAudioClip.Fertilize] = Source("fertilize"), [GardenAudioClip.Tap] = Source("tap"),
        [GardenAudioClip.Grow] = Source("grow"), [GardenAudioClip.NoAction] = Source("no-action"),
    };

    public GardenAudioManager(Scene scene) => scene.Root.Add(new Node("Sounds", [.. _sources.Values]));

    public void Play(GardenAudioClip clip) => _sources[clip].Play();

    private static AudioSource Source(string name) => new() { Sound = $"sounds/garden/{name}", PitchSpread = 0.04f };
}
