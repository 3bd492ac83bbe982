namespace Nubbix.Game.MiniGames.Snake;

public enum SnakeAudio { Hello, Collision, Turn, Refuse }

/// <summary>Plays the snake game's sound effects.</summary>
public sealed class SnakeAudioManager(Random random) : Component
{
    private const int GreetingCount = 11;

    private readonly AudioSource _turn = new() { Sound = "sounds/snake/turn", Volume = 0.45f, PitchSpread = 0.05f, Overlaps = true };
    private readonly AudioSource _collision = new() { Sound = "sounds/snake/collision", Volume = 0.6f };
    private readonly AudioSource _refuse = new() { Sound = "sounds/ui/toggle-off", Volume = 0.6f };

    /// <summary>Greetings, of which a new friend plays a random one.</summary>
    private readonly AudioSource[] _greetings = [.. Enumerable.Range(1, GreetingCount).Select(number => new AudioSource { Sound = $"sounds/snake/hello-{number}", Volume = 0.55f })];

    public void Play(SnakeAudio audio)
    {
        var source = audio switch
        {
            SnakeAudio.Hello => _greetings[random.Next(GreetingCount)], SnakeAudio.Collision => _collision, SnakeAudio.Refuse => _refuse, _ => _turn,
        };
        source.Play();
    }

    protected override void OnWake()
    {
        foreach (var source in (AudioSource[])[_turn, _collision, _refuse, .. _greetings])
            Node.Add(source);
    }
}
