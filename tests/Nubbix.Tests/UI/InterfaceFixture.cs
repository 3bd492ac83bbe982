/*
 * Runs the root interface without a window for the tests of headers, hands and screens. The
 * fixture is its own scene template: the constructor hands it to a HeadlessHost, and Build creates
 * the root canvas and registers the texts and test screens there. Tests then reach the navigators
 * and other services through Get, change things through Do or Push, and advance time with Run.
 * Most of the screens are empty variants that differ in type, pooling or transition.
 */
using System.Numerics;

namespace Nubbix.Tests.UI;

/// <summary>Test fixture with the root UI, no game scene and a few test screens.</summary>
internal sealed class InterfaceFixture : SceneTemplate, IDisposable
{
    private readonly HeadlessHost _host;
    private readonly DrawList _picture = new();

    public InterfaceFixture(int seed = 1)
    {
        // _host is assigned only when the HeadlessHost constructor returns, so nothing called from
        // inside it may use Get, Screens or Host. Draw needs _host as well and has to come second.
        _host = new HeadlessHost(this, seed);
        Draw();
    }

    public HeadlessHost Host => _host;
    public RectNode Root { get; private set; } = null!;
    public StackNavigator Screens => Get<StackNavigator>(NavigatorId.RootScreens);
    public QueueNavigator Modals => Get<QueueNavigator>(NavigatorId.RootModals);
    public IEnumerable<LogEntry> Errors => _host.Log.Where(entry => entry.Level == LogLevel.Error);

    public T Get<T>(string? id = null) => _host.Game.Container.Resolve<T>(id);

    public override void Build(Scene scene)
    {
        Root = RootCanvas.Build(scene.Container, scene.Root);
        var container = scene.Container;
        container.AddTexts(("first", "First"), ("second", "Second"), ("wait", "Please wait"));
        container.AddScreen<PlainScreen>(NavigatorId.RootScreens, PlainScreen.Template);
        container.AddScreen<QuietScreen>(NavigatorId.RootScreens, QuietScreen.Template);
        container.AddScreen<PooledScreen>(NavigatorId.RootScreens, PooledScreen.Template, isPoolable: true);
        // Registering the screen succeeds; the exception comes when the factory is called to make
        // it.
        container.AddScreen<BrokenScreen>(NavigatorId.RootScreens, () => throw new IOException("no such picture"));
        // PlainModal is registered once for each layer, so a test can open the same modal in
        // either queue.
        foreach (var layer in new[] { NavigatorId.RootModals, NavigatorId.RootAlerts })
            container.AddScreen<PlainModal>(layer, () => new PlainModal().Build("first", new Vector2(500, 400)));
        container.AddScreen<PooledModal>(NavigatorId.RootModals, () => new PooledModal().Build("first", new Vector2(500, 400)), isPoolable: true);
        container.AddScreen<WaitingModal>(NavigatorId.RootModals, () => new WaitingModal().Build("wait", new Vector2(500, 400), hasCross: false));
        container.AddScreen<LowModal>(NavigatorId.RootModals, () => new LowModal { LowerModal = true }.Build("second", new Vector2(500, 400)));
    }

    /// <summary>Steps and draws frames, as the real window does.</summary>
    public void Run(double seconds)
    {
        // Counts whole frames of 1/60 s and rounds up: 0.02 s gives two frames and 0.01 s gives
        // one. The small limit keeps rounding errors in the subtraction from adding a frame.
        for (var left = seconds; left > 1e-6; left -= 1 / 60.0)
            Draw();
    }

    public T Push<T>() where T : StackScreen => Do(() => Screens.Push<T>());

    /// <summary>
    /// The host's Do takes an action without a result, so the value is carried out through a local
    /// variable.
    /// </summary>
    public T Do<T>(Func<T> make)
    {
        T made = default!;
        _host.Do(() => made = make());
        return made;
    }

    /// <summary>Returns the screen position of an element's centre.</summary>
    public Vector2 PlaceOf(Node node) => ((RectNode)node).MiddleOnScreen;

    public void Click(Node node) => _host.Click(PlaceOf(node));

    public void PressBack()
    {
        _host.Game.Input.Press(Key.Back);
        _host.Step();
    }

    public void Dispose() => _host.Dispose();

    private void Draw()
    {
        _host.Step();
        // The same list serves every frame, so it is emptied first; otherwise the old frame's
        // contents would stay in it.
        _picture.Clear();
        _host.Game.Canvases.Draw(_picture);
    }
}

internal class PlainScreen : FadingStackScreen, IHeaderSetupProvider
{
    public HeaderSetup HeaderSetup { get; set; } = new(true, true, true, true, false, LootBoxPanelPosition.Center);

    public static RectNode Template() => Build(new PlainScreen());

    /// <summary>
    /// Node name and label come from the runtime type, so a derived screen that passes itself in is
    /// labelled with its own name.
    /// </summary>
    protected static RectNode Build(FadingStackScreen screen) =>
        new RectNode(screen.GetType().Name, screen, new CanvasGroup(), new Image { Color = Look.Wall, IsTouchable = true },
            new RectNode("Text", new Label { Text = screen.GetType().Name }), new RectNode("Panel", new Surface()) { Size = new(300, 200) }).Stretch();
}

/// <summary>A test screen that fades in when it becomes active and out when it becomes inactive.</summary>
internal sealed class QuietScreen : PlainScreen
{
    /// <summary>
    /// Hides the inherited Template, which would build a PlainScreen. Registrations must name the
    /// derived type's own method.
    /// </summary>
    public static new RectNode Template() => Build(new QuietScreen { Transition = TransitionType.InOutOnActivity });
}

internal sealed class PooledScreen : PlainScreen
{
    public static new RectNode Template() => Build(new PooledScreen());
}

internal sealed class BrokenScreen : PlainScreen;
internal sealed class PlainModal : DefaultModal;
internal sealed class PooledModal : DefaultModal;
internal sealed class WaitingModal : DefaultModal;
internal sealed class LowModal : DefaultModal;
