using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Rarity;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Customization;

/// <summary>The card of a thing to wear, on the colour of its rarity. Without a thing it takes off what is worn in the slot.</summary>
public sealed class CustomizationSliderItem : Component
{
    public static readonly Vector2 Size = new(210, 246);

    private static readonly Dictionary<RarityType, Color> RarityColors = new()
    {
        [RarityType.Common] = Color.Hex("DCEBFA"),
        [RarityType.Uncommon] = Color.Hex("CFF0D6"),
        [RarityType.Rare] = Color.Hex("DDD2FF"),
        [RarityType.Legendary] = Color.Hex("FFE3A3"),
    };

    private readonly CustomizationType _slot;
    private readonly CustomizationSliderBaseView _selected, _select;
    private readonly CustomizationSliderBaseView? _ad, _lootBoxLock;
    private readonly Image _picture = new() { KeepsAspect = true, Color = Color.White.WithAlpha(0) };
    private readonly Surface _back = new() { Color = Color.Hex("F1ECF6"), Radius = 38 };
    private readonly RectNode _frame = new("Frame", new Surface { Color = Look.Level, Radius = 44, LipHeight = 0, HasShine = false, IsTouchable = false })
        { SizeDelta = Size + new Vector2(14) };
    private readonly RectNode _badge = Badge.Template(new Vector2(92, 112));

    [Inject] private readonly ICustomizationService _customization = null!;
    [Inject] private readonly IRarityService _rarities = null!;
    [Inject] private readonly Content _content = null!;
    [Inject] private readonly Tweens _tweens = null!;

    private CustomizationSliderBaseView _view;

    public CustomizationSliderItem(BaseCustomizationItemConfig? config, CustomizationType slot)
    {
        (Config, _slot) = (config, slot);
        _view = _selected = new CustomizationSliderSelectedView(config, slot);
        _select = new CustomizationSliderSelectView(config, slot);
        if (config is null)
            return;
        _ad = new CustomizationSliderAdView(config, slot);
        _lootBoxLock = new CustomizationSliderLootBoxLockView(config, slot);
    }

    public BaseCustomizationItemConfig? Config { get; }

    /// <summary>The thing was tried on, put on or won; true if the player can't have it here.</summary>
    public event Action<bool>? OnViewRefreshRequired;

    private IEnumerable<CustomizationSliderBaseView> ViewsList => new[] { _selected, _select, _ad, _lootBoxLock }.OfType<CustomizationSliderBaseView>();

    public RectNode Template()
    {
        var face = new RectNode("Face", _back).Stretch();
        var picture = Config is null
            ? Caption.Template("wardrobe/none", new Label { Size = 34, Color = Look.Ink })
            : new RectNode("Picture", _picture);
        (picture.SizeDelta, picture.AnchoredPosition) = (new Vector2(160), new Vector2(0, 34));
        return new RectNode(Config?.Id ?? "Nothing", [this, new Button(), new ButtonSound(), _frame, face, picture, .. ViewsList.Select(view => view.Template()), _badge]) { SizeDelta = Size };
    }

    public void Refresh()
    {
        _view = ChooseView();
        foreach (var view in ViewsList)
            view.Node.IsActive = view == _view;
        _frame.IsActive = _view == _selected;
        _badge.Get<Badge>()!.Show(Config is not null
            && (!_customization.IsItemWatched(Config.Id) || _customization.CanBeBought(Config, excludeAds: false) && !_customization.IsItemOwned(Config)));
    }

    protected override void OnWake()
    {
        Node.Get<Button>()!.Clicked += () => _view.Execute();
        foreach (var view in ViewsList)
            view.OnViewRefreshRequired += isOutOfReach => OnViewRefreshRequired?.Invoke(isOutOfReach);
        if (Config is not null)
        {
            _back.Color = RarityColors[_rarities.GetCustomizationRarity(Config.Id)];
            Waits.Forget(ShowPicture);
        }
        Refresh();
    }

    private CustomizationSliderBaseView ChooseView()
    {
        if (Config is null)
            return _customization.IsDefaultItemSetForType(_slot) ? _selected : _select;
        if (_customization.CurrentProfile.IsSelected(Config))
            return _selected;
        if (_customization.IsItemOwned(Config))
            return _select;
        return _customization.CanBeBought(Config, excludeAds: false) ? _ad! : _lootBoxLock!;
    }

    private async Task ShowPicture()
    {
        _picture.Sprite = await _content.LoadAsync<Sprite>(Config!.PreviewSpriteReference);
        _ = _tweens.Fade(_picture, 1, 0.15f);
    }
}
