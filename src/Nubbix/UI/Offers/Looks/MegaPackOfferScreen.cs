/*
 * Shows one pack of outfits with its price and handles the purchase. MegaPackOfferPresenter picks
 * the pack and pushes one of the two screen classes, with GetContextDecorator putting the pack and
 * the placement into the screen's scope. Each class's Template reads them back and passes its own
 * artwork to the shared Build, so panel, title, price and buying are the same in both. During a
 * purchase the screen and the presenter talk through the started and completed signals. The
 * presenter's IsActive then decides whether the offer is over and the screen has to close.
 */
using System.Globalization;
using System.Numerics;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Analytics;
using Nubbix.Services.InApp;
using Nubbix.Services.RemoteConfig;
using static Nubbix.Game.Vivarok.Clips.Motion;

namespace Nubbix.UI.Offers;

/// <summary>Sells a pack of outfits, shown as a fan of cards. The pet wears the front one.</summary>
public class MegaPackOfferScreen(MegaPackOfferPresenter.Pack pack, string placement) : OfferScreen
{
    /// <summary>
    /// ArmsUp is the only dial that changes with t, swinging around 1. The others hold a fixed pose
    /// for the whole loop.
    /// </summary>
    private static readonly AnimationClip<Dial> Delight = new("Delight", 2, (pose, t) =>
    {
        (pose[Dial.Smile], pose[Dial.MouthOpen], pose[Dial.CheeksUp], pose[Dial.LowerLids], pose[Dial.Brows]) = (1, 0.4f, 0.9f, 0.2f, 0.8f);
        (pose[Dial.FeelersUp], pose[Dial.ArmsUp], pose[Dial.LookY]) = (0.9f, 1 + 0.1f * Wave(t, 2), -0.3f);
    }) { Loops = true };

    [Inject] private readonly MegaPackOfferPresenter _presenter = null!;
    [Inject] private readonly IAdsMonetizationService _ads = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;

    /// <summary>Seconds from the end of the fade-in until the close button appears.</summary>
    private long CloseDelay => _remoteConfig.GetValue("megaPackOfferCloseDelay").LongValue;

    /// <summary>
    /// The placement goes in as a plain string without a key, and both Template methods fetch it
    /// with Resolve&lt;string&gt;(). Another unkeyed string in this scope would be ambiguous.
    /// </summary>
    public static Action<Container> GetContextDecorator(MegaPackOfferPresenter.Pack pack, string placement) => scope =>
    {
        scope.Value(pack);
        scope.Value(placement);
    };

    public static RectNode Template(Container scope)
    {
        var pack = scope.Resolve<MegaPackOfferPresenter.Pack>();
        // One fan instance serves as the cards, the source of the arrows and the source of the
        // pet's outfit. With separate instances, the arrows would flip cards that neither the
        // screen nor the pet shows.
        var fan = new ListingChests(pack.Looks, scope.Resolve<ICustomizationService>().IsChestOwned);
        var pet = new Node("Pet", new StagePet(Delight, new FrontLook(fan))) { Scale = new Vector3(0.8f) };
        return new MegaPackOfferScreen(pack, scope.Resolve<string>())
            .Build(scope, [new HomePetHider(), new Tableau(new Vector2(640), pet) { Middle = new Vector2(0, 2.6f) }.Template().On(360, 288), fan.Template()], fan.Arrows());
    }

    protected RectNode Build(Container scope, ReadOnlySpan<IPart> looks, IEnumerable<RectNode> arrows)
    {
        var (config, inApp) = (scope.Resolve<IRemoteConfigService>(), scope.Resolve<IInAppService>());
        // Only the literal "{0}" is replaced, so a pack of 3 outfits puts "3" there, and a
        // configured text without it is shown unchanged.
        var title = config.GetValue("megaPackOfferSubHeader").StringValue.Replace("{0}", pack.Looks.Count.ToString(CultureInfo.InvariantCulture));
        // The presenter drops packs without a price string when it selects them, so a pack that
        // gets here had a price at that time.
        var price = TextButton.Template("Price", "store/price", Look.Level).WithFontSize(48).Sized(380, 108).On(360, 1120).Priced(inApp.GetSafeProductPriceString(pack.Offer.ProductId));
        price.Get<Button>()!.Clicked += () => Waits.Forget(Buy);
        if (config.GetValue("megaPackOfferOldPriceShow").BoolValue)
        {
            // The multiplier becomes a percentage above the pack price, rounded up: 1.5 gives 50
            // and 1.255 gives 26. Rounding to 6 decimals first removes floating-point noise.
            // Without it, 1.1 would give 10.000000000000009 and Ceiling would turn that into 11
            // instead of 10.
            var value = Math.Ceiling(Math.Round((config.GetValue("megaPackOfferOldPriceMultiplier").DoubleValue - 1) * 100, 6));
            price.Add(Pieces.SaleBadge("offer/cheaper", 24, new Vector2(330, 44), value).In(0, 58));
        }
        // The order matters, as later parts are drawn over earlier ones: the panel covers the
        // lower ends of the cards, and the arrows and dots must follow it to stay visible.
        return Build([Sunburst.Template(420, "FFF7FF", "F7CDEE", "A88BF2"), .. looks,
            Pieces.Card(724, 500, radius: 56).On(360, 1120), .. arrows,
            new RectNode("Title", new Label { Text = title, Size = 56, Color = Look.Ink, Fits = true }).Sized(640, 84).On(360, 1008), price]);
    }

    protected override void OnStart()
    {
        // The banner stays hidden until OnDestroy shows it again, so these two calls must stay
        // paired.
        _ads.HideBanner();
        Node.Add(TimeLeft.Template(_presenter.Timer).On(360, 1226));
        // The listener doesn't close the screen by itself. CloseWhenOver checks the presenter's
        // IsActive, which turns false when this timer's key expires.
        _presenter.Timer?.OnTimeIsUp.AddListener(CloseWhenOver, Lifetime);
        ShowLoaderBetween<MegaPackOfferPurchaseStarted, MegaPackOfferPurchaseCompleted>();
        Signals.Subscribe<MegaPackOfferStatusUpdatedSignal>(signal =>
        {
            if (!signal.Enabled)
                Dismiss(isTaken: false);
        }, Lifetime);
        // With a positive delay the cross starts hidden, and OnBecameActive starts the wait that
        // reveals it. With zero or less it is visible from the start.
        Cross.IsActive = CloseDelay <= 0;
    }

    public override void OnBecameActive()
    {
        base.OnBecameActive();
        Waits.Forget(ShowCrossAfter(CloseDelay));
    }

    public override void OnDisappear(Action? onComplete)
    {
        Cross.IsActive = false;
        base.OnDisappear(onComplete);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        _ads.ShowBanner();
    }

    private async Task Buy()
    {
        // The completed signal is built from the result, since the presenter needs both the
        // success flag and the offer id to remove the bought pack. After a failed purchase the
        // screen stays open for another try, unless the offer ended in the meantime.
        if (!await TryBuy(new MegaPackOfferPurchaseStarted(), isSuccess => new MegaPackOfferPurchaseCompleted(isSuccess, pack.Offer.Id), pack.Offer.Id, "megapack_offer_screen"))
        {
            CloseWhenOver();
            return;
        }
        _analytics.TrackEvent("megapack_offer_screen", "purchased", new() { ["placement"] = placement });
        await ShowReceived();
    }

    /// <summary>
    /// IsActive turns false when the timer expires or when no pack is left after a purchase. While
    /// it is true, this does nothing.
    /// </summary>
    private void CloseWhenOver()
    {
        if (!_presenter.IsActive)
            Leave(isTaken: false);
    }

    /// <summary>
    /// Reads the front card at each access instead of storing a profile, so that after a flip the
    /// pet can change to the new front outfit.
    /// </summary>
    private sealed class FrontLook(ListingChests fan) : ICustomizationProfileProvider
    {
        public CustomizationProfile Profile => fan.Front.ChestProfile;
    }
}

/// <summary>Variant of the pack screen that shows the outfits in endlessly scrolling rows.</summary>
public sealed class MegaPackOfferAlternativeScreen(MegaPackOfferPresenter.Pack pack, string placement) : MegaPackOfferScreen(pack, placement)
{
    /// <summary>
    /// Hides the base Template instead of overriding it, as static methods can't be virtual, so the
    /// installer has to name this class's own version. There is no fan here, hence the empty list
    /// of arrows.
    /// </summary>
    public static new RectNode Template(Container scope)
    {
        var pack = scope.Resolve<MegaPackOfferPresenter.Pack>();
        var header = new Label { Text = scope.Resolve<IRemoteConfigService>().GetValue("megaPackOfferHeader").StringValue, Size = 60, Color = Look.Ink, Fits = true };
        return new MegaPackOfferAlternativeScreen(pack, scope.Resolve<string>())
            .Build(scope, [Pieces.Text(header, 480).On(360, 74), ChestOffersListsDisplayer.Template(pack.Looks, new Vector2(720, 720)).On(360, 500)], []);
    }
}
