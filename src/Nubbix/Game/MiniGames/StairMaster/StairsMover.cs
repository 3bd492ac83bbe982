namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>
/// Lets the staircase come down, one stair for each hop. The hop and the stairs share one beat, so that nobody ever lands between two of them.
/// </summary>
public sealed class StairsMover(Clock clock, TimeScale scenePace) : ITickable
{
    /// <summary>How many stairs lie behind the companion before they go.</summary>
    public const int Behind = 2;

    private readonly List<Stair> _stairs = [];
    private readonly InvokableEvent<Stair> _onLanding = new();
    private readonly InvokableEvent _onStep = new();

    /// <summary>Whoever wants the stairs to stand pauses it: before the start, for a lesson, for a new friend.</summary>
    public TimeScale Pace { get; } = new(scenePace);

    /// <summary>Seconds from one stair to the next.</summary>
    public float LoopTime { get; set; } = 1;

    /// <summary>Hops so far, with the part of the present one.</summary>
    public float Beat { get; private set; }

    /// <summary>From the floor, at 0, to the next floor.</summary>
    public float Part => Beat % 1;

    /// <summary>The companion comes down on this stair. Only then the staircase grows.</summary>
    public Event<Stair> OnLanding => _onLanding;

    /// <summary>A stair has gone, and there is room for a new one at the top.</summary>
    public Event OnStep => _onStep;

    /// <summary>Where the present hop leads.</summary>
    public Stair Next => _stairs[Behind + 1];

    public void AddStair(Stair stair) => _stairs.Add(stair);

    public void Tick()
    {
        var beat = Beat + clock.Delta * Pace.Effective / LoopTime;
        if (MathF.Floor(beat) > MathF.Floor(Beat))
            Step(ref beat);
        Beat = beat;
        foreach (var (number, stair) in _stairs.Index())
            stair.Show(number - Behind - Part);
    }

    private void Step(ref float beat)
    {
        // a hop ends on the floor, whatever the frame would have left of it: the landing may stop everything
        beat = MathF.Floor(beat);
        Beat = beat;
        _onLanding.Invoke(Next);
        _stairs[0].Node.Destroy();
        _stairs.RemoveAt(0);
        _onStep.Invoke();
    }
}
