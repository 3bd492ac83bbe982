using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.UI.Customization;

namespace Nubbix.UI.Rewards;

/// <summary>A scrolling row with an outfit and all its items, showing which ones the player owns.</summary>
public sealed class CustomizationCollectableSlider : Component
{
    private readonly CardRow _row = new() { Spacing = 8, Margin = 20 };
    private ScrollList _scroll = null!;

    [Inject] private readonly ICustomizationService _customization = null!;

    public RectNode Template()
    {
        var row = _row.Template();
        row.Pivot = row.Anchor = new Vector2(0, 0.5f);
        _scroll = new ScrollList { Content = row, IsHorizontal = true, IsVertical = false, Enabled = false };
        return new RectNode("Look", this, _scroll, row)
            { AnchorMin = default, AnchorMax = new Vector2(1, 0), AnchoredPosition = new Vector2(0, 96), SizeDelta = new Vector2(0, CustomizationCollectableSliderItem.Size.Y) };
    }

    /// <summary>Fills and animates the row. Returns the new item's tile, which is the first item in the row and is still shown as locked.</summary>
    public async Task<CustomizationCollectableSliderItem> CreateItems(ChestConfig chest, BaseCustomizationItemConfig newItem)
    {
        _row.Add(new RectNode("Whole look", new Surface { Color = Color.Hex("FFF0D6"), Radius = 24 },
            CustomizationCollectableSliderItem.Picture(chest)) { SizeDelta = CustomizationCollectableSliderItem.Size });
        var place = new CustomizationCollectableSliderItem(newItem, isUnlocked: false);
        _row.Add(place.Template());
        foreach (var item in chest.Items.Where(item => item != newItem))
            _row.Add(new CustomizationCollectableSliderItem(item, _customization.IsItemOwned(item)).Template());
        await _row.RollIn();
        _scroll.Enabled = true;
        return place;
    }
}

/// <summary>Tile of one outfit item: faded and locked unless the player owns it.</summary>
public sealed class CustomizationCollectableSliderItem(BaseCustomizationItemConfig item, bool isUnlocked) : Component
{
    public static readonly Vector2 Size = new(108, 126);

    private readonly Surface _itemPanel = new() { Color = isUnlocked ? Unlocked : Look.Track, Radius = 24 };
    private readonly CanvasGroup _overlay = new();
    private readonly RectNode _lockedIcon = Icon.Template("lock", Look.Ink, 34);
    private readonly RectNode _unlockedIcon = Icon.Template("check", Look.Energy, 34);

    [Inject] private readonly Tweens _tweens = null!;

    private static Color Unlocked => Color.Hex("CFF0D6");

    public static RectNode Picture(BaseCustomizationItemConfig item) => GiftPicture.Of(item.PreviewSpriteReference).Stretch(left: 6, right: 6, bottom: 6, top: 6);

    public RectNode Template()
    {
        var picture = Picture(item);
        picture.Add(_overlay);
        _lockedIcon.AnchoredPosition = _unlockedIcon.AnchoredPosition = new Vector2(32, -42);
        Show(isUnlocked);
        return new RectNode(item.Id, this, _itemPanel, picture, _lockedIcon, _unlockedIcon) { SizeDelta = Size };
    }

    public async Task Unlock()
    {
        await _tweens.ScaleTo(Node, 0.975f, 0.3f).Ease(Ease.OutQuart);
        _ = _tweens.Color(_itemPanel, Unlocked, 0.5f);
        Show(isOwned: true);
        await _tweens.ScaleTo(Node, 1, 0.2f).Ease(Ease.InOutQuad);
    }

    private void Show(bool isOwned)
    {
        _overlay.Alpha = isOwned ? 1 : 0.35f;
        (_unlockedIcon.IsActive, _lockedIcon.IsActive) = (isOwned, !isOwned);
    }
}
