using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.Analytics;
using Nubbix.Services.Audio;
using Nubbix.Services.InApp;
using Nubbix.Services.Offers;
using Nubbix.Services.Offers.Appliers;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.Customization;

namespace Nubbix.UI.Offers;

/// <summary>Base class of screens that sell an outfit. The pet previews it item by item in the fitting room.</summary>
public abstract class LookOfferScreen : OfferScreen
{
    private const float PanelBottomY = -300;
    private const float ItemIntervalSeconds = 0.14f, BoughtPauseSeconds = 1.4f;

    private readonly RectNode _panel;
    private RectNode? _goods;
    private CustomizationProfile _before;
    private bool _isBought;

    [Inject] private readonly ICustomizationPreviewService _preview = null!;
    [Inject] private readonly IAudioService _audio = null!;
    [Inject] private readonly Tweens _tweens = null!;

    protected LookOfferScreen() =>
        _panel = new RectNode("Panel", new SwipePanel(topY: 0, bottomY: PanelBottomY) { ShowAfterDelay = 0.3f }, Pieces.Card(724, 500, radius: 56).On(360, 1090),
            Pieces.Field(64, 8, Look.PanelLip, 4).On(360, 856), Pieces.Picture("gifts/medal", 128, 128).On(88, 846))
            { SizeDelta = Camera.Screen };

    [Inject] protected ICustomizationService Customization { get; private init; } = null!;
    [Inject] protected IInAppService InApp { get; private init; } = null!;
    [Inject] protected IRemoteConfigService RemoteConfig { get; private init; } = null!;
    [Inject] protected IAnalyticsService Analytics { get; private init; } = null!;

    /// <summary>The outfit currently on offer.</summary>
    protected ChestConfig Chest { get; private set; } = null!;
    protected Offer Offer { get; private set; } = null!;
    protected IFeatureArgs ChosenLook => new ChestOfferApplier.Args(Chest.Id);
    protected bool CanChange => !IsBuying && !_isBought;

    /// <summary>Builds the screen. The fitting room is shown higher than in the wardrobe, as the panel below it is taller.</summary>
    protected RectNode BuildRoom(params ReadOnlySpan<IPart> parts) =>
        Build([new RectNode("Raised", new CustomizationPreviewSceneRenderer().Template()).Stretch(bottom: 64, top: -64), _panel, .. parts]);

    protected override void OnStart()
    {
        _before = _preview.CurrentPreviewProfile;
        _tweens.Spin(_panel.Find("gifts/medal")!, 360, 12).Ease(Ease.Linear).Loop();
    }

    /// <summary>Resets the fitting room's pet to what it wore when the screen opened or, after a purchase, to what the real pet now wears.</summary>
    public override void OnDisappear(Action? onComplete)
    {
        _preview.ResetPreview(_isBought ? Customization.CurrentProfile : _before);
        base.OnDisappear(onComplete);
    }

    /// <summary>Closes the screen. Ignored after a purchase, so that the purchase animation can finish.</summary>
    protected override void Leave(bool isTaken)
    {
        if (!_isBought)
            base.Leave(isTaken);
    }

    /// <summary>Shows an outfit on the panel and on the pet. <paramref name="parts"/> are extra UI elements that the subclass adds to the panel.</summary>
    protected void Show(ChestConfig chest, Offer offer, float priceMiddle, string? oldPrice, Timer? time, params ReadOnlySpan<IPart> parts)
    {
        (Chest, Offer) = (chest, offer);
        var things = chest.Items.Select(CreateThing).ToArray();
        var photo = Photo(chest.PreviewSpriteReference, 88).On(88, 844);
        photo.Scale = Vector3.Zero;
        _goods?.Destroy();
        _goods = new RectNode("Goods",
            [photo, Caption.Template(chest.FullNameLocalizationKey, new Label { Size = 50, Color = Look.Ink, Fits = true }).Sized(420, 75).On(370, 902),
            .. things, .. parts]) { SizeDelta = Camera.Screen };
        if (InApp.GetSafeProductPriceString(offer.ProductId) is { } price)
            _goods.Add(Price(price, oldPrice).On(priceMiddle, 1112));
        if (time is not null)
            _goods.Add(TimeLeft.Template(time).On(360, 1222));
        _panel.Add(_goods);
        _ = _tweens.ScaleTo(photo, 1, 0.5f).Ease(Ease.OutBack);
        Waits.Forget(Dress(chest, things));
    }

    protected abstract Task<bool> Buy();

    /// <summary>Called after a successful purchase.</summary>
    protected virtual void OnBought() { }

    /// <summary>Pops in each item's tile and puts the item on the pet, one at a time.</summary>
    private async Task Dress(ChestConfig chest, IReadOnlyList<RectNode> things)
    {
        foreach (var thing in things)
            thing.Scale = Vector3.Zero;
        await Waits.Until(_preview.IsPreviewSceneLoaded);
        var items = chest.Items;
        for (var i = 0; i < items.Count && IsShown(); i++)
        {
            _ = _tweens.ScaleTo(things[i], 1, 0.3f).Ease(Ease.OutBack);
            await Waits.Delay(ItemIntervalSeconds);
            if (IsShown())
                _preview.ResetPreview(_preview.CurrentPreviewProfile.With(items[i].GetCustomizationTypeByType(), items[i]));
        }
        // slots that the outfit doesn't fill get the default items
        if (IsShown())
            _preview.ResetPreview(chest.ChestProfile, Customization.DefualtProfile);

        bool IsShown() => IsOpen && Chest == chest;
    }

    private async Task Press()
    {
        if (!await Buy())
            return;
        _isBought = true;
        OnBought();
        _audio.GetSource("sparkle", Lifetime)?.Play();
        _goods!.Find("Time")?.IsActive = false;
        foreach (var thing in _goods.Children.OfType<RectNode>().Where(part => part.Name == "Thing"))
            Check(thing);
        _ = _tweens.ScaleTo(_goods.Find("Price")!, 0, 0.25f).Ease(Ease.InBack);
        await Waits.Delay(BoughtPauseSeconds);
        await ShowReceived();
    }

    private RectNode CreateThing(BaseCustomizationItemConfig item, int place)
    {
        var thing = Pieces.Card(84, 84, Color.Hex("EEE7FF"), 30, lip: Color.Hex("DCD0FA")).On(360 + (place - (Chest.Items.Count - 1) / 2f) * 94, 986);
        thing.Name = "Thing";
        thing.Add(Photo(item.PreviewSpriteReference, 70));
        if (Customization.IsItemOwned(item))
            Check(thing);
        return thing;
    }

    private RectNode Price(string price, string? oldPrice)
    {
        var button = TextButton.Template("Price", "store/price", Look.Level).WithFontSize(48).Sized(290, 110).Priced(price);
        button.Get<Button>()!.Clicked += () => Waits.Forget(Press);
        if (oldPrice is not null)
            button.Add(OldPrice.Template(oldPrice).In(0, -78));
        return button;
    }

    private static void Check(RectNode thing)
    {
        if (thing.Find("Icon") is null)
            thing.Add(Icon.Template("check", Look.Energy, 36).In(30, 30));
    }

    protected static RectNode Photo(string picture, float size) => new RectNode(picture, new Image { Picture = picture, KeepsAspect = true }).Sized(size, size);
}
