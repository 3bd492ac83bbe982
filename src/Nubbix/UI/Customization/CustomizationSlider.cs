using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Customization;

/// <summary>A scrolling row of wardrobe item cards. An action on one card refreshes all of them.</summary>
public sealed class CustomizationSlider : Component
{
    private readonly CardStrip _strip = new();
    private readonly CustomizationRoadmapBanner _roadmapBanner = new();
    private readonly CustomizationSubscribeBanner _subscribeBanner = new();
    private readonly List<CustomizationSliderItem> _items = [];

    [Inject] private readonly ICustomizationService _customization = null!;

    /// <summary>True in preview mode, in which no banners about how to get an item are shown.</summary>
    public bool IsPreview { get; init; }

    public RectNode Template(RectNode title) => new RectNode("Slider", this, _roadmapBanner.Template(), _subscribeBanner.Template(), _strip.Template(title)).Stretch();

    /// <summary>Adds the cards of one wardrobe slot, such as the hat. The first card is the default item, or one that empties the slot.</summary>
    public void CreateItems(IEnumerable<BaseCustomizationItemConfig> configs, CustomizationType slot, bool selectImmediately = false)
    {
        var defaultItem = slot is CustomizationType.Body or CustomizationType.Eyes ? _customization.DefualtProfile[slot] : null;
        foreach (var config in configs.Where(config => config != defaultItem).Prepend(defaultItem))
            Add(new CustomizationSliderItem(config, slot) { SelectImmediately = selectImmediately });
    }

    /// <summary>Adds the cards of an outfit: its own card, then its items.</summary>
    public void CreateItems(RectNode chest, IEnumerable<BaseCustomizationItemConfig> configs)
    {
        _strip.Add(chest);
        foreach (var config in configs)
            Add(new CustomizationSliderItem(config, config.GetCustomizationTypeByType()));
        Waits.Forget(_strip.RollIn);
    }

    public void RefreshViews(BaseCustomizationItemConfig? config = null, CustomizationBanner banner = CustomizationBanner.None)
    {
        foreach (var item in _items)
            item.Refresh();
        if (IsPreview)
            return;
        _subscribeBanner.Show(banner == CustomizationBanner.Subscribe ? config : null);
        _roadmapBanner.Show(banner == CustomizationBanner.Roadmap ? config : null);
    }

    /// <summary>Scrolls to an item's card, or for null to the card that empties the slot.</summary>
    public void ScrollTo(BaseCustomizationItemConfig? target, bool animated = false)
    {
        if (_items.Find(item => item.Config == target) is { } card)
            _strip.ScrollTo(card.Rect, animated);
    }

    public void Add(CustomizationSliderItem item)
    {
        item.OnViewRefreshRequired += banner => RefreshViews(item.Config, banner);
        _items.Add(item);
        _strip.Add(item.Template());
    }

    protected override void OnWake() => _subscribeBanner.OnViewRefreshRequired.AddListener(() => RefreshViews());
}
