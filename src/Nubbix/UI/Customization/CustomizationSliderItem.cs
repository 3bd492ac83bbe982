/*
 * Draws one card and decides which of several button views it shows. The constructor creates the
 * views the card may need, Template puts them into the tree, and Refresh picks one with ChooseView
 * and switches the others off. A tap on the card goes to the picked view, whose refresh event is
 * passed on, so that the owner can refresh the other cards too. What the pet wears decides the
 * view, while what it tries on decides the frame.
 */
using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Rarity;
using Nubbix.Game.Vivarok.Customization;

namespace Nubbix.UI.Customization;

/// <summary>A wardrobe item's card, coloured by rarity. A card without an item takes off what the pet wears in that slot.</summary>
public sealed class CustomizationSliderItem : Component
{
    public static readonly Vector2 Size = new(210, 246);

    /// <summary>
    /// Needs an entry for every rarity that the service can return for an item, since the lookup in
    /// OnWake throws for a missing key.
    /// </summary>
    private static readonly Dictionary<RarityType, Color> RarityColors = new()
    {
        [RarityType.Common] = Color.Hex("DCEBFA"),
        [RarityType.Uncommon] = Color.Hex("CFF0D6"),
        [RarityType.Rare] = Color.Hex("DDD2FF"),
        [RarityType.Legendary] = Color.Hex("FFE3A3"),
    };

    private readonly CustomizationType _slot;
    private readonly CustomizationSliderBaseView[] _views;
    private readonly Image _picture = new() { KeepsAspect = true, Color = Color.White.WithAlpha(0) };
    private readonly Surface _back = new() { Color = Color.Hex("F1ECF6"), Radius = 38 };
    private readonly RectNode _frame = new("Frame", new Surface { Color = Look.Level, Radius = 44, LipHeight = 0, HasShine = false, IsTouchable = false })
        { SizeDelta = Size + new Vector2(14) };
    private readonly RectNode _overlay = new RectNode("Overlay",
        new Surface { Color = Look.Panel.WithAlpha(0.6f), Radius = 38, LipHeight = 0, HasShadow = false, HasShine = false, IsTouchable = false }).Stretch();
    private readonly RectNode _badge = Badge.Template(new Vector2(92, 112));

    [Inject] private readonly ICustomizationService _customization = null!;
    [Inject] private readonly ICustomizationPreviewService _preview = null!;
    [Inject] private readonly IRarityService _rarities = null!;
    [Inject] private readonly IExperienceService _experience = null!;
    [Inject] private readonly Log _log = null!;
    [Inject] private readonly Content _content = null!;
    [Inject] private readonly Tweens _tweens = null!;

    /// <summary>
    /// The view picked by the last Refresh. When it is null, no button is shown and a tap on the
    /// card does nothing.
    /// </summary>
    private CustomizationSliderBaseView? _view;

    public CustomizationSliderItem(BaseCustomizationItemConfig? config, CustomizationType slot)
    {
        (Config, _slot) = (config, slot);
        // A card without an item can only be worn or put on, so these two views are enough for it.
        // The others need an item.
        _views = [new CustomizationSliderSelectedView(config, slot), new CustomizationSliderSelectView(config, slot)];
        if (config is null)
            return;
        _views =
        [
            .. _views, new CustomizationSliderAdView(config, slot), new CustomizationSliderLootBoxLockView(config, slot), new CustomizationSliderLockView(config, slot),
            new CustomizationSliderSubscribeView(config, slot), new CustomizationSliderPremiumForAdView(config, slot),
        ];
    }

    public BaseCustomizationItemConfig? Config { get; }

    /// <summary>
    /// Passed to the view on a tap, so that tapping anywhere on the card also presses the button,
    /// provided the view can put the item on.
    /// </summary>
    public bool SelectImmediately { get; init; }

    /// <summary>If set, the type of view to show while the item isn't owned, instead of the view for the item's access type.</summary>
    public Type? ForcedView { get; init; }

    /// <summary>Raised when the item was tried on, put on or unlocked.</summary>
    public event Action<CustomizationBanner>? OnViewRefreshRequired;

    public RectNode Template()
    {
        var face = new RectNode("Face", _back).Stretch();
        var picture = Config is null
            ? Caption.Template(_slot is CustomizationType.Brows or CustomizationType.Teeth ? "wardrobe/own" : "wardrobe/none", new Label { Size = 34, Color = Look.Ink })
            : new RectNode("Picture", _picture);
        (picture.SizeDelta, picture.AnchoredPosition) = (new Vector2(160), new Vector2(0, 34));
        return new RectNode(Config?.Id ?? "Nothing", [this, new Button(), new ButtonSound(), _frame, face, picture, _overlay, .. _views.Select(view => view.Template()), _badge]) { SizeDelta = Size };
    }

    /// <summary>
    /// Needs the views' nodes, so Template must have run. The view is chosen first, because the
    /// overlay depends on it.
    /// </summary>
    public void Refresh()
    {
        if (Config is not null && _customization.ActualAccessSetConfig.Find(Config.Id) is null)
            _log.Warning($"No info found for {Config.Id} in access config. Gonna use free access option.");
        _view = ChooseView();
        foreach (var view in _views)
            view.Node.IsActive = view == _view;
        // Compares with the previewed profile, not the worn one, so an item that is just being
        // tried on gets the frame. A card without an item stands for the slot's default here.
        _frame.IsActive = _preview.CurrentPreviewProfile[_slot] == (Config ?? _customization.DefualtProfile[_slot]);
        View<CustomizationSliderSelectedView>().IsPreviewed = _frame.IsActive;
        _overlay.IsActive = _view is null or CustomizationSliderLockView;
        // The && binds tighter than the ||. An item not yet watched has the badge in any case; a
        // watched one has it just while it can be bought and isn't owned.
        _badge.Get<Badge>()!.Show(Config is not null
            && (!_customization.IsItemWatched(Config.Id) || _customization.CanBeBought(Config, excludeAds: false) && !_customization.IsItemOwned(Config)));
    }

    protected override void OnWake()
    {
        // Reads _view at the time of the tap, so the handler stays right after each Refresh
        // without subscribing again.
        Node.Get<Button>()!.Clicked += () => _view?.Execute(SelectImmediately);
        foreach (var view in _views)
            view.OnViewRefreshRequired += banner => OnViewRefreshRequired?.Invoke(banner);
        if (Config is not null)
        {
            _back.Color = RarityColors[_rarities.GetCustomizationRarity(Config.Id)];
            Waits.Forget(ShowPicture);
        }
        Refresh();
    }

    /// <summary>Picks the view for the item's state. Null if the player has no way to get the item.</summary>
    private CustomizationSliderBaseView? ChooseView()
    {
        // Being worn is checked before ownership, or a worn item that is also owned would get the
        // button for putting it on.
        if (Config is null ? _customization.IsDefaultItemSetForType(_slot) : _customization.CurrentProfile.IsSelected(Config))
            return View<CustomizationSliderSelectedView>();
        if (Config is null || _customization.IsItemOwned(Config))
            return View<CustomizationSliderSelectView>();
        // For an item locked until level 5, a player at level 4 finds it locked and one at level 5
        // doesn't.
        var isLocked = _customization.IsItemLockedByLevel(Config, out var level) && _experience.Level < level;
        View<CustomizationSliderLockView>().ShowLevel(level);
        // The switch binds tighter than the ??, so it runs only if no view has the forced type.
        // Egg and advert items ignore the level lock; any other access type, or no access entry,
        // gives the lock view or null. The two premium views have no arm here and are reached
        // through ForcedView.
        return _views.FirstOrDefault(view => view.GetType() == ForcedView) ?? _customization.ActualAccessSetConfig.Find(Config.Id)?.AccessType switch
        {
            CustomizationAccessType.LootBox => View<CustomizationSliderLootBoxLockView>(),
            CustomizationAccessType.Ads => View<CustomizationSliderAdView>(),
            _ => isLocked ? View<CustomizationSliderLockView>() : null,
        };
    }

    /// <summary>
    /// Throws if the card has no such view, so the types created just for items may be asked for
    /// only when Config is set.
    /// </summary>
    private T View<T>() where T : CustomizationSliderBaseView => _views.OfType<T>().First();

    private async Task ShowPicture()
    {
        // The picture is transparent until the sprite has loaded, so no blank white square shows
        // in the meantime.
        _picture.Sprite = await _content.LoadAsync<Sprite>(Config!.PreviewSpriteReference);
        _ = _tweens.Fade(_picture, 1, 0.15f);
    }
}
