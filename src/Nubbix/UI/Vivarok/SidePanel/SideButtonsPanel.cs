/*
 * Builds the side panel and keeps its height in step with its active entries and its collapsed or
 * expanded state. Open and Close go through SetStatus, which updates IsExpanded, resizes the
 * panel, switches the bubble triggers and then raises OnStatusChange. Context signals close the
 * panel, and a binding on OpenCount resizes it when entries come or go. The installer creates the
 * panel and registers it in the container, from which the expand button and its badge get it.
 */
using System.Numerics;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.CrossPromo;
using Nubbix.UI.Customization;
using Nubbix.UI.EggRoom;
using Nubbix.UI.Garden;
using Nubbix.UI.MiniGames;
using Nubbix.UI.Offers;
using Nubbix.UI.Shop;
using Nubbix.UI.Tasks;

namespace Nubbix.UI.Vivarok;

/// <summary>The home's side panel of navigation buttons. Two are visible until it is expanded. Hidden during the main tutorial.</summary>
public sealed class SideButtonsPanel : DataBindingView
{
    public const float Width = 100;

    private const int EntriesInView = 2;
    private const float TopOffset = 6, BottomOffset = 40;
    private const float UnfoldTime = 0.75f;

    private readonly InvokableEvent<bool> _onStatusChange = new();

    [Inject] private readonly SignalBus _signalBus = null!;
    [Inject] private readonly ITutorialService _tutorialService = null!;
    [Inject] private readonly BubbleTriggerHandler _bubbleTriggerHandler = null!;
    [Inject] private readonly Tweens _tweens = null!;

    public required RectNode Entries { get; init; }
    public required RectNode ExpandButton { get; init; }

    public bool IsExpanded { get; private set; }
    public Event<bool> OnStatusChange => _onStatusChange;

    // the next two properties are read every frame, so they use loops that don't allocate

    /// <summary>True if the collapsed panel hides a highlighted entry.</summary>
    public bool HidesHighlightedEntry
    {
        get
        {
            var (entries, open) = (Entries.Children, 0);
            for (var i = 0; i < entries.Count && !IsExpanded; i++)
            {
                // The counter advances for active entries only, so just the third and later open
                // ones are tested. With active, inactive, active, active, the fourth child is the
                // first that can return true.
                if (entries[i].IsActive && ++open > EntriesInView && entries[i].Get<GameActivityHighlighter>() is { IsActive: true })
                    return true;
            }
            return false;
        }
    }

    private int OpenCount
    {
        get
        {
            var (entries, open) = (Entries.Children, 0);
            for (var i = 0; i < entries.Count; i++)
                open += entries[i].IsActive ? 1 : 0;
            return open;
        }
    }

    private IEnumerable<RectNode> OpenEntries => Entries.Children.OfType<RectNode>().Where(entry => entry.IsActive);
    /// <summary>
    /// With the button shown and entries 88 high, five open entries give 6 + 40 + 2 * 88 = 222
    /// collapsed and 6 + 40 + 5 * 88 = 486 expanded. The result depends on ExpandButton.IsActive,
    /// so Resize sets that first.
    /// </summary>
    private float Height => TopOffset + (ExpandButton.IsActive ? BottomOffset : 0) + (IsExpanded ? OpenEntries : OpenEntries.Take(EntriesInView)).Sum(entry => entry.Size.Y);

    public static RectNode Template(bool hasBottomPanel, bool hasTabs)
    {
        // The wardrobe is spliced into places below, so it appears only with neither a bottom
        // panel nor tabs.
        RectNode[] wardrobe = hasBottomPanel ? [] : [CustomizationSideButton.Template()];
        RectNode[] places = hasTabs ? [] : [MiniGamesSideButton.Template(), GardenSideButton.Template(), TasksSideButton.Template(), EggRoomSideButton.Template(), .. wardrobe];
        // Order matters here: the first two active entries are the ones that a collapsed panel
        // shows.
        var entries = new RectNode("Entries",
            [new Clip(), new ColumnLayout { Align = Align.Top }, .. places, ShopSideButton.Template(), SettingsSideButton.Template(), CrossPromoButton.Template(), LimitedOfferButton.Template()])
            .Stretch(top: TopOffset, bottom: BottomOffset);
        var expand = SidePanelExpandButton.Template(BottomOffset);
        return new RectNode("Side panel", new SideButtonsPanel { Entries = entries, ExpandButton = expand }, new ComponentOffsetAnimation { FromOffset = new Vector3(-160, 0, 0) },
            Look.Sheet(32), entries, expand)
            { Anchor = Vector2.UnitY, Pivot = Vector2.UnitY, AnchoredPosition = new Vector2(16, hasBottomPanel ? -125 : -222), SizeDelta = new Vector2(Width) };
    }

    /// <summary>Whether the panel currently extends down far enough to overlap the given button at the screen's left edge. Such a button must be hidden.</summary>
    public bool Reaches(RectNode button) => Rect.MiddleOnScreen.Y - Rect.Size.Y / 2 <= button.MiddleOnScreen.Y + button.Size.Y / 2;

    public void Open() => SetStatus(true, animated: true);
    public void Close() => SetStatus(false, animated: true);

    public void SetStatus(bool isExpanded, bool animated)
    {
        // Repeated requests end here, so a context signal that reaches a closed panel neither
        // resizes it nor raises OnStatusChange.
        if (isExpanded == IsExpanded)
            return;
        // Must be set before Resize, which derives the height and the button's visibility from it.
        IsExpanded = isExpanded;
        Resize(animated);
        _bubbleTriggerHandler.SetEnabled(!isExpanded);
        _onStatusChange.Invoke(isExpanded);
    }

    protected override void OnWake()
    {
        _signalBus.Subscribe<ContextChangeEventInfo>(Close, Lifetime);
        _signalBus.Subscribe<ContextActivatedSignal>(Close, Lifetime);
        _signalBus.Subscribe<GameFlowTutorialCompleted>(() => Node.IsActive = true, Lifetime);
        // Catches entries that are activated or deactivated elsewhere, which SetStatus doesn't
        // see.
        BindData(() => OpenCount, _ => Resize(animated: false));
        // During the main tutorial this hides the panel until the GameFlowTutorialCompleted
        // subscription above shows it.
        Node.IsActive = _tutorialService.IsGameFlowTutorialCompleted();
    }

    private void Resize(bool animated)
    {
        // keep the button of an expanded panel whose extra entry has gone, or the player couldn't collapse it
        ExpandButton.IsActive = IsExpanded || OpenCount > EntriesInView;
        // Without the button, the entries also take the 40 units at the bottom, which Height then
        // leaves out.
        Entries.Stretch(top: TopOffset, bottom: ExpandButton.IsActive ? BottomOffset : 0);
        // An unfinished resize would otherwise go on changing the size that is set below.
        _tweens.Kill(Rect);
        if (animated)
            _tweens.SizeTo(Rect, new Vector2(Width, Height), UnfoldTime).Ease(Ease.InOutCubic);
        else
            Rect.SizeDelta = new Vector2(Width, Height);
    }
}

public static class SideButtonsPanelInstaller
{
    public static RectNode Install(Container container)
    {
        var panel = SideButtonsPanel.Template(container.Resolve<IRemoteConfigService>().GetValue("useBottomTabbar").BoolValue, container.Resolve<Places>().HaveTabs);
        container.Value(panel.Get<SideButtonsPanel>()!);
        return panel;
    }
}
