using System.Numerics;
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Properties;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Vivarok;

/// <summary>The panel of need gauges at the bottom of the screen; each opens its care screen. Its width follows the number of visible entries.</summary>
public sealed class BottomPanel : DataBindingView
{
    /// <summary>Height of the panel's centre above the screen's bottom edge, in UI units.</summary>
    public const float Middle = Margin + Height / 2;

    private const float Height = 104;
    private const float MarkedHeight = 132;
    private const float Margin = 16;
    private const float GrowthTime = 0.4f;
    private const float Width = 580, Padding = 24;

    [Inject] private readonly SignalBus _signalBus = null!;
    [Inject] private readonly ContextControlSystem _contextControlSystem = null!;
    [Inject] private readonly IPropertiesService _propertiesService = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfigService = null!;
    [Inject] private readonly Tweens _tweens = null!;

    /// <summary>Width of one entry: there is one for each need, plus the wardrobe.</summary>
    private static float EntryWidth => (Width - Padding) / (Need.All.Count + 1);

    public required RectNode Row { get; init; }
    public IReadOnlyList<PropertyLevelView> Views { get; private set; } = [];

    public static RectNode Template()
    {
        var row = new RectNode("Needs", [new RowLayout { Align = Align.Bottom }, .. Need.All.Select(Entry), BottomPanelCustomizationButton.Template(new(EntryWidth, Height))]).Stretch();
        return new RectNode("Bottom panel", new BottomPanel { Row = row }, new Surface { Color = Look.Panel, Lip = Look.PanelLip, Radius = 44 }, row)
            { Anchor = new Vector2(0.5f, 0), Pivot = new Vector2(0.5f, 0), AnchoredPosition = new Vector2(0, Margin), SizeDelta = new Vector2(Width, Height) };
    }

    public void SetActiveProperties(IReadOnlyCollection<ContextType> types) => PropertyLevelView.ShowOnly(Views, types);

    public Task SelectProperty(ContextType type, bool switchedByUser) => _contextControlSystem.ActivateSpecificContext(type, switchedByUser);

    /// <summary>Highlights a need's gauge, unless its care screen is already open.</summary>
    public void HighlightProperty(ContextType type)
    {
        if (View(type) is { IsActive: false } view)
            view.Highlight();
    }

    protected override void OnWake()
    {
        Views = [.. Node.GetInChildren<PropertyLevelView>()];
        foreach (var view in Views)
            view.SetProperty(_propertiesService.PropertiesSet.Get(view.Need.Property)!);
        _signalBus.Subscribe<ContextChangeEventInfo>(OnContextChanged, Lifetime);
        _signalBus.Subscribe<PropertyLevelRequireSignal>(OnPropertyRequired, Lifetime);
        Node.IsActive = _remoteConfigService.GetValue("useBottomTabbar").BoolValue;
        BindData(() => Row.Children.Count(entry => entry.IsActive), Grow);
    }

    /// <summary>Highlights the gauge of the care screen that is open at the start, as no change signal is fired for it.</summary>
    protected override void OnStart()
    {
        if (_contextControlSystem.CurrentContext is { } current)
            View(current.ContextType)?.SetActive(true);
    }

    private void Grow(int entries)
    {
        _tweens.Kill(Row);
        // at least two entries wide, or a single highlighted entry would cover nearly all of the panel
        var (panel, from, to) = (Rect, Rect.SizeDelta.X, Padding + Math.Max(2, entries) * EntryWidth);
        _tweens.To(Row, from, to, GrowthTime, width => panel.SizeDelta = new Vector2(width, Height)).Ease(Ease.OutBack);
    }

    private void OnContextChanged(ContextChangeEventInfo change)
    {
        foreach (var view in Views)
            view.SetActive(view.Need.Context == change.CurrentContextType);
    }

    private void OnPropertyRequired(PropertyLevelRequireSignal required)
    {
        if (IsRunning && Need.All.FirstOrDefault(need => need.Property == required.Property.Type) is { } need)
            HighlightProperty(need.Context);
    }

    private PropertyLevelView? View(ContextType type) => Views.FirstOrDefault(view => view.Need.Context == type);

    private static RectNode Entry(Need need)
    {
        var width = EntryWidth;
        var mark = new Surface { Color = need.Color, Radius = 36 };
        var actionLabel = new Label { Size = 25, Color = Look.Ink };
        var view = new PropertyLevelView { Need = need, Mark = mark, Caption = actionLabel, NotActiveSize = new(width, Height), ActiveSize = new(width, MarkedHeight) };
        var gauge = view.Gauge();
        (gauge.Anchor, gauge.AnchoredPosition, gauge.Scale) = (new Vector2(0.5f, 1), new Vector2(0, -40), new Vector3(0.9f));
        var tile = new RectNode("Mark", mark).Stretch(left: Math.Max(2, width / 2 - 76), right: Math.Max(2, width / 2 - 76));
        var caption = Caption.Template(need.ActionKey, actionLabel);
        (caption.Anchor, caption.AnchoredPosition, caption.SizeDelta) = (new Vector2(0.5f, 0), new Vector2(0, 17), new Vector2(width, 30));
        return new RectNode(need.Property.ToString(), view, new CanvasGroup(), view.Button, new NeedButton(need.Context), new ButtonSound(), tile, gauge, caption) { SizeDelta = view.NotActiveSize };
    }
}

/// <summary>Insets the care screens to leave room for the bottom panel or the tab bar.</summary>
public sealed class VivarokNavigatorBottomPanelOffset : Component
{
    [Inject] private readonly IRemoteConfigService _remoteConfigService = null!;

    [Inject] private readonly Places _places = null!;

    protected override void OnWake() => Rect.Stretch(bottom: _places.HaveTabs || _remoteConfigService.GetValue("useBottomTabbar").BoolValue ? 120 : 50);
}

public static class BottomPanelInstaller
{
    public static RectNode Install(Container container)
    {
        var panel = BottomPanel.Template();
        container.Value(panel.Get<BottomPanel>()!);
        return panel;
    }
}
