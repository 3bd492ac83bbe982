using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.Offers;
using Nubbix.Services.Offers.Appliers;
using Nubbix.UI.Offers;

namespace Nubbix.UI.Subscription;

/// <summary>Subscription page with the pet looking into the open parcel, and the products side by side.</summary>
public class SubPageWhiteMultipleProductsVariant : SubPageVariant
{
    private readonly ProductsSwitch _switch = new();
    private readonly RectNode _labelled = Pieces.Picture("offers/parcel-open", 780, 428).On(360, 488), _plain = Pieces.Picture("offers/parcel", 636, 499).On(360, 484);
    private readonly RectNode _stripe = Pieces.Heading("sub/bonus", 27, 310).On(360, 624), _story = Pieces.Line("sub/a-day", 28, 640);

    /// <summary>The products that the player can choose from.</summary>
    protected virtual IReadOnlyList<SubscriptionProductSettings> Products => Settings.Products;

    protected virtual bool HasStripe => RemoteConfig.GetValue("subShowLootBoxSection").BoolValue;
    protected virtual ICustomizationProfileProvider? Clothes => null;

    /// <summary>Extra elements between the sunburst and the pet.</summary>
    protected virtual IEnumerable<RectNode> Background => [];

    protected virtual RectNode Title => Pieces.Heading("shop/parcel", 60, 640);

    /// <summary>The parcel and the card below it, in front of the pet.</summary>
    protected RectNode Panel { get; private set; } = null!;

    public override RectNode Template()
    {
        _stripe.Get<Label>()!.Color = Color.Hex("6A4BD6");
        // golden, as white light can't be seen on the white label, and below the text, which it would make hard to read
        var shine = new RawImage { IsTouchable = false, Color = Color.Hex("FFC030") };
        _labelled.Add(new RectNode("Shine", shine, new BlinkButton { Blink = shine, BlinkDuration = 1.2f, Timeout = 5 }).Sized(350, 64).In(0, -136));
        // without the product switch, the title and the button move closer together
        var (title, button) = Products.Count > 1 ? (750, 1042) : (780, 980);
        Panel = new RectNode("Panel", Pieces.Card(724, 720, radius: 56).On(360, 1000), _labelled, _plain, _stripe,
            Amounts.Template(new Vector2(212, 512), new Vector2(360, 512), new Vector2(516, 512)), Title.On(360, title), _story.On(360, title + 58),
            _switch.Template(Products, Choose).On(360, 906), SubButton.WithFontSize(46).On(360, button), Pieces.Line("sub/practice", 25, 640).On(360, button + 86))
            { SizeDelta = Camera.Screen };
        // a single product has no switch, which would show this text
        if (Products.Count == 1)
            Panel.Add(Pieces.Text(NearText, 640).On(360, 888));
        return Page([.. Background, Pet(680, Clothes).On(360, 320), Panel]);
    }

    protected override void OnWake()
    {
        _switch.SetPrices(product => WithPrice(product.NearButtonText, product));
        base.OnWake();
    }

    protected override void Choose(SubscriptionProductSettings product)
    {
        base.Choose(product);
        var content = ParcelContent.Daily(Offers.GetOfferById(product.OfferId));
        _story.Get<PTextLocalization>()!.Tokens = new { meals = content.Meals, soaps = content.Soaps, eggs = content.Eggs };
        _stripe.Get<PTextLocalization>()!.Tokens = new { amount = content.BonusEggs, days = content.BonusDays };
        var hasStripe = HasStripe && content.BonusEggs > 0;
        (_labelled.IsActive, _stripe.IsActive, _plain.IsActive) = (hasStripe, hasStripe, !hasStripe);
    }
}

/// <summary>Variant of the page that sells only the first product.</summary>
public class DefaultSubscriptionScreen : SubPageWhiteMultipleProductsVariant
{
    protected override IReadOnlyList<SubscriptionProductSettings> Products => [Settings.Products[0]];
}

/// <summary>Variant of the page with a wheel of the parcel's possible contents rotating behind the pet.</summary>
public sealed class SubPageWhiteMultipleProductsVariantNew : SubPageWhiteMultipleProductsVariant
{
    private static readonly string[] Goods = ["foods/cake", "soaps/turtle", "eggs/allreward", "foods/burger", "soaps/rainbow", "eggs/color", "foods/pancake", "soaps/snowflake", "eggs/noseandeye", "foods/chicken"];

    private readonly RectNode _wheel = Pieces.Field(660, 660, Color.White.WithAlpha(0.4f), 330).On(360, 330);

    [Inject] private readonly Tweens _tweens = null!;

    protected override bool HasStripe => false;
    protected override IEnumerable<RectNode> Background => [_wheel];

    public override RectNode Template()
    {
        foreach (var (i, name) in Goods.Index())
        {
            var angle = i * MathF.Tau / Goods.Length;
            var thing = _wheel.Add(Pieces.Picture(name, 96, 96).In(272 * MathF.Sin(angle), 272 * MathF.Cos(angle)));
            thing.Angles = new Vector3(0, 0, -float.RadiansToDegrees(angle));
        }
        return base.Template();
    }

    protected override void OnStart() => _tweens.Spin(_wheel, -360, 60).Ease(Ease.Linear).Loop();
}

/// <summary>Subscription page that also gives the buyer an outfit they don't own yet. The pet previews the outfit.</summary>
public sealed class SubscriptionScreenChest : DefaultSubscriptionScreen, ICustomizationProfileProvider
{
    /// <summary>How far the panel can be dragged down to uncover the pet, in UI units.</summary>
    private const float PanelTravel = 110;

    private readonly RectNode _title = Pieces.Heading("sub/with-look", 46, 640);

    [Inject] private readonly ICustomizationService _customization = null!;
    [Inject] private readonly LimitedOfferPresenter _limited = null!;

    private ChestConfig? _chest;

    public CustomizationProfile Profile => _chest?.ChestProfile ?? _customization.CurrentProfile;

    protected override IFeatureArgs[] Args => _chest is null ? [] : [new ChestOfferApplier.Args(_chest.Id)];
    protected override ICustomizationProfileProvider Clothes => this;
    protected override RectNode Title => _title;

    protected override void OnWake()
    {
        var missing = _customization.ChestsSetConfig.Chests.Where(chest => !_customization.IsChestOwned(chest)).ToList();
        _chest = missing.Find(chest => chest == _limited.Chest) ?? missing.FirstOrDefault();
        Panel.Add(new SwipePanel(topY: 0, bottomY: -PanelTravel));
        if (_chest is not null)
            Panel.Add(new RectNode("Look", new Image { Picture = _chest.PreviewSpriteReference, KeepsAspect = true }).Sized(130, 130).On(630, 660));
        _title.Get<PTextLocalization>()!.Tokens = new { look = _chest is null ? "" : Texts.Get(_chest.FullNameLocalizationKey) };
        base.OnWake();
    }
}
