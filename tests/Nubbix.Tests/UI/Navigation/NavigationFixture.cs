/*
 * Lets navigation tests check the exact order of screen callbacks as text. Template installs both
 * navigators on one root node and registers the screens, which get the fixture injected. Their
 * callbacks call Record, which adds a line to the trace, and then Finish, which completes the
 * transition or keeps it for later. A test sends steps through Do, ends kept transitions with
 * Finish or FinishAll, and compares what Trace returns.
 */
namespace Nubbix.Tests.UI.Navigation;

/// <summary>A stack and a queue navigator whose screens record their callbacks. Transitions end at once or, with IsSlow, when the test finishes them.</summary>
internal sealed class NavigationFixture : IDisposable
{
    private readonly List<string> _trace = [];
    /// <summary>
    /// Completion callbacks of transitions that haven't ended, oldest first. It fills only while
    /// IsSlow is set.
    /// </summary>
    private readonly List<Action> _running = [];
    private readonly RectNode _root = new("Screens");
    private readonly HeadlessHost _host;

    public NavigationFixture()
    {
        _host = new HeadlessHost(new Template(this));
        // The listeners come after the host because Stack and Queue are resolved from its
        // container. Both write the same "told" line, so the trace doesn't say which navigator
        // spoke.
        Stack.EventsProvider.AddOnActiveScreenChangeListener(change => Record("told", change.Screen));
        Queue.EventsProvider.AddOnActiveScreenChangeListener(change => Record("told", change.Screen));
    }

    public StackNavigator Stack => _host.Game.Container.Resolve<StackNavigator>("Stack");
    public QueueNavigator Queue => _host.Game.Container.Resolve<QueueNavigator>("Queue");
    public bool IsSlow { get; set; }
    /// <summary>
    /// Both navigators put their screens under the same root, so this counts the two together.
    /// </summary>
    public int Screens => _root.Children.Count;
    public IReadOnlyList<Node> DrawingOrder => _root.Children;

    /// <summary>Called with each recorded line, so that a test can act from inside a callback.</summary>
    public Action<string>? OnTold { get; set; }

    /// <summary>Returns and clears the lines recorded since the last call.</summary>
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
        // The entry is taken out before it runs, so a callback that starts or finishes other
        // transitions finds a list that no longer holds it.
        _running.RemoveAt(transition);
        finish();
    }

    public void FinishAll()
    {
        // Running is read again each time, so transitions started by a finished one are ended too.
        while (Running > 0)
            Finish(0);
    }

    /// <summary>"+A" pushes screen A, "=A" replaces the top screen with A, "!A" replaces the whole stack with A, "-" pops.</summary>
    public void Do(string steps)
    {
        // "+A +B -" pushes A and B and pops B, leaving A on top. No frame is stepped between the
        // steps. An unknown step throws, but the steps before it have already taken effect.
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

    internal void Record(string what, object? screen)
    {
        // A missing screen is written as "none", so an emptied stack can show up as "told none".
        var line = $"{what} {screen?.GetType().Name ?? "none"}";
        _trace.Add(line);
        // The line is in the trace before the listener hears of it, so whatever the listener
        // causes is recorded after it.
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
            // The traced screens inject the fixture, so the container has to hold it before any of
            // them is made.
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

    /// <summary>
    /// Reflects the latest of the two activity callbacks: set by OnBecameInactive and cleared by
    /// OnBecameActive. It is false until the first of them.
    /// </summary>
    public bool WasToldInactive { get; private set; }

    /// <summary>
    /// Recording comes first because Finish may complete the transition at once, and the lines that
    /// follow from that must stand after "appear".
    /// </summary>
    public override void OnAppear(Action? onComplete) { _fixture.Record("appear", this); _fixture.Finish(onComplete); }
    public override void OnDisappear(Action? onComplete) { _fixture.Record("disappear", this); _fixture.Finish(onComplete); }
    public override void OnBecameActive() { WasToldInactive = false; _fixture.Record("active", this); }
    public override void OnBecameInactive() { WasToldInactive = true; _fixture.Record("inactive", this); }
    protected override void OnDestroy() => _fixture.Record("released", this);
}

internal abstract class TracedQueueScreen : QueueScreen
{
    [Inject] private readonly NavigationFixture _fixture = null!;

    public override void OnAppear(Action? onComplete) { _fixture.Record("appear", this); _fixture.Finish(onComplete); }
    public override void OnDisappear(Action? onComplete) { _fixture.Record("disappear", this); _fixture.Finish(onComplete); }
    public override void OnBecameActive() => _fixture.Record("active", this);
    public override void OnBecameInactive() => _fixture.Record("inactive", this);
    protected override void OnDestroy() => _fixture.Record("released", this);
}

/// <summary>
/// The screens need no code of their own. They are separate types because the navigators choose a
/// screen by type and the trace prints the type's name.
/// </summary>
internal sealed class A : TracedStackScreen;
internal sealed class B : TracedStackScreen;
internal sealed class C : TracedStackScreen;
internal sealed class Pooled : TracedStackScreen;
internal sealed class Broken : TracedStackScreen;
internal sealed class X : TracedQueueScreen;
internal sealed class Y : TracedQueueScreen;
internal sealed class Z : TracedQueueScreen;
