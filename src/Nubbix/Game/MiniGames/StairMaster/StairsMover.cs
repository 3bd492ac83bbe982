namespace Nubbix.Game.MiniGames.StairMaster;

/// <summary>Fired when the time for one hop changes, in seconds.</summary>
public readonly record struct UpdateLoopTimeSignal(float LoopTime);

/// <summary>Scrolls the staircase down by one stair per hop. Hops and stairs share one clock, so a hop always lands on a stair.</summary>
public sealed class StairsMover : ITickable
{
    /// <summary>Number of stairs kept behind the character.</summary>
    public const int Behind = 2;

    private readonly Clock _clock;
    private readonly List<Stair> _stairs = [];
    private readonly InvokableEvent<Stair> _onLanding = new();
    private readonly InvokableEvent _onStep = new();

    public StairsMover(Clock clock, TimeScale scenePace, SignalBus signals)
    {
        (_clock, Pace) = (clock, new TimeScale(scenePace));
        signals.Subscribe<UpdateLoopTimeSignal>(signal => LoopTime = signal.LoopTime);
    }

    /// <summary>The stairs' time scale. It is paused before the starting tap, while the tutorial waits for a swipe, and while a friend appears.</summary>
    public TimeScale Pace { get; }

    /// <summary>Seconds from one stair to the next.</summary>
    public float LoopTime { get; private set; } = 1;

    /// <summary>Fractional number of hops so far.</summary>
    public float Beat { get; private set; }

    /// <summary>Progress of the current hop from 0 to 1.</summary>
    public float Part => Beat % 1;

    /// <summary>Raised with the stair that the character lands on, before OnStep.</summary>
    public Event<Stair> OnLanding => _onLanding;

    /// <summary>Raised after the lowest stair was removed, when a new one should spawn at the top.</summary>
    public Event OnStep => _onStep;

    /// <summary>The stair that the current hop started from.</summary>
    public Stair Current => _stairs[Behind];

    /// <summary>The stair that the current hop lands on.</summary>
    public Stair Next => _stairs[Behind + 1];

    public void AddStair(Stair stair) => _stairs.Add(stair);

    public void Tick()
    {
        var beat = Beat + _clock.Delta * Pace.Effective / LoopTime;
        if (MathF.Floor(beat) > MathF.Floor(Beat))
            Step(ref beat);
        Beat = beat;
        foreach (var (number, stair) in _stairs.Index())
            stair.Show(number - Behind - Part);
    }

    private void Step(ref float beat)
    {
        // discard the time left over in this frame, because the landing may pause the stairs and the character must be on the ground then
        beat = MathF.Floor(Beat) + 1;
        Beat = beat;
        _onLanding.Invoke(Next);
        _stairs[0].Node.Destroy();
        _stairs.RemoveAt(0);
        _onStep.Invoke();
    }
}
