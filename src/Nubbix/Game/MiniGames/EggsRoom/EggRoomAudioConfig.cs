/*
 * Creates the room's audio sources once, in the constructor, and gathers them under one "Sounds"
 * node in the scene. Callers get them through the properties.
 */
namespace Nubbix.Game.MiniGames.EggsRoom;

/// <summary>The egg room's audio sources.</summary>
public sealed class EggRoomAudioConfig
{
    private readonly Node _node = new("Sounds");
    private readonly AudioSource[] _hammer;
    private readonly Random _random;

    public EggRoomAudioConfig(Scene scene, Random random)
    {
        _random = random;
        // Range(1, 3) counts from 1, so the sounds are crack-1, crack-2 and crack-3.
        _hammer = [.. Enumerable.Range(1, 3).Select(number => Source($"crack-{number}"))];
        ButtonClick = Source("button");
        Take = Source("take");
        Magnet = Source("magnet");
        Rise = Source("rise");
        ChestOpen = Source("chest");
        Foil = Source("foil");
        Foil.Loop = true;
        // Attached last, when the sources exist and Foil is already set to loop.
        scene.Root.Add(_node);
    }

    public AudioSource ButtonClick { get; }
    public AudioSource Take { get; }
    public AudioSource Magnet { get; }
    public AudioSource Rise { get; }
    public AudioSource ChestOpen { get; }

    /// <summary>The foil's looping rustle. It is louder the faster the player peels.</summary>
    public AudioSource Foil { get; }

    /// <summary>A random one of the three hammer sounds.</summary>
    public AudioSource Hammer => _hammer[_random.Next(_hammer.Length)];

    /// <summary>
    /// Gives each source a child node of its own: "button" names the node and plays
    /// sounds/eggs/button. _node is ready here because field initializers run before the
    /// constructor's body.
    /// </summary>
    private AudioSource Source(string name)
    {
        var source = new AudioSource { Sound = $"sounds/eggs/{name}", PitchSpread = 0.04f };
        _node.Add(new Node(name, source));
        return source;
    }
}
