namespace Nubbix.Game.MiniGames.StairMaster;

public enum StairAudio { Dead, StairTouch, StarTouch, StarCombo }

/// <summary>What can be heard on the stairs. The music rests with the play.</summary>
public sealed class StairMasterAudioManager(IMiniGamesEventsProvider phases) : Component, IStartGameHandler, IPauseHandler, IResumeHandler
{
    private readonly Dictionary<StairAudio, AudioSource> _sounds = new()
    {
        [StairAudio.Dead] = new AudioSource { Sound = "sounds/stairs/bump", Volume = 0.7f },
        [StairAudio.StairTouch] = new AudioSource { Sound = "sounds/stairs/hop", Volume = 0.6f, PitchSpread = 0.06f },
        [StairAudio.StarTouch] = new AudioSource { Sound = "sounds/stairs/star", Volume = 0.6f, PitchSpread = 0.03f },
        [StairAudio.StarCombo] = new AudioSource { Sound = "sounds/stairs/combo", Volume = 0.6f },
    };

    private readonly AudioSource _music = new() { Sound = "sounds/music/stair-master", Loop = true, Volume = 0.12f, Bus = AudioMixer.Music, Priority = 0 };

    public void Play(StairAudio audio) => _sounds[audio].Play();

    public Task StartGame() => Resume();

    public Task Pause()
    {
        _music.Stop();
        return Task.CompletedTask;
    }

    public Task Resume()
    {
        _music.Play();
        return Task.CompletedTask;
    }

    protected override void OnWake()
    {
        phases.AddHandler(this);
        foreach (var source in _sounds.Values.Append(_music))
            Node.Add(source);
    }
}
