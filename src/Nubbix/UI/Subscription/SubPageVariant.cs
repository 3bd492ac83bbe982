using System.Numerics;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.InApp;
using Nubbix.Services.Offers;
using Nubbix.Services.RemoteConfig;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.UI.Subscription;

/// <summary>One way to present the daily parcel. One of its products is chosen, and the button sells that one.</summary>
public abstract class SubPageVariant : Component
{
    /// <summary>Glad about the parcel, into which it looks.</summary>
    private static readonly AnimationClip<Dial> Delight = new("Delight", 4, (pose, t) =>
    {
        (pose[Dial.Smile], pose[Dial.MouthWide], pose[Dial.CheeksUp], pose[Dial.Brows], pose[Dial.FeelersUp]) = (1, 0.3f, 0.7f, 0.9f, 0.8f);
        pose[Dial.MouthOpen] = 0.5f + 0.1f * Swell(t, 2);
        pose[Dial.ArmsUp] = 0.75f + 0.1f * Swell(t, 1);
    }) { Loops = true };

    [Inject] protected IOffersService Offers { get; private init; } = null!;
    [Inject] protected IInAppService InApp { get; private init; } = null!;
    [Inject] protected IRemoteConfigService RemoteConfig { get; private init; } = null!;
    [Inject] protected Localization Texts { get; private init; } = null!;

    public SubscriptionScreenSettings Settings { get; set; } = null!;

    protected SubscriptionModal Modal => Node.GetInParents<SubscriptionModal>()!;
    protected SubscriptionProductSettings Chosen { get; private set; } = null!;
    protected RectNode SubButton { get; } = TextButton.Template("Buy", "store/price", Look.Level).Sized(460, 108);
    protected Label NearText { get; } = new() { Size = 26, Font = Font.Body, Color = Pieces.Soft, Fits = true };
    protected FeaturesBlock Amounts { get; } = new();

    /// <summary>What else the offer needs to know.</summary>
    protected virtual IFeatureArgs[] Args => [];

    /// <summary>Along the lower edge.</summary>
    protected virtual RectNode Foot => new SubBottomPanel().Template();

    public abstract RectNode Template();

    /// <summary>Null for the usual cross.</summary>
    public virtual RectNode? CreateCloseButton(IRemoteConfigService remoteConfig) => null;

    /// <summary>The player has closed it without taking anything.</summary>
    public virtual void OnClosed() { }

    protected override void OnWake()
    {
        SubButton.Get<Button>()!.Clicked += () => Waits.Forget(Modal.Buy(Chosen, Args));
        Choose(Settings.Products[0]);
    }

    /// <summary>Texts, price and amounts are those of this product from now on.</summary>
    protected virtual void Choose(SubscriptionProductSettings product)
    {
        var isChange = Chosen is not null;
        Chosen = product;
        SubButton.Priced(WithPrice(product.ButtonText, product));
        NearText.Text = WithPrice(product.NearButtonText, product);
        Amounts.Show(ParcelContent.Of(Offers.GetOfferById(product.OfferId)), isChange);
    }

    protected string WithPrice(string text, SubscriptionProductSettings product) =>
        text.Replace("{0}", InApp.GetSafeProductPriceString(Offers.GetOfferById(product.OfferId).ProductId), StringComparison.Ordinal);

    /// <summary>What the configuration says, or the page's own words.</summary>
    protected string Word(string? configured, string key) =>
        string.IsNullOrEmpty(configured) || !SubscriptionPages.IsText(configured) ? Texts.Get(key) : WithPrice(configured, Settings.Products[0]);

    /// <summary>What the configuration says about an offer, and about each kind of goods in it. Mostly nothing.</summary>
    protected (string Story, Func<FeatureType, string> Goods) WordsFor(SubscriptionProductSettings product)
    {
        var words = RemoteConfig.GetValue("featuresDescriptionsPerOffers").ParseEach<FeaturesDescriptionsPerOffer>().Find(one => one.OfferId == product.OfferId);
        return (Read(words?.ShortDescription), type => Read(words?.Descriptions.Find(one => one.Type == type)?.Text));

        string Read(string? text) => text is not null && SubscriptionPages.IsText(text) ? WithPrice(text, product) : "";
    }

    protected RectNode Page(params ReadOnlySpan<IPart> parts) =>
        new RectNode("Page", [this, Sunburst.Template(330, "FFFBEA", "FFE3B0", "FFC3A0"), .. parts, Foot]).Stretch();

    protected static RectNode Pet(float side, ICustomizationProfileProvider? clothes = null)
    {
        var gaze = new Node("Gaze") { Position = new Vector3(0, -1, 12) };
        return new Tableau(new Vector2(side), new Node("Pet", new StagePet(Delight, clothes) { Gaze = gaze, ScaleWithHat = 0.85f }) { Scale = new Vector3(0.94f) }, gaze)
            { Middle = new Vector2(0, 2.6f), Span = 9 }.Template();
    }
}
