/*
 * Builds the row of tabs and tracks which one is open. A press travels from a tab's button through
 * its OnPress to HandleTabPress, which selects the tab and then raises OnSelect, where MainScreen
 * navigates. SelectTab itself raises nothing, so MainScreen.Navigate can highlight a tab without
 * starting a second navigation.
 */
using System.Numerics;

namespace Nubbix.UI.Tabs;

/// <summary>The tab bar at the bottom of the screen. The open tab is highlighted.</summary>
public sealed class TabBar : Component
{
    public const float Height = 112;

    private const float SelectTime = 0.3f;

    private readonly InvokableEvent<string> _onSelect = new();
    private bool _isHidden;

    public required IReadOnlyList<TabBarTab> Tabs { get; init; }
    public string? ActiveTabId { get; private set; }

    /// <summary>Raised with the id of the tab that the player has pressed.</summary>
    public Event<string> OnSelect => _onSelect;

    public static RectNode Template()
    {
        var games = new GamesTabBadge();
        RectNode[] tabs =
        [
            TabBarTab.Template("Vivarok", "tabs/pet", new TabBabTabIcon("things/heart"), new VivarokTabBadge()),
            TabBarTab.Template("Games", "home/games", new TabBabTabIcon("things/star"), games),
            TabBarTab.Template("EggRoom", "home/eggs", new TabBabTabIcon("icons/egg") { Color = Look.Energy }, new EggsTabBadge()),
            TabBarTab.Template("Garden", "home/garden", new TabBabTabIcon("things/sprout"), new GardenTabBadge()),
            TabBarTab.Template("Customization", "wardrobe/dress", new CustomizationTabBarIcon { Color = Look.Food }, new CustomizationTabBadge()),
            TabBarTab.Template("Tasks", "home/tasks", new TabBabTabIcon("things/tasks"), new TasksTabBadge()),
        ];
        // The badges sit inside the tabs, so they are collected once those are built. The games
        // badge must be left out, since its own active state would hide it.
        games.OtherTabBadges = [.. tabs.SelectMany(tab => tab.GetInChildren<BaseTabBadge>(withInactive: true)).Where(badge => badge != games)];
        var ground = new RectNode("Ground", new Image { Color = Look.Panel, IsTouchable = true }).Stretch();
        var row = new RectNode("Row", [new RowLayout(), .. tabs]).Stretch();
        return new RectNode("Tab bar", new TabBar { Tabs = [.. tabs.Select(tab => tab.Get<TabBarTab>()!)] }, ground, row)
            { AnchorMin = Vector2.Zero, AnchorMax = Vector2.UnitX, Pivot = new Vector2(0.5f, 0), SizeDelta = new Vector2(0, Height) };
    }

    public void SelectTab(string id, bool isAnimated)
    {
        // An unknown id leaves the highlight and ActiveTabId as they were.
        if (Tabs.FirstOrDefault(tab => tab.Id == id) is not { } selected)
            return;
        // While the bar is hidden, tabs take their new look without animation even if the caller
        // asks for one.
        foreach (var tab in Tabs)
            tab.SetActive(tab == selected, isAnimated && !_isHidden, SelectTime);
        ActiveTabId = id;
    }

    public void SetActive(bool status)
    {
        _isHidden = !status;
        Node.IsActive = status;
    }

    protected override void OnWake()
    {
        foreach (var tab in Tabs)
            tab.OnPress.AddListener(HandleTabPress);
    }

    private void HandleTabPress(TabBarTab pressedTab)
    {
        // Selecting first means that listeners of OnSelect already see the new ActiveTabId.
        SelectTab(pressedTab.Id, isAnimated: true);
        _onSelect.Invoke(pressedTab.Id);
    }
}
