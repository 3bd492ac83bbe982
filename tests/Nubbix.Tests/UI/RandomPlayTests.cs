using System.Numerics;
using Nubbix.UI.Vivarok;

namespace Nubbix.Tests.UI;

/// <summary>Monkey test of the UI: random taps (also during transitions), drags, Escape and focus loss.</summary>
public sealed class RandomPlayTests
{
    private static readonly int Actions = RandomRun.IsLong ? 20_000 : 1500;

    [Fact]
    public void Random_input_never_breaks_or_locks_the_interface()
    {
        var seed = RandomRun.Seed;
        using var ui = new InterfaceFixture(seed);
        var player = new RandomUiPlayer(ui, new Random(seed));
        ui.Run(2);
        var (nodes, tweens) = (Count(ui.Root), ui.Get<Tweens>().Count);

        for (var action = 1; action <= Actions; action++)
        {
            player.Act();
            if (action % 100 != 0)
                continue;
            // wait as long as the longest screen transition takes, plus a margin for what it triggers
            ui.Run(0.8);
            Assert.True(player.CanGoOn(), $"seed {seed}, action {action}: nothing can be tapped");
            ui.Run(1.2);
            Assert.True(!ui.Errors.Any(), $"seed {seed}, action {action}: {ui.Errors.FirstOrDefault()}");
            Assert.True(player.OpenScreens == player.ShownNodes, $"seed {seed}, action {action}: {player.Describe()}");
        }

        Assert.True(player.Commands > 100, $"only {player.Commands} commands were reached");
        player.CloseAll();
        ui.Run(3);
        Assert.Equal(nodes + player.PooledNodes, Count(ui.Root));
        Assert.Equal(tweens, ui.Get<Tweens>().Count);
    }

    internal static int Count(Node node) => 1 + node.Children.Sum(Count);
}

internal sealed class RandomUiPlayer
{
    private readonly InterfaceFixture _ui;
    private readonly Random _random;
    private readonly (string Name, Action Do)[] _commands;

    public RandomUiPlayer(InterfaceFixture ui, Random random)
    {
        (_ui, _random) = (ui, random);
        _commands =
        [
            ("Push", () => Screens.Push<WildScreen>()),
            ("Twice", () => { Screens.Push<WildScreen>(); Screens.Push<QuietWildScreen>(); }),
            ("Quiet", () => Screens.Push<QuietWildScreen>()),
            ("Slow", () => Screens.Push<SlowWildScreen>()),
            ("Pooled", () => Screens.Push<PooledWildScreen>()),
            ("Replace", () => _ = Screens.StackSize > 0 ? Screens.ReplaceWith<QuietWildScreen>() : Screens.Push<QuietWildScreen>()),
            ("Reset", () => Screens.ResetTo<WildScreen>()),
            ("Close", () => Screens.CreateCloseRequest(Screens.Current)),
            ("Broken", () => Assert.Throws<IOException>(() => Screens.ResetTo<BrokenScreen>())),
            ("Modal", () => ui.Modals.Enqueue<WildModal>()),
            ("Modals", () => { ui.Modals.Enqueue<WildModal>(); ui.Modals.CreateCloseRequest(ui.Modals.Enqueue<WildModal>()); }),
            ("Offer", () => Offers.Push<WildScreen>()),
            ("Load", () => ui.Get<Waits>().Forget(Load)),
            ("Lock", () => ui.Get<Waits>().Forget(Lock)),
            ("Header", () => ui.Get<Waits>().Forget(ChangeHeader)),
        ];
        var container = ui.Host.Game.Container;
        container.AddScreen<WildScreen>(NavigatorId.RootScreens, () => Build(new WildScreen()));
        container.AddScreen<QuietWildScreen>(NavigatorId.RootScreens, () => Build(new QuietWildScreen { Transition = TransitionType.InOutOnActivity }));
        container.AddScreen<SlowWildScreen>(NavigatorId.RootScreens, () => Build(new SlowWildScreen()));
        container.AddScreen<PooledWildScreen>(NavigatorId.RootScreens, () => Build(new PooledWildScreen { LeaveEnabledAfterHide = true }), isPoolable: true);
        container.AddScreen<WildScreen>(NavigatorId.RootOffers, () => Build(new WildScreen()));
        container.AddScreen<WildModal>(NavigatorId.RootModals, () => new WildModal().Build("first", new Vector2(620, 700), true, Buttons()));
        // this fixture has no egg room and no care screens to open
        foreach (var button in ui.Root.GetInChildren<Button>(withInactive: true).Where(button => button.Node.Name == "Loot boxes" || button.Node.Get<NeedButton>() is not null))
            button.IsInteractable = false;
        ui.Do(() => Screens.Push<WildScreen>());
        ui.Run(1);
        ui.Host.Do(Screens.Pop);
    }

    private StackNavigator Screens => _ui.Screens;
    private StackNavigator Offers => _ui.Get<StackNavigator>(NavigatorId.RootOffers);
    private QueueNavigator Loaders => _ui.Get<QueueNavigator>(NavigatorId.RootLoader);

    public string Describe() => string.Join("; ", _ui.Root.GetInChildren<BaseScreen>(withInactive: true)
        .Select(screen => $"{screen.Node.Path} {(screen.IsOpen ? "open" : "closed")} {(screen.Node.IsActive ? "shown" : "hidden")}"));

    public int Commands { get; private set; }
    public int OpenScreens => Screens.StackSize + Offers.StackSize + _ui.Modals.QueueSize + Loaders.QueueSize;
    public int ShownNodes => Screened("Screens") + Screened("Offers") + Screened("Modals") + Screened("Loader") - IdlePooled.Count();
    public int PooledNodes => IdlePooled.Sum(screen => RandomPlayTests.Count(screen.Node));

    private IEnumerable<PooledWildScreen> IdlePooled => _ui.Root.GetInChildren<PooledWildScreen>(withInactive: true).Where(screen => !screen.IsOpen);

    public void Act()
    {
        var input = _ui.Host.Game.Input;
        if (Screens.StackSize == 0)
            _ui.Do(() => Screens.Push<WildScreen>());
        switch (_random.Next(20))
        {
            case < 12:
                Tap(PlaceOfSomeButton() ?? Anywhere());
                break;
            case < 14:
                Tap(Anywhere());
                break;
            case < 16:
                _ui.Host.Drag(Anywhere(), Anywhere(), _random.Next(1, 6));
                break;
            case < 19:
                input.Press(Key.Back);
                break;
            default:
                input.Down(Input.Mouse, Anywhere());
                _ui.Run(0.02);
                if (_random.Next(2) == 0)
                {
                    // a window resize reaches the game only as a release of all input
                    input.ReleaseAll();
                    break;
                }
                _ui.Host.Game.SetFocus(false);
                _ui.Host.Game.SetFocus(true);
                break;
        }
        _ui.Run(_random.Next(8) / 60.0);
    }

    /// <summary>True if at least one button can be clicked.</summary>
    public bool CanGoOn() => Buttons(_ui.Root).Any(button =>
        button.CanBeClicked && _ui.Host.Game.Canvases.Hit(_ui.PlaceOf(button.Node))?.GetInParents<Button>() == button);

    public void CloseAll() => _ui.Host.Do(() =>
    {
        while (Screens.StackSize > 0)
            Screens.Pop();
        while (Offers.StackSize > 0)
            Offers.Pop();
        while (_ui.Modals.QueueSize > 0)
            _ui.Modals.Dequeue();
    });

    private void Tap(Vector2 place)
    {
        var input = _ui.Host.Game.Input;
        for (var tap = _random.Next(1, 3); tap > 0; tap--)
        {
            input.Down(Input.Mouse, place);
            input.Up(Input.Mouse, place);
        }
        _ui.Run(0.04);
    }

    private Vector2 Anywhere() => new(_random.Next(720), _random.Next(1280));

    private Vector2? PlaceOfSomeButton()
    {
        var buttons = Buttons(_ui.Root).Where(button => button.IsRunning).ToArray();
        return buttons.Length == 0 ? null : _ui.PlaceOf(buttons[_random.Next(buttons.Length)].Node);
    }

    private static IEnumerable<Button> Buttons(Node node) => node.GetInChildren<Button>();

    private int Screened(string layer) => _ui.Root.Children.First(child => child.Name == layer).Children.Count;

    private async Task Load()
    {
        var loader = Loaders.Enqueue<LoaderAlert>();
        await _ui.Get<Waits>().Delay(0.4);
        await Loaders.CreateCloseRequest(loader);
    }

    private async Task Lock()
    {
        var owner = new object();
        _ui.Get<UILocker>().Activate(owner);
        await _ui.Get<Waits>().Delay(0.3);
        _ui.Get<UILocker>().Deactivate(owner);
    }

    private async Task ChangeHeader()
    {
        var setup = new HeaderSetup(_random.Next(2) == 0, true, true, true, _random.Next(2) == 0, (LootBoxPanelPosition)_random.Next(2));
        _ui.Get<Header>().AddVisualSetup(setup);
        await _ui.Get<Waits>().Delay(1);
        _ui.Get<Header>().RemoveVisualSetup(setup);
    }

    private RectNode Build(FadingStackScreen screen) =>
        new RectNode(screen.GetType().Name, screen, new CanvasGroup(), new Image { Color = Look.Wall, IsTouchable = true }, Buttons()).Stretch();

    private RectNode Buttons()
    {
        var grid = new RectNode("Buttons", new GridLayout { Columns = 4, CellSize = new(130, 100), Spacing = 10 }) { SizeDelta = new(600, 500) };
        foreach (var (name, command) in _commands)
        {
            var button = new Button();
            button.Clicked += command;
            button.Clicked += () => Commands++;
            grid.Add(new RectNode(name, button, new Surface { Color = Look.Mood }, new RectNode("Text", new Label { Text = name, Size = 26 })));
        }
        return grid;
    }
}

internal class WildScreen : FadingStackScreen;
internal sealed class QuietWildScreen : FadingStackScreen;

/// <summary>Loads before it appears and unloads before it disappears.</summary>
internal sealed class SlowWildScreen : FadingStackScreen
{
    protected override Task BeforeAppearing() => Waits.Delay(0.5);
    protected override Task BeforeDisappearing() => Waits.Delay(0.1);
}

internal sealed class PooledWildScreen : FadingStackScreen;
internal sealed class WildModal : DefaultModal;
