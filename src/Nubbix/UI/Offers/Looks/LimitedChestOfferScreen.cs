/*
 * Sells one outfit together with extra items while the limited offer lasts. The opener passes the
 * outfit, offer and placement through GetContextDecorator, and Template resolves them to build the
 * screen. LimitedOfferPresenter owns the countdown and the active state; this screen reads both
 * and checks whether to close when the offer's status changes or a purchase fails. After a
 * purchase it fires a signal, on which the presenter ends the offer.
 */
using System.Globalization;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.Offers;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.Rewards;

namespace Nubbix.UI.Offers;

/// <summary>The limited-time offer of an outfit with extra items. It closes when the offer expires, but not during a purchase.</summary>
public sealed class LimitedChestOfferScreen(LimitedChestOfferScreen.Goods goods) : LookOfferScreen
{
    [Inject] private readonly LimitedOfferPresenter _presenter = null!;

    public sealed record Goods(ChestConfig Chest, Offer Offer, string Placement, bool TimerEnabled);

    public static Action<Container> GetContextDecorator(ChestConfig chestConfig, Offer offer, string placement, bool timerEnabled) =>
        scope => scope.Value(new Goods(chestConfig, offer, placement, timerEnabled));

    public static RectNode Template(Container scope) => new LimitedChestOfferScreen(scope.Resolve<Goods>()).BuildRoom();

    protected override void OnStart()
    {
        base.OnStart();
        ShowLoaderBetween<LimitedOfferPurchaseStarted, LimitedOfferPurchaseCompleted>();
        Signals.Subscribe<LimitedOfferStatusUpdatedSignal>(CloseWhenOver, Lifetime);
        // Null leaves out the old price. Otherwise it is calculated from the product's current
        // price and the configured multiplier.
        var oldPrice = RemoteConfig.GetValue("limitedOfferOldPriceShow").BoolValue
            ? OldPrice.Times(RemoteConfig.GetValue("limitedOfferOldPriceMultiplier").DoubleValue, InApp.GetProductById(goods.Offer.ProductId)) : null;
        // The timer is shown only if both the opener and the config allow it. It is the
        // presenter's own timer, so reopening the screen doesn't restart the countdown.
        var time = goods.TimerEnabled && RemoteConfig.GetValue("limitedOfferTimerEnabled").BoolValue ? _presenter.Timer : null;
        Show(goods.Chest, goods.Offer, 534, oldPrice, time, [Pieces.Field(330, 112, Color.Hex("FFF0DC"), 40).On(195, 1114), .. Gifts(),
            new RectNode("Extras", Surface.Flat(Look.Mood, 16), Caption.Template("offer/extras", new Label { Size = 22, Color = Color.White, Outline = Look.Mood.Shade(2), Fits = true }).Sized(180, 30)).Sized(196, 32).On(195, 1052)]);
    }

    protected override async Task<bool> Buy()
    {
        var isBought = await TryBuy(new LimitedOfferPurchaseStarted(), isSuccess => new LimitedOfferPurchaseCompleted(isSuccess), Offer.Id, "limit_offer_screen", ChosenLook);
        // The offer may have run out while the purchase was under way. Its status signal has then
        // already been fired, so the check is repeated here.
        if (!isBought)
            CloseWhenOver();
        return isBought;
    }

    protected override void OnBought()
    {
        Analytics.TrackEvent("limited_offer_screen", "purchased", new() { ["set_id"] = Chest.Id, ["placement"] = goods.Placement });
        // LimitedOfferPresenter reacts to this by ending the offer and starting the cooldown.
        Signals.Fire<LimitedOfferReceivedSignal>();
    }

    private void CloseWhenOver()
    {
        // The status signal is fired at the start of an offer too, so the state decides and not
        // the signal alone.
        if (!_presenter.IsActive)
            Leave(isTaken: false);
    }

    /// <summary>Builds the pictures and counts of the offer's extra items.</summary>
    private IEnumerable<RectNode> Gifts()
    {
        // Goodie returns null for feature types without a picture here, and OfType drops those, so
        // they leave no gap in the row.
        var gifts = goods.Offer.Features.Select(Goodie).OfType<(string[] Pictures, string Count)>().ToArray();
        for (var i = 0; i < gifts.Length; i++)
        {
            // Centres the row on x = 190 in steps of 102: one gift sits at 190, two at 139 and
            // 241, three at 88, 190 and 292.
            var gift = GiftPicture.Mixed(88, gifts[i].Pictures).On(190 + (i - (gifts.Length - 1) / 2f) * 102, 1112);
            gift.Add(new RectNode("Count", Look.Sheet(22, lip: 4),
                new RectNode("Number", new Label { Text = gifts[i].Count, Size = 26, Color = Look.Ink }).In(0, 1)).Sized(44, 44).In(28, -30));
            yield return gift;
        }

        // Food and soap sets show their value as it is, whereas a loot box value has to be parsed
        // to get its count.
        static (string[] Pictures, string Count)? Goodie(Feature feature) => feature.Type switch
        {
            FeatureType.FoodSet => (["foods/cake", "foods/burger", "foods/banana"], feature.Value),
            FeatureType.SoapSet => (["soaps/rainbow", "soaps/turtle", "soaps/blue"], feature.Value),
            FeatureType.RandomLootBox => (["eggs/allreward"], ParameterVariant.Read<RandomLootBox>(feature.Value).Count.ToString(CultureInfo.InvariantCulture)),
            _ => null,
        };
    }
}
