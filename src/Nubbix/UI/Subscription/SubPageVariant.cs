using System.Numerics;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.InApp;
using Nubbix.Services.Offers;
using Nubbix.Services.RemoteConfig;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.UI.Subscription;

/// <summary>Base class of the subscription page layouts. One product is selected, and the button buys it.</summary>
public abstract class SubPageVariant : Component
{
    /// <summary>Looping animation: the pet looks happily into the parcel.</summary>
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

    /// <summary>Extra arguments passed with the purchase, for delivering the offer's goods.</summary>
    protected virtual IFeatureArgs[] Args => [];

    public abstract RectNode Template();

    /// <summary>Creates a custom close button, or returns null for the default cross.</summary>
    public virtual RectNode? CreateCloseButton(IRemoteConfigService remoteConfig) => null;

    /// <summary>Called when the player closes the page without buying.</summary>
    public virtual void OnClosed() { }

    protected override void OnWake()
    {
        SubButton.Get<Button>()!.Clicked += () => Waits.Forget(Modal.Buy(Chosen, Args));
        Choose(Settings.Products[0]);
    }

    /// <summary>Selects a product and shows its texts, price and amounts.</summary>
    protected virtual void Choose(SubscriptionProductSettings product)
    {
        var isChange = Chosen is not null;
        Chosen = product;
        SubButton.Priced(WithPrice(product.ButtonText, product));
        NearText.Text = WithPrice(product.NearButtonText, product);
        Amounts.Show(ParcelContent.Daily(Offers.GetOfferById(product.OfferId)), isChange);
    }

    /// <summary>Fills the price into a configured text, in which "&lt;br&gt;" starts a new line.</summary>
    protected string WithPrice(string text, SubscriptionProductSettings product) => text.Replace("<br>", "\n", StringComparison.Ordinal)
        .Replace("{0}", InApp.GetSafeProductPriceString(Offers.GetOfferById(product.OfferId).ProductId), StringComparison.Ordinal);

    /// <summary>Returns the configured text with the price filled in. If that text is empty or invalid, returns the localized text for <paramref name="key"/>.</summary>
    protected string Word(string? configured, string key) =>
        string.IsNullOrEmpty(configured) || !SubscriptionPages.IsText(configured) ? Texts.Get(key) : WithPrice(configured, Settings.Products[0]);

    /// <summary>Returns the configured description of an offer and of each kind of item in it. They are empty if not configured.</summary>
    protected (string Story, Func<FeatureType, string> Goods) WordsFor(SubscriptionProductSettings product)
    {
        var words = RemoteConfig.GetValue("featuresDescriptionsPerOffers").ParseEach<FeaturesDescriptionsPerOffer>().Find(one => one.OfferId == product.OfferId);
        return (Read(words?.ShortDescription), type => Read(words?.Descriptions?.Find(one => one.Type == type)?.Text));

        string Read(string? text) => text is not null && SubscriptionPages.IsText(text) ? WithPrice(text, product) : "";
    }

    protected RectNode Page(params ReadOnlySpan<IPart> parts) =>
        new RectNode("Page", [this, Sunburst.Template(330, "FFFBEA", "FFE3B0", "FFC3A0"), .. parts, new SubBottomPanel().Template()]).Stretch();

    protected static RectNode Pet(float side, ICustomizationProfileProvider? clothes = null)
    {
        var gaze = new Node("Gaze") { Position = new Vector3(0, -1, 12) };
        return new Tableau(new Vector2(side), new Node("Pet", new StagePet(Delight, clothes) { Gaze = gaze, ScaleWithHat = 0.85f }) { Scale = new Vector3(0.94f) }, gaze)
            { Middle = new Vector2(0, 2.6f), Span = 9 }.Template();
    }
}
