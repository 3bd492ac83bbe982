using Nubbix.Services.AppState;

namespace Nubbix.Game.MiniGames;

/// <summary>
/// Loops a mini game's background music, such as "sounds/music/plank". It pauses with the round and, after a game over, while the window has no focus. With
/// startsOver, it resumes from the beginning.
/// </summary>
public sealed class PlayMusic(string sound, float volume = 0.185f, bool startsOver = false) : DataBindingView, IStartGameHandler, IPauseHandler, IResumeHandler
{
    private readonly AudioSource _music = new() { Sound = sound, Loop = true, Volume = volume, Bus = AudioMixer.Music, Priority = 0 };

    [Inject] private readonly IMiniGamesEventsProvider _phases = null!;
    [Inject] private readonly IAppStateService _app = null!;

    private bool _isOn;

    public Task StartGame() => Switch(true);
    public Task Pause() => Switch(false);
    public Task Resume() => Switch(true);

    protected override void OnWake()
    {
        _phases.AddHandler(this);
        Node.Add(_music);
    }

    protected override void OnStart() => BindData(() => _isOn && _app.HasFocus, Play);

    private Task Switch(bool isOn)
    {
        _isOn = isOn;
        return Task.CompletedTask;
    }

    private void Play(bool isHeard)
    {
        if (isHeard)
            _music.Resume();
        else if (startsOver)
            _music.Stop();
        else
            _music.Pause();
    }
}
