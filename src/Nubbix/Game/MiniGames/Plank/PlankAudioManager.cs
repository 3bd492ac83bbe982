namespace Nubbix.Game.MiniGames.Plank;

public enum PlankMusicType
{
    BackgroundMusic, CharacterMoving, CharacterFall, CharacterRespawn, PlankExtrude, PlankFallAndHit, OkayClip, CoolClip, PerfectClip, BoxCrush,
}

/// <summary>Plays the plank game's music and sounds. It is silent during a pause or game over, and when the player mutes it.</summary>
public sealed class PlankAudioManager : DataBindingView
{
    [Inject] private readonly IMiniGameManager _game = null!;
    [Inject] private readonly Log _log = null!;

    private readonly Dictionary<PlankMusicType, AudioSource> _sources = [];
    private bool _isMusicActive = true;

    private bool IsAudible => _isMusicActive && (!_game.IsPaused || _game.IsRespawning);

    public void TryPlay(PlankMusicType type)
    {
        if (!IsAudible)
            return;
        _sources[type].Play();
        Waits.Forget(LogEnd(type));
    }

    public void Stop(PlankMusicType type) => _sources[type].Stop();

    /// <summary>Switches both the music and the effects on or off, as the player has chosen.</summary>
    public void SetMusicStatus(bool status) => _isMusicActive = status;

    protected override void OnWake()
    {
        Add(PlankMusicType.BackgroundMusic, new AudioSource { Sound = "sounds/music/plank", Loop = true, Volume = 0.22f, Bus = AudioMixer.Music, Priority = 0 });
        Add(PlankMusicType.PlankExtrude, new AudioSource { Sound = "sounds/plank/grow" });
        Add(PlankMusicType.CharacterMoving, new AudioSource { Sound = "sounds/plank/steps", Loop = true, Volume = 0.6f });
        Add(PlankMusicType.PlankFallAndHit, new AudioSource { Sound = "sounds/plank/tip", PitchSpread = 0.04f });
        Add(PlankMusicType.CharacterRespawn, new AudioSource { Sound = "sounds/friends/appear" });
        Add(PlankMusicType.CharacterFall, new AudioSource { Sound = "sounds/plank/fall" });
        Add(PlankMusicType.OkayClip, new AudioSource { Sound = "sounds/plank/okay" });
        Add(PlankMusicType.CoolClip, new AudioSource { Sound = "sounds/plank/cool" });
        Add(PlankMusicType.PerfectClip, new AudioSource { Sound = "sounds/plank/perfect" });
        Add(PlankMusicType.BoxCrush, new AudioSource { Sound = "sounds/plank/box" });
    }

    protected override void OnStart() => BindData(() => IsAudible, SetAudible);

    private void SetAudible(bool isAudible)
    {
        var music = _sources[PlankMusicType.BackgroundMusic];
        if (isAudible)
        {
            music.Resume();
            Waits.Forget(LogEnd(PlankMusicType.BackgroundMusic));
            return;
        }
        music.Pause();
        foreach (var source in _sources.Values)
            source.Stop();
    }

    private async Task LogEnd(PlankMusicType type)
    {
        var source = _sources[type];
        await Waits.Until(() => !source.IsPlaying);
        _log.Warning($"{type} stop playing clip {source.Sound}");
    }

    private void Add(PlankMusicType type, AudioSource source)
    {
        _sources[type] = source;
        Node.Add(source);
    }
}
