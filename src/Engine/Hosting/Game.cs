namespace Engine;

/// <summary>One running game. A host owns its time, its random source and its devices, and steps it frame by frame.</summary>
public sealed class Game : IDisposable
{
    /// <summary>After a long hitch the fixed steps catch up by this many at most.</summary>
    private const int MostFixedSteps = 12;

    private const float UsualFrame = 0.03f;

    private readonly Func<AudioMixer, Game> _again;
    private readonly Scheduler _scheduler;
    private readonly Tweens _tweens;
    private readonly PointerRouter _pointers;
    private double _fixedDebt;

    /// <summary>The host installs its own services first, then the game's first scene builds everything else.</summary>
    public Game(ITimeSource time, Random random, Log log, Action<Container> host, SceneTemplate first) : this(time, random, log, host, first, null) { }

    private Game(ITimeSource time, Random random, Log log, Action<Container> host, SceneTemplate first, AudioMixer? mixer)
    {
        _again = kept => new Game(time, random, log, host, first, kept);
        Log = log;
        App = new AppEvents(log);
        Clock = new Clock(time);
        _scheduler = new Scheduler(log);
        Container = new Container(log, _scheduler, Clock);
        Scenes = new Scenes(Container);
        Container.Value(random);
        Container.Value(Scenes);
        Container.Value(Input);
        Container.Value(App);
        Container.Value(Notices = new Notices(Clock, App));
        Container.Value(Microphone);
        Container.Value(Webcam);
        Container.Instance(Links = new Links(log));
        Container.Value(DataFolder.None(log));
        Container.Value(TimeZoneInfo.Utc);
        Container.Lazy<Calendar>();
        Container.Instance(mixer ??= new AudioMixer(Clock));
        mixer.Follow(Clock);
        Container.Value(Canvases);
        Container.Value(new Paintings());
        Container.Value(_tweens = new Tweens(Clock, log));
        Container.Value(_pointers = new PointerRouter(Input, Canvases, Clock, log));
        Do(() =>
        {
            host(Container);
            // after the host's folder, so that it ends before it
            Container.Single<Preferences>();
            Scenes.Begin("App", first);
        });
    }

    public Log Log { get; }
    public Clock Clock { get; }
    public Container Container { get; }
    public Scenes Scenes { get; }
    public Input Input { get; } = new();
    public AppEvents App { get; }
    public Notices Notices { get; }
    public Microphone Microphone { get; } = new();
    public Webcam Webcam { get; } = new();
    public Links Links { get; }
    public Canvases Canvases { get; } = new();

    /// <summary>One frame up to the drawing. A long one is lived through in as many steps as the player pressed and let go in it: no click waits for a later picture.</summary>
    public void Step(float seconds)
    {
        var steps = seconds > UsualFrame ? Math.Max(1, Input.Waiting) : 1;
        for (var i = 0; i < steps; i++)
            Live(Math.Min(seconds, Clock.LongestFrame) / steps);
    }

    private void Live(float seconds)
    {
        using var turn = new Turn(_scheduler);
        Clock.Advance(seconds);
        Input.Advance();
        _scheduler.RunPosted();
        FixedSteps();
        _scheduler.RunPerFrame();
        _tweens.Advance();
        // pointers first, so that what they move is seen in this frame
        _pointers.Route();
        Container.Tick();
        Scenes.Update();
        Scenes.LateUpdate();
        Container.LateTick();
        _tweens.Begin();
        Canvases.Arrange();
    }

    /// <summary>Takes in what others have finished for it, without a frame.</summary>
    internal void Receive() => Do(_scheduler.RunPosted);

    /// <summary>After the frame has been drawn.</summary>
    public void EndFrame()
    {
        using var turn = new Turn(_scheduler);
        _scheduler.RunEndOfFrame();
        _scheduler.RunPosted();
    }

    public void SetFocus(bool hasFocus) => Do(() =>
    {
        if (!hasFocus)
            Input.ReleaseAll();
        App.SetFocus(hasFocus);
    });

    public void SetPaused(bool isPaused) => Do(() => App.SetPaused(isPaused));

    /// <summary>Leaves as if the player had: the game hears of the lost focus, then of the end, and has saved when this returns.</summary>
    public void Quit()
    {
        SetFocus(false);
        Do(App.Quit);
        Container.Resolve<DataFolder>().Finish();
    }

    /// <summary>This game, or the one that somebody has asked for in its place. The window's state and what sounds go on.</summary>
    public Game Successor() => App.Successor is { } prepare ? GiveWay(prepare) : this;

    private Game GiveWay(Action<Container> prepare)
    {
        var (mixer, folder) = (Container.Resolve<AudioMixer>(), Container.Resolve<DataFolder>());
        Dispose();
        // the next one reads what this one has written
        folder.Finish();
        var next = _again(mixer);
        next.App.IsRestart = true;
        next.Do(() =>
        {
            prepare(next.Container);
            next.Container.Resolve<Preferences>().Flush();
            next.App.SetFocus(App.HasFocus);
            next.App.SetPaused(App.IsPaused);
        });
        if (App.IsQuitRequested)
            next.App.RequestQuit();
        return next;
    }

    public void Dispose() => Do(() =>
    {
        Scenes.EndAll();
        _scheduler.RunPosted();
    });

    private void FixedSteps()
    {
        _fixedDebt = Math.Min(_fixedDebt + Clock.Delta, MostFixedSteps * Clock.FixedStep);
        while (_fixedDebt >= Clock.FixedStep)
        {
            _fixedDebt -= Clock.FixedStep;
            Scenes.FixedUpdate();
            Container.FixedTick();
        }
        Clock.StepPart = (float)(_fixedDebt / Clock.FixedStep);
    }

    /// <summary>Runs something as part of the game: awaits that begin inside resume on its loop, also with several games on one thread.</summary>
    public void Do(Action action)
    {
        using var turn = new Turn(_scheduler);
        action();
    }

    /// <summary>As long as it lasts, this thread belongs to the game. Each frame has two, so it leaves nothing to collect.</summary>
    private readonly ref struct Turn
    {
        private readonly SynchronizationContext? _outer = SynchronizationContext.Current;

        public Turn(SynchronizationContext inner) => SynchronizationContext.SetSynchronizationContext(inner);

        public void Dispose() => SynchronizationContext.SetSynchronizationContext(_outer);
    }
}
