namespace Nubbix.Game.MiniGames.Snake;

public enum SnakeAudio { Hello, Collision, Turn }

/// <summary>What can be heard on the quilt. The music rests with the play.</summary>
public sealed class SnakeAudioManager(IMiniGamesEventsProvider phases, Random random) : Component, IStartGameHandler, IPauseHandler, IResumeHandler
{
    private const int GreetingCount = 11;

    private readonly AudioSource _music = new() { Sound = "sounds/music/snake", Loop = true, Volume = 0.1f, Bus = AudioMixer.Music, Priority = 0 };
    private readonly AudioSource _turn = new() { Sound = "sounds/snake/turn", PitchSpread = 0.05f };
    private readonly AudioSource _collision = new() { Sound = "sounds/snake/collision", Volume = 0.5f };

    /// <summary>Everybody says hello in his own way.</summary>
    private readonly AudioSource[] _greetings = [.. Enumerable.Range(1, GreetingCount).Select(number => new AudioSource { Sound = $"sounds/snake/hello-{number}", Volume = 0.25f })];

    public void Play(SnakeAudio audio)
    {
        var source = audio switch { SnakeAudio.Hello => _greetings[random.Next(GreetingCount)], SnakeAudio.Collision => _collision, _ => _turn };
        source.Play();
    }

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
        foreach (var source in (AudioSource[])[_music, _turn, _collision, .. _greetings])
            Node.Add(source);
    }
}
