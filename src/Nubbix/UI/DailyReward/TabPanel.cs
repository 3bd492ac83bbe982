/*
 * Provides a row of tabs of which one is selected at a time. A click goes from a tab's Button
 * through OnPress to TabPanel.HandleTabPress, which deselects the old tab and selects the new one
 * with SetSelected. Each TabView then animates its own width, colour and name through Show. The
 * content nodes aren't added to the tree here: whoever creates the tabs must place them, and the
 * tabs only set whether they are active.
 */
using System.Numerics;

namespace Nubbix.UI.DailyReward;

/// <summary>A row of tabs that shows the selected tab's content. The first tab starts selected.</summary>
public sealed class TabPanel(params TabView[] tabs) : Component
{
    /// <summary>
    /// Needs at least one tab, or creating the panel throws.
    /// </summary>
    private TabView _currentTab = tabs[0];

    public RectNode Template() => new("Tabs", [this, new RowLayout { Spacing = 14 }, .. tabs.Select(tab => tab.Template())]);

    protected override void OnStart()
    {
        foreach (var tab in tabs)
        {
            tab.OnPress.AddListener(HandleTabPress);
            // Runs for every tab, so the contents of the unselected ones are hidden from the
            // start, without a visible change.
            tab.SetSelected(tab == _currentTab, isAnimated: false);
        }
    }

    private void HandleTabPress(TabView pressed)
    {
        // Without this check, pressing the open tab would switch its content off and on again and
        // replay the animations.
        if (pressed == _currentTab)
            return;
        _currentTab.SetSelected(false, isAnimated: true);
        _currentTab = pressed;
        _currentTab.SetSelected(true, isAnimated: true);
    }
}

/// <summary>One tab. While it is selected, it is wider and shows its name and its content.</summary>
public sealed class TabView(string textKey, string icon, RectNode content) : Component
{
    private const float InactiveWidth = 96, ActiveWidth = 270, Height = 88, ChangeTime = 0.2f;

    private readonly InvokableEvent<TabView> _onPress = new();
    private readonly Surface _tabImage = new();
    private readonly CanvasGroup _tabText = new();

    [Inject] private readonly Tweens _tweens = null!;

    /// <summary>
    /// The selection now displayed, from 0 (narrow) to 1 (wide). Animations start from it, so a tab
    /// pressed halfway through a change goes on from there without a jump.
    /// </summary>
    private float _selection;

    public Event<TabView> OnPress => _onPress;

    public RectNode Template()
    {
        var picture = Icon.Template(icon, Color.White, 52).In(InactiveWidth / 2, 3);
        // Anchored to the left edge, the icon stays 48 from it while the tab widens, which is the
        // middle of a narrow tab.
        picture.Anchor = new Vector2(0, 0.5f);
        var name = Caption.Template(textKey, new Label { Size = 36, Color = Color.White, Fits = true }).Sized(160, 56);
        return new RectNode(icon, this, new Button(), new ButtonSound(), _tabImage, picture, new RectNode("Name", _tabText, name).In(32, 3));
    }

    public void SetSelected(bool isSelected, bool isAnimated)
    {
        // The content switches at once; only the tab itself is animated.
        content.IsActive = isSelected;
        // A running animation must stop first, or it would go on writing its own values over the
        // new ones.
        _tweens.Kill(this);
        if (isAnimated)
            _tweens.To(this, _selection, isSelected ? 1 : 0, ChangeTime, Show);
        else
            Show(isSelected ? 1 : 0);
    }

    protected override void OnWake() => Node.Get<Button>()!.Clicked += () => _onPress.Invoke(this);

    private void Show(float selection)
    {
        _selection = _tabText.Alpha = selection;
        _tabImage.Color = Color.Lerp(Look.Level, Look.Food, selection);
        // Width follows the selection: at 0.5 the tab is halfway between 96 and 270, at 183.
        Rect.SizeDelta = new Vector2(float.Lerp(InactiveWidth, ActiveWidth, selection), Height);
    }
}
