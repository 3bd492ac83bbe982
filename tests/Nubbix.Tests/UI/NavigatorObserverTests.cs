namespace Nubbix.Tests.UI;

public sealed class NavigatorObserverTests : IDisposable
{
    private readonly InterfaceFixture _interface = new();
    private readonly NavigatorObserver _observer;
    private readonly List<string> _trace = [];

    public NavigatorObserverTests()
    {
        var container = _interface.Host.Game.Container;
        var care = new RectNode("Care");
        _interface.Root.Add(care);
        _interface.Host.Do(() =>
        {
            StackNavigatorInstaller.Install(container, NavigatorId.Vivarok, care);
            container.AddScreen<PlainScreen>(NavigatorId.Vivarok, PlainScreen.Template);
            NavigatorObserverInstaller.Install(container);
        });
        _observer = container.Resolve<NavigatorObserver>();
        _observer.RootNavigatorScreenChanged.AddListener(screen => _trace.Add($"root {screen?.GetType().Name ?? "none"}"));
        _observer.VivarokNavigatorChanged.AddListener(screen => _trace.Add($"care {screen?.GetType().Name ?? "none"}"));
    }

    public void Dispose() => _interface.Dispose();

    [Fact]
    public void Components_are_notified_when_their_screen_becomes_or_stops_being_current()
    {
        var first = _interface.Push<PlainScreen>();
        first.Node.Add(new Reacting(_trace, "first"));
        first.Node.Add(new RectNode("Hidden", new Reacting(_trace, "hidden")) { IsActive = false });
        _interface.Run(0.02);
        _interface.Do(() => _interface.Screens.Push<QuietScreen>());
        _interface.Do(() => _interface.Screens.ReplaceWith<PlainScreen>());
        _interface.Run(0.02);
        Assert.Equal(["first appears", "root PlainScreen", "first disappears", "root PlainScreen"], _trace);
    }

    [Fact]
    public void The_care_screens_are_followed_until_none_is_left()
    {
        var care = _interface.Get<StackNavigator>(NavigatorId.Vivarok);
        _interface.Do(() => care.Push<PlainScreen>());
        _interface.Run(0.02);
        _interface.Host.Do(care.Pop);
        _interface.Run(0.02);

        Assert.Equal(["care PlainScreen", "care none"], _trace);
        Assert.Null(_observer.CurrentVivarekNavigatorScreen);
    }

    private sealed class Reacting(List<string> trace, string name) : Component, IReactOnScreenAppear, IReactOnScreenDisappear
    {
        public void OnAppear() => trace.Add($"{name} appears");
        public void OnDisappear() => trace.Add($"{name} disappears");
    }
}
