namespace Nubbix.Game.MiniGames.Garden;

public enum GardenAudioClip { Dig, Cut, Fertilize, Tap, Grow, Poof, NoAction }

/// <summary>What can be heard in the garden.</summary>
public sealed class GardenAudioManager : IInitializable
{
    private const float MusicVolume = 0.12f, FadeTime = 0.5f;

    private readonly AudioSource _music = new() { Sound = "sounds/music/garden", Loop = true, Volume = 0, Bus = AudioMixer.Music, Priority = 0 };
    private readonly Dictionary<GardenAudioClip, AudioSource> _sources;
    private readonly Tweens _tweens;

    public GardenAudioManager(Scene scene, Tweens tweens)
    {
        _tweens = tweens;
        _sources = new()
        {
            [GardenAudioClip.Dig] = Source("dig"), [GardenAudioClip.Cut] = Source("cut"), [GardenAudioClip.Fertilize] = Source("fertilize"), [GardenAudioClip.Tap] = Source("tap"),
            [GardenAudioClip.Grow] = Source("grow"), [GardenAudioClip.Poof] = Source("poof"), [GardenAudioClip.NoAction] = Source("no-action"),
        };
        scene.Root.Add(new Node("Sounds", [_music, .. _sources.Values]));

        static AudioSource Source(string name) => new() { Sound = $"sounds/garden/{name}", PitchSpread = 0.04f };
    }

    public void Initialize()
    {
        _music.Play();
        _tweens.To(_music, 0, MusicVolume, FadeTime, volume => _music.Volume = volume);
    }

    public void Play(GardenAudioClip clip) => _sources[clip].Play();
}
