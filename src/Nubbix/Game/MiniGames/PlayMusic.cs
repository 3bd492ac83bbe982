namespace Nubbix.Game.MiniGames;

/// <summary>Loops a mini game's background music, such as "sounds/music/plank". It pauses with the round; with startsOver, it resumes from the beginning.</summary>
public sealed class PlayMusic(string sound, float volume = 0.185f, bool startsOver = false) : Component, IStartGameHandler, IPauseHandler, IResumeHandler
{
    private readonly AudioSource _music = new() { Sound = sound, Loop = true, Volume = volume, Bus = AudioMixer.Music, Priority = 0 };

    [Inject] private readonly IMiniGamesEventsProvider _phases = null!;

    public Task StartGame() => Resume();

    public Task Pause()
    {
        if (startsOver)
            _music.Stop();
        else
            _music.Pause();
        return Task.CompletedTask;
    }

    public Task Resume()
    {
        _music.Resume();
        return Task.CompletedTask;
    }

    protected override void OnWake()
    {
        _phases.AddHandler(this);
        Node.Add(_music);
    }
}
