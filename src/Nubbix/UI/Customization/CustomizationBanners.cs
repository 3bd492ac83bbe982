/*
 * Provides the banners that explain how to get a tried-on item. Show in the base class stores the
 * item, lets the subclass describe it and runs the slide and fade; the subclasses' click handlers
 * then read the stored item. The roadmap banner leads to the eggs or the shop and follows changes
 * in the egg count. The subscribe banner unlocks the item, selects it and raises an event so that
 * views can refresh.
 */
using System.Numerics;
using Nubbix.Game.MiniGames.EggsRoom;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.UI.Shop;

namespace Nubbix.UI.Customization;

public enum CustomizationBanner { None, Subscribe, Roadmap }

/// <summary>A button that slides in above the wardrobe's item cards and tells how to get the item that is tried on.</summary>
public abstract class CustomizationBaseBanner : Component
{
    private const float Offset = 50, SlideTime = 0.2f;

    /// <summary>
    /// The table is 360 high, so the centre of the 74 high banner is at 408 and its lower edge at
    /// 371, 11 units above the table.
    /// </summary>
    private static readonly Vector2 Place = new(0, CardStrip.TableHeight + 48);

    private readonly CanvasGroup _group = new() { Alpha = 0 };

    [Inject] private readonly Tweens _tweens = null!;

    [Inject] protected ICustomizationService Customization { get; private init; } = null!;

    /// <summary>The item shown; null while the banner is hidden or fading out.</summary>
    protected BaseCustomizationItemConfig? Config { get; private set; }

    /// <summary>Shows the banner for an item; null hides it.</summary>
    public void Show(BaseCustomizationItemConfig? config)
    {
        // Cleared as soon as hiding starts, so a click handler finds no item during the fade.
        Config = config;
        // Without this return, hiding a hidden banner would activate it and play the fade from
        // full opacity.
        if (config is null && !Node.IsActive)
            return;
        if (config is not null)
            Describe(config);
        Node.IsActive = true;
        _group.IsInteractable = config is not null;
        // A hide still running would go on fading the banner and finally deactivate it, although
        // it has been shown again.
        _tweens.Kill(_group);
        // The part runs from 0 to 1 to show and back to hide. At 0.5 the banner is half opaque and
        // 25 units above its place, so it drops in and rises out.
        _tweens.To(_group, config is null ? 1 : 0, config is null ? 0 : 1, SlideTime, part =>
        {
            _group.Alpha = part;
            Rect.AnchoredPosition = Place + new Vector2(0, Offset * (1 - part));
        }).OnDone(() => Node.IsActive = config is not null);
    }

    /// <summary>
    /// Runs before the node is activated, and only with an item, so implementations needn't handle
    /// null.
    /// </summary>
    protected abstract void Describe(BaseCustomizationItemConfig config);

    protected static RectNode Text(string key) => Caption.Template(key, new Label { Size = 30, Color = Look.Ink, Fits = true }).Sized(370, 50).In(26, 2);

    /// <summary>
    /// Starts inactive, so nothing is visible until the first Show. The Button added here is the
    /// one subclasses look up on waking.
    /// </summary>
    protected RectNode Build(string name, string icon, Color color, params ReadOnlySpan<IPart> parts) =>
        new(name, [this, _group, new Surface { Color = Look.Panel, Lip = Look.PanelLip }, new Button(), new ButtonSound(), Icon.Template(icon, color, 46).In(-196, 2), .. parts])
            { Anchor = new Vector2(0.5f, 0), AnchoredPosition = Place, SizeDelta = new Vector2(470, 74), IsActive = false };
}

/// <summary>Banner for an item that comes from an egg or unlocks at a level. A click opens the egg room, or the shop if the player has no eggs.</summary>
public sealed class CustomizationRoadmapBanner : CustomizationBaseBanner
{
    private readonly RectNode _inEggs = Text("wardrobe/in-eggs"), _inShop = Text("wardrobe/in-shop"), _atLevel = Text("wardrobe/at-level");

    [Inject] private readonly ILootBoxService _lootBoxes = null!;
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _navigator = null!;

    public RectNode Template() => Build("Where to look", "egg", Look.Mood, _inEggs, _inShop, _atLevel);

    protected override void OnWake()
    {
        Node.Get<Button>()!.Clicked += GoToEggs;
        _lootBoxes.OnLootBoxAdded.AddListener(_ => SetWay(), Lifetime);
        _lootBoxes.OnLootBoxRemoved.AddListener(_ => SetWay(), Lifetime);
    }

    protected override void Describe(BaseCustomizationItemConfig config)
    {
        // Has to be set before SetWay, which reads this flag to choose between the captions.
        _atLevel.IsActive = Customization.IsItemLockedByLevel(config, out var level);
        _atLevel.Get<PTextLocalization>()!.Tokens = new { level };
        SetWay();
    }

    private void GoToEggs()
    {
        if (Config is not { } item)
            return;
        // With eggs in stock the player goes to the egg room; otherwise the shop opens with the
        // name of the loot box type that matches the item's category.
        if (_lootBoxes.GetLootBoxesCount() > 0)
            Command.Launch<GoToEggRoom>(Container);
        else
            ShopScreen.Open(_navigator, $"{_lootBoxes.GetLootBoxTypeByCustomizationType(item.GetCustomizationTypeByType())}");
    }

    private void SetWay()
    {
        var hasEggs = _lootBoxes.GetLootBoxesCount() > 0;
        // Exactly one caption is active: the level lock wins, and otherwise the egg count picks
        // between the other two. With no lock and 0 eggs, only the shop caption shows.
        _inEggs.IsActive = !_atLevel.IsActive && hasEggs;
        _inShop.IsActive = !_atLevel.IsActive && !hasEggs;
    }
}

/// <summary>Banner that names a premium item and unlocks it when pressed.</summary>
public sealed class CustomizationSubscribeBanner : CustomizationBaseBanner
{
    private readonly RectNode _text = Text("wardrobe/unlock");
    private readonly InvokableEvent _onViewRefreshRequired = new();

    [Inject] private readonly ICustomizationPreviewService _preview = null!;
    [Inject] private readonly Localization _texts = null!;

    public Event OnViewRefreshRequired => _onViewRefreshRequired;

    public RectNode Template() => Build("Unlock", "star", Look.Food, _text);

    protected override void OnWake() => Node.Get<Button>()!.Clicked += () => Waits.Forget(Unlock);

    protected override void Describe(BaseCustomizationItemConfig config) =>
        _text.Get<PTextLocalization>()!.Tokens = new { item = _texts.Get(config.FullNameLocalizationKey) };

    private async Task Unlock()
    {
        // Keeps the item in a local, because Config may change or become null while the unlock is
        // awaited. A failed unlock leaves selection and preview untouched.
        if (Config is not { } item || !await Customization.TryUnlockItem(item))
            return;
        Customization.TrySelectItem(item);
        _preview.PreviewItem(item);
        // Raised last, so that listeners refresh after the item has been unlocked and previewed.
        _onViewRefreshRequired.Invoke();
    }
}
