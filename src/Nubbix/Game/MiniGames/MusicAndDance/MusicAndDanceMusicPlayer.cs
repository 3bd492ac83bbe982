using Nubbix.Utils.Persistent;

namespace Nubbix.Game.MiniGames.MusicAndDance;

/// <summary>
/// Plays one song after another, and finds the beat in what it plays, also when nobody hears it. A pause fades the music, a lost play lets it run down.
/// </summary>
public sealed class MusicAndDanceMusicPlayer(IMiniGamesEventsProvider phases, AudioMixer mixer, Preferences preferences, Tweens tweens, Random random)
    : Component, IPauseHandler, IResumeHandler, IGameOverHandler, IRespawnHandler
{
    private const string MnDVolMixerParam = "MnDVol", MnDMusicFlag = "MNDMUSIC";
    private const float Silence = -80, Volume = 0.25f, FadeTime = 0.5f, BendTime = 1;

    private readonly PersistentBoolDictionary _flags = new(preferences, "MusicAndDanceSettings");
    private readonly Spectrum _spectrum = new(128);
    private readonly InvokableEvent _onBeat = new();
    private readonly Song[] _songs = [new("dance-1", tempo: 108, bias: 10.7f), new("dance-2", tempo: 116, bias: 10.7f), new("dance-3", tempo: 92, bias: 16.9f)];
    private Song _song = null!;
    private float _volume = Volume, _pitch = 1;

    public Event OnBeat => _onBeat;

    /// <summary>Beats since the song began, with fractions: what dancers count.</summary>
    public float Beats => (float)_song.Source.Position * _song.Tempo / 60;

    public bool IsMusicOn
    {
        get => _flags.Get(MnDMusicFlag, defaultValue: true);
        set
        {
            _flags.Set(MnDMusicFlag, value);
            ApplySwitch();
        }
    }

    public Task Pause() => Fade(0);
    public Task Resume() => Fade(Volume);
    public Task GameOver() => Bend(0);
    public Task Respawn() => Bend(1);

    protected override void OnWake()
    {
        phases.AddHandler(this);
        foreach (var song in _songs)
            Node.Add(song.Source);
        ApplySwitch();
        _song = _songs[random.Next(_songs.Length)];
    }

    protected override void OnUpdate()
    {
        if (!_song.Source.IsPlaying)
        {
            _song = _songs[random.Next(_songs.Length)];
            Tune();
            _song.Source.Play();
        }
        if (_song.Syncer.Hears(100 * _spectrum.Read(_song.Source)[0], Clock.Delta))
            _onBeat.Invoke();
    }

    /// <summary>Its own switch silences it beside the one for all music.</summary>
    private void ApplySwitch() => mixer[MnDVolMixerParam] = IsMusicOn ? mixer[AudioMixer.Music] : Silence;

    private async Task Fade(float to) => await tweens.To(this, () => _volume, to, FadeTime, volume =>
    {
        _volume = volume;
        Tune();
    });

    private async Task Bend(float to) => await tweens.To(this, () => _pitch, to, BendTime, pitch =>
    {
        _pitch = pitch;
        Tune();
    });

    /// <summary>A song that begins in a pause is as quiet as the one before it.</summary>
    private void Tune() => (_song.Source.Volume, _song.Source.Pitch) = (_volume, _pitch);

    /// <summary>The bias is how loud its kick drum is at full volume.</summary>
    private sealed class Song(string name, float tempo, float bias)
    {
        private const float LeastPartOfBeat = 0.92f;

        public float Tempo => tempo;
        public AudioSyncer Syncer { get; } = new(bias * Volume, LeastPartOfBeat * 60 / tempo);
        public AudioSource Source { get; } = new() { Sound = $"sounds/music/{name}", Bus = MnDVolMixerParam, Priority = 0 };
    }
}
