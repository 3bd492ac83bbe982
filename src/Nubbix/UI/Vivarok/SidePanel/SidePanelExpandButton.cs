/*
 * Toggles the side panel and mirrors its state. A press only calls Open or Close on the panel; the
 * arrow and the back button follow from the panel's OnStatusChange, so they also stay right when a
 * context signal closes it. The badge polls HidesHighlightedEntry through its own binding.
 */
using System.Numerics;
using Nubbix.Services.Analytics;

namespace Nubbix.UI.Vivarok;

/// <summary>Expands and collapses the side panel. Its hit area extends below the panel's bottom edge, so that it is easy to hit.</summary>
public sealed class SidePanelExpandButton(RectNode arrow) : Component
{
    private const float TurnTime = 0.3f;

    [Inject] private readonly SideButtonsPanel _panel = null!;
    [Inject] private readonly IAnalyticsService _analyticsService = null!;
    [Inject] private readonly Tweens _tweens = null!;

    public static RectNode Template(float height)
    {
        const float reach = 88;
        var arrow = Icon.Template("unfold", Look.Ink, 34);
        var badge = new Image { Color = Look.Food, Radius = 9 };
        (arrow.Anchor, arrow.AnchoredPosition) = (new Vector2(0.5f, 1), new Vector2(0, -height / 2 + 4));
        // The pivot is the top edge, placed height above the panel's bottom. With a height of 40
        // and a reach of 88, the hit area ends 48 units below the panel.
        return new RectNode("Expand", new Button(), new ButtonSound(), new BackButton(), new SidePanelExpandButton(arrow), arrow,
            new RectNode("Badge", new SidePanelExpandButtonBadge(badge), badge) { Anchor = Vector2.One, AnchoredPosition = new Vector2(-20, -height / 2 + 4), SizeDelta = new Vector2(18) })
            { Anchor = new Vector2(0.5f, 0), Pivot = new Vector2(0.5f, 1), AnchoredPosition = new Vector2(0, height), SizeDelta = new Vector2(SideButtonsPanel.Width, reach) };
    }

    protected override void OnWake()
    {
        Node.Get<Button>()!.Clicked += HandlePress;
        _panel.OnStatusChange.AddListener(Show, Lifetime);
        // OnStatusChange reports only changes, so the initial state is applied here.
        Show(_panel.IsExpanded);
    }

    private void HandlePress()
    {
        // Tracked before the toggle, as the event name depends on the state before the press.
        _analyticsService.TrackEvent("side_panel", _panel.IsExpanded ? "collapse" : "expand");
        if (_panel.IsExpanded)
            _panel.Close();
        else
            _panel.Open();
    }

    private void Show(bool isExpanded)
    {
        // The back button is enabled only while there is an expanded panel to collapse.
        Node.Get<BackButton>()!.Enabled = isExpanded;
        _tweens.Kill(arrow);
        _tweens.TurnTo(arrow, new Vector3(0, 0, isExpanded ? 180 : 0), TurnTime);
    }
}

/// <summary>A dot on the expand button, shown while the collapsed panel hides a highlighted entry.</summary>
public sealed class SidePanelExpandButtonBadge(Graphic badge) : DataBindingView
{
    [Inject] private readonly SideButtonsPanel _panel = null!;

    protected override void OnWake() => BindData(() => _panel.HidesHighlightedEntry, isShown => badge.Enabled = isShown);
}
