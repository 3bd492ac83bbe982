namespace Engine;

/// <summary>One running game. A host supplies its time, random source and devices, and steps it frame by frame.</summary>
public sealed class Game : IDisposable
{
    /// <summary>Maximum number of fixed steps per frame when catching up after a hitch.</summary>
    private const int MaxFixedSteps = 12;

    private const float SlowFrameSeconds = 0.03f;

    private readonly Func<AudioMixer, Game> _recreate;
    private readonly Scheduler _scheduler;
    private readonly Tweens _tweens;
    private readonly PointerRouter _pointers;
    private double _fixedDebt;

    /// <summary>Creates a game. The host's services are installed first, then the first scene builds everything else.</summary>
    public Game(ITimeSource time, Random random, Log log, Action<Container> host, SceneTemplate first) : this(time, random, log, host, first, null) { }

    private Game(ITimeSource time, Random random, Log log, Action<Container> host, SceneTemplate first, AudioMixer? mixer)
    {
        _recreate = kept => new Game(time, random, log, host, first, kept);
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
        App.MinimisedChanged += isMinimised => mixer.IsMuted = isMinimised;
        Container.Value(Canvases);
        Container.Value(new Paintings());
        Container.Value(_tweens = new Tweens(Clock, log));
        Container.Value(_pointers = new PointerRouter(Input, Canvases, Clock, log));
        Do(() =>
        {
            host(Container);
            // Preferences is bound after the host's data folder, so that it is disposed, and writes its file, while the folder is still open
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

    /// <summary>Runs one frame, without rendering. A slow frame is split into one update per queued press or release, so that clicks aren't delayed to later frames.</summary>
    public void Step(float seconds)
    {
        var steps = seconds > SlowFrameSeconds ? Math.Max(1, Input.Waiting) : 1;
        for (var i = 0; i < steps; i++)
            Update(Math.Min(seconds, Clock.LongestFrame) / steps);
    }

    private void Update(float seconds)
    {
        using var scope = new ContextScope(_scheduler);
        Clock.Advance(seconds);
        Input.Advance();
        _scheduler.RunPosted();
        FixedSteps();
        _scheduler.RunPerFrame();
        _tweens.Advance();
        // pointers first, so that their effects are visible in this frame
        _pointers.Route();
        Container.Tick();
        Scenes.Update();
        Scenes.LateUpdate();
        Container.LateTick();
        _tweens.Begin();
        Canvases.Arrange();
    }

    /// <summary>Runs the callbacks posted to the main loop, without advancing a frame.</summary>
    internal void Receive() => Do(_scheduler.RunPosted);

    /// <summary>Finishes the frame. Call it after rendering.</summary>
    public void EndFrame()
    {
        using var scope = new ContextScope(_scheduler);
        _scheduler.RunEndOfFrame();
        _scheduler.RunPosted();
    }

    public void SetFocus(bool hasFocus) => Do(() =>
    {
        if (!hasFocus)
            Input.ReleaseAll();
        App.SetFocus(hasFocus);
    });

    public void SetMinimised(bool isMinimised) => Do(() => App.SetMinimised(isMinimised));

    /// <summary>Raises the focus-lost and quit events, then blocks until all saves are on disk.</summary>
    public void Quit()
    {
        SetFocus(false);
        Do(App.Quit);
        Container.Resolve<DataFolder>().Finish();
    }

    /// <summary>Performs a requested restart and returns the new game, or else returns this one. Focus, minimised state and the audio mixer carry over.</summary>
    public Game Successor() => App.Successor is { } prepare ? Restart(prepare) : this;

    private Game Restart(Action<Container> prepare)
    {
        var (mixer, folder) = (Container.Resolve<AudioMixer>(), Container.Resolve<DataFolder>());
        Dispose();
        // wait for this game's queued writes, because the new game reads those files
        folder.Finish();
        var next = _recreate(mixer);
        next.App.IsRestart = true;
        next.Do(() =>
        {
            prepare(next.Container);
            next.Container.Resolve<Preferences>().Flush();
            next.App.SetFocus(App.HasFocus);
            next.App.SetMinimised(App.IsMinimised);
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
        _fixedDebt = Math.Min(_fixedDebt + Clock.Delta, MaxFixedSteps * Clock.FixedStep);
        while (_fixedDebt >= Clock.FixedStep)
        {
            _fixedDebt -= Clock.FixedStep;
            Scenes.FixedUpdate();
            Container.FixedTick();
        }
        Clock.StepPart = (float)(_fixedDebt / Clock.FixedStep);
    }

    /// <summary>Runs an action in the game's synchronization context, so that its awaits resume on this game's loop even if several games share a thread.</summary>
    public void Do(Action action)
    {
        using var scope = new ContextScope(_scheduler);
        action();
    }

    /// <summary>Installs a synchronization context until disposed. It is a struct, as it is used several times per frame.</summary>
    private readonly ref struct ContextScope
    {
        private readonly SynchronizationContext? _outer = SynchronizationContext.Current;

        public ContextScope(SynchronizationContext inner) => SynchronizationContext.SetSynchronizationContext(inner);

        public void Dispose() => SynchronizationContext.SetSynchronizationContext(_outer);
    }
}
