using Nubbix.Utils.Persistent;

namespace Nubbix.Game.MiniGames.MusicAndDance;

/// <summary>Plays random songs and detects their beats, even when muted. A pause fades the volume out; a game over lowers the pitch to zero.</summary>
public sealed class MusicAndDanceMusicPlayer(IMiniGamesEventsProvider phases, AudioMixer mixer, Preferences preferences, Tweens tweens, Random random)
    : Component, IPauseHandler, IResumeHandler, IGameOverHandler, IRespawnHandler
{
    private const string MnDVolMixerParam = "MnDVol", MnDMusicFlag = "MNDMUSIC";
    private const float Silence = -80, Volume = 0.25f, FadeTime = 0.5f, PitchFadeTime = 1;

    private readonly PersistentBoolDictionary _flags = new(preferences, "MusicAndDanceSettings");
    private readonly Spectrum _spectrum = new(128);
    private readonly InvokableEvent _onBeat = new();
    private readonly Song[] _songs = [new("dance-1", tempo: 108, bias: 10.7f), new("dance-2", tempo: 116, bias: 10.7f), new("dance-3", tempo: 92, bias: 16.9f)];
    private Song _song = null!;
    private float _volume = Volume, _pitch = 1;

    public Event OnBeat => _onBeat;

    /// <summary>Fractional number of beats since the song began. It drives the dance animations.</summary>
    public float Beats => (float)_song.Source.Position * _song.Tempo / 60;

    public bool GetMnDMusicStatus() => _flags.Get(MnDMusicFlag, defaultValue: true);

    /// <summary>Switches this mini game's music on or off, and stores the choice.</summary>
    public void SetMnDMusicStatus(bool isEnabled)
    {
        SetMusicLevel(isEnabled ? 1 : 0);
        _flags.Set(MnDMusicFlag, isEnabled);
    }

    /// <summary>Sets the level of this mini game's music bus, from 0 (silent) to 1 (full volume). The music setting of the rest of the game has no effect on it.</summary>
    public void SetMusicLevel(float level) => mixer[MnDVolMixerParam] = float.Lerp(Silence, 0, Math.Clamp(level, 0, 1));

    public Task Pause() => Fade(0);
    public Task Resume() => Fade(Volume);
    public Task GameOver() => FadePitch(0);
    public Task Respawn() => FadePitch(1);

    protected override void OnWake()
    {
        phases.AddHandler(this);
        foreach (var song in _songs)
            Node.Add(song.Source);
        SetMnDMusicStatus(GetMnDMusicStatus());
        _song = _songs[random.Next(_songs.Length)];
    }

    protected override void OnUpdate()
    {
        if (!_song.Source.IsPlaying)
        {
            _song = _songs[random.Next(_songs.Length)];
            ApplyVolumeAndPitch();
            _song.Source.Play();
        }
        if (_song.Syncer.DetectBeat(100 * _spectrum.Read(_song.Source)[0], Clock.Delta))
            _onBeat.Invoke();
    }

    private async Task Fade(float to) => await tweens.To(this, () => _volume, to, FadeTime, volume =>
    {
        _volume = volume;
        ApplyVolumeAndPitch();
    });

    private async Task FadePitch(float to) => await tweens.To(this, () => _pitch, to, PitchFadeTime, pitch =>
    {
        _pitch = pitch;
        ApplyVolumeAndPitch();
    });

    /// <summary>Applies the current volume and pitch, so that a song that starts during a pause is silent too.</summary>
    private void ApplyVolumeAndPitch() => (_song.Source.Volume, _song.Source.Pitch) = (_volume, _pitch);

    /// <summary>A song with its tempo in beats per minute. <c>bias</c> is the bass level that counts as a beat when the song plays at full volume.</summary>
    private sealed class Song(string name, float tempo, float bias)
    {
        private const float MinBeatFraction = 0.92f;

        public float Tempo => tempo;
        public AudioSyncer Syncer { get; } = new(bias * Volume, MinBeatFraction * 60 / tempo);
        public AudioSource Source { get; } = new() { Sound = $"sounds/music/{name}", Bus = MnDVolMixerParam, Priority = 0 };
    }
}
