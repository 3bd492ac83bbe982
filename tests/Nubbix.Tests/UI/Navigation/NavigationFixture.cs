namespace Nubbix.Tests.UI.Navigation;

/// <summary>A stack and a queue with screens that write down what they are told. Their transitions end at once, or when the test says so.</summary>
internal sealed class NavigationFixture : IDisposable
{
    private readonly List<string> _trace = [];
    private readonly List<Action> _running = [];
    private readonly RectNode _root = new("Screens");
    private readonly HeadlessHost _host;

    public NavigationFixture()
    {
        _host = new HeadlessHost(new Template(this));
        Stack.EventsProvider.AddOnActiveScreenChangeListener(change => Tell("told", change.Screen));
        Queue.EventsProvider.AddOnActiveScreenChangeListener(change => Tell("told", change.Screen));
    }

    public StackNavigator Stack => _host.Game.Container.Resolve<StackNavigator>("Stack");
    public QueueNavigator Queue => _host.Game.Container.Resolve<QueueNavigator>("Queue");
    public bool IsSlow { get; set; }
    public int Screens => _root.Children.Count;
    public IReadOnlyList<Node> DrawingOrder => _root.Children;

    /// <summary>Called at every step, with what is just happening: the place to interfere.</summary>
    public Action<string>? OnTold { get; set; }

    /// <summary>What happened since the last call.</summary>
    public string Trace()
    {
        var trace = string.Join(", ", _trace);
        _trace.Clear();
        return trace;
    }

    public int Running => _running.Count;

    public void Finish(int transition)
    {
        var finish = _running[transition];
        _running.RemoveAt(transition);
        finish();
    }

    public void FinishAll()
    {
        while (Running > 0)
            Finish(0);
    }

    /// <summary>"+A" pushes, "=A" replaces the top, "!A" resets to A, "-" pops.</summary>
    public void Do(string steps)
    {
        foreach (var step in steps.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            switch (step)
            {
                case "-": Stack.Pop(); break;
                case "+A": Stack.Push<A>(); break;
                case "+B": Stack.Push<B>(); break;
                case "+C": Stack.Push<C>(); break;
                case "=A": Stack.ReplaceWith<A>(); break;
                case "=B": Stack.ReplaceWith<B>(); break;
                case "=C": Stack.ReplaceWith<C>(); break;
                case "!A": Stack.ResetTo<A>(); break;
                case "!B": Stack.ResetTo<B>(); break;
                case "!C": Stack.ResetTo<C>(); break;
                default: throw new ArgumentException(step);
            }
        }
    }

    public void Dispose() => _host.Dispose();

    internal void Tell(string what, object? who)
    {
        var line = $"{what} {who?.GetType().Name ?? "none"}";
        _trace.Add(line);
        OnTold?.Invoke(line);
    }

    internal void Finish(Action? onComplete)
    {
        if (IsSlow)
            _running.Add(onComplete!);
        else
            onComplete?.Invoke();
    }

    private sealed class Template(NavigationFixture fixture) : SceneTemplate
    {
        public override void Build(Scene scene)
        {
            scene.Container.Value(fixture);
            scene.Root.Add(fixture._root);
            var container = scene.Container;
            StackNavigatorInstaller.Install(container, "Stack", fixture._root);
            container.AddScreen<A>("Stack", () => new("A", new A()));
            container.AddScreen<B>("Stack", () => new("B", new B()));
            container.AddScreen<C>("Stack", () => new("C", new C()));
            container.AddScreen<Pooled>("Stack", () => new("Pooled", new Pooled()), isPoolable: true);
            container.AddScreen<Broken>("Stack", () => throw new IOException("no such picture"));
            QueueNavigatorInstaller.Install(container, "Queue", fixture._root);
            container.AddScreen<X>("Queue", () => new("X", new X()));
            container.AddScreen<Y>("Queue", () => new("Y", new Y()));
            container.AddScreen<Z>("Queue", () => new("Z", new Z()));
        }
    }
}

internal abstract class TracedStackScreen : StackScreen
{
    [Inject] private readonly NavigationFixture _fixture = null!;
    [Inject("Greeting", Optional = true)] public string? Greeting { get; private set; }

    public bool WasToldInactive { get; private set; }

    public override void OnAppear(Action? onComplete) { _fixture.Tell("appear", this); _fixture.Finish(onComplete); }
    public override void OnDisappear(Action? onComplete) { _fixture.Tell("disappear", this); _fixture.Finish(onComplete); }
    public override void OnBecameActive() { WasToldInactive = false; _fixture.Tell("active", this); }
    public override void OnBecameInactive() { WasToldInactive = true; _fixture.Tell("inactive", this); }
    protected override void OnDestroy() => _fixture.Tell("released", this);
}

internal abstract class TracedQueueScreen : QueueScreen
{
    [Inject] private readonly NavigationFixture _fixture = null!;

    public override void OnAppear(Action? onComplete) { _fixture.Tell("appear", this); _fixture.Finish(onComplete); }
    public override void OnDisappear(Action? onComplete) { _fixture.Tell("disappear", this); _fixture.Finish(onComplete); }
    public override void OnBecameActive() => _fixture.Tell("active", this);
    public override void OnBecameInactive() => _fixture.Tell("inactive", this);
    protected override void OnDestroy() => _fixture.Tell("released", this);
}

internal sealed class A : TracedStackScreen;
internal sealed class B : TracedStackScreen;
internal sealed class C : TracedStackScreen;
internal sealed class Pooled : TracedStackScreen;
internal sealed class Broken : TracedStackScreen;
internal sealed class X : TracedQueueScreen;
internal sealed class Y : TracedQueueScreen;
internal sealed class Z : TracedQueueScreen;
