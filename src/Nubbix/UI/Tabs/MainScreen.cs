using System.Numerics;
using Nubbix.Services.Analytics;
using Nubbix.UI.EggRoom;
using Nubbix.UI.Garden;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Tabs;

/// <summary>For tab screens that are notified when a screen covering the tabs has closed.</summary>
public interface IMainScreenActivationListener { void OnMainScreenActivation(); }

/// <summary>For tab screens that are notified when another screen covers the tabs.</summary>
public interface IMainScreenDeactivationListener { void OnMainScreenDeactivation(); }

/// <summary>The screen with the tab bar and the current tab's screen. Closing a tab's screen returns to the pet's tab.</summary>
public sealed class MainScreen : FadingStackScreen
{
    public const string InitialNavActionId = "MainScreen/InitialNavActionId";

    private readonly InvokableEvent<StackScreen> _onTabBarScreenChanged = new();

    [Inject] private readonly IReadOnlyList<IMainScreenNavAction> _actions = null!;
    [Inject] private readonly IAnalyticsService _analyticsService = null!;
    [Inject(NavigatorId.Tabs)] private readonly StackNavigator _tabNavigator = null!;
    [Inject(InitialNavActionId, Optional = true)] private readonly IMainScreenNavAction? _initialNavAction = null;

    public required TabBar TabBar { get; init; }
    public override StackScreen? Front => _tabNavigator.Front;

    /// <summary>Raised with the new screen when the player selects another tab.</summary>
    public Event<StackScreen> OnTabBarScreenChanged => _onTabBarScreenChanged;

    private IMainScreenNavAction Home => _actions.OfType<VivarokTabNavAction>().First();

    public static RectNode Template(Container scope)
    {
        // tab screens are laid out for the full height, so scale them down to fit above the bar
        var share = 1 - TabBar.Height / Camera.Screen.Y;
        var places = new RectNode("Places")
            { Anchor = new Vector2(0.5f, 1), Pivot = new Vector2(0.5f, 1), SizeDelta = Camera.Screen with { X = Camera.Screen.X / share }, Scale = new Vector3(share) };
        scope.Value(scope.Resolve<ScreenTemplates>(NavigatorId.RootScreens), NavigatorId.Tabs);
        StackNavigatorInstaller.Install(scope, NavigatorId.Tabs, places);
        var bar = TabBar.Template();
        var screen = new MainScreen { TabBar = bar.Get<TabBar>()! };
        var node = new RectNode("Main", screen, new CanvasGroup(), places, bar).Stretch();
        TabBarTutorialInstaller.Install(scope, node, screen.TabBar);
        return node;
    }

    /// <summary>Returns the context that opens the screen on a given tab instead of the pet's.</summary>
    public static Action<Container> GetContextDecorator(IMainScreenNavAction initialAction) => scope => scope.Value(initialAction, InitialNavActionId);

    public void Navigate(IMainScreenNavAction action)
    {
        TabBar.SelectTab(action.TargetTabId, isAnimated: false);
        action.Navigate(_tabNavigator);
    }

    /// <summary>Returns to the pet's tab. Does nothing on the tabs of the pet, the egg room and the garden, which have their own scenes.</summary>
    public void GoBack()
    {
        if (Front is not (VivarokScreen or EggRoomScreen or GardenScreen))
            Navigate(Home);
    }

    public override void OnBecameActive()
    {
        base.OnBecameActive();
        (Front as IMainScreenActivationListener)?.OnMainScreenActivation();
    }

    public override void OnBecameInactive()
    {
        base.OnBecameInactive();
        (Front as IMainScreenDeactivationListener)?.OnMainScreenDeactivation();
    }

    protected override void OnWake()
    {
        TabBar.OnSelect.AddListener(HandleTabSelect);
        _tabNavigator.EventsProvider.AddOnActiveScreenChangeListener(change => Follow(change.Screen));
        Navigate(_initialNavAction ?? Home);
    }

    private void Follow(StackScreen? screen)
    {
        if (screen is null)
            Navigate(Home);
    }

    private void HandleTabSelect(string activeId)
    {
        if (_actions.FirstOrDefault(action => action.TargetTabId == activeId) is not { } action)
            return;
        var before = Front;
        action.Navigate(_tabNavigator);
        // a tab whose scene must load first opens later, in a new MainScreen
        if (Front is { } screen && screen != before)
            _onTabBarScreenChanged.Invoke(screen);
        _analyticsService.TrackEvent("tabbar", "tab_selected", new() { ["tab"] = activeId });
        _analyticsService.TrackEvent("tabbar", $"{activeId.ToLowerInvariant()}_selected");
    }
}
