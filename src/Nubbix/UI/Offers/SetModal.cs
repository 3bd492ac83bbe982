using System.Globalization;
using System.Numerics;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Analytics;
using Nubbix.Services.InApp;
using Nubbix.Services.Offers;
using Nubbix.Services.RemoteConfig;
using static Nubbix.Game.Vivarok.Clips.Motion;

using OfferType = Nubbix.Game.Services.Monetization.OfferType;

namespace Nubbix.UI.Offers;

public readonly record struct SetPurchaseStarted;
public readonly record struct SetPurchaseCompleted(bool IsSuccess);

/// <summary>Offers more food, soap or garden tools: a few for a video, or larger sets to buy.</summary>
public sealed class SetModal : OfferScreen
{
    private static readonly AnimationClip<Dial> Content = new("Content", 4, (pose, t) =>
    {
        (pose[Dial.MouthClosed], pose[Dial.Smile], pose[Dial.CheeksUp], pose[Dial.Brows]) = (0.9f, 1.1f, 0.7f, 0.9f);
        (pose[Dial.ArmsBelly], pose[Dial.FeelersForward], pose[Dial.LookY]) = (0.9f, 0.4f, -0.8f);
        pose[Dial.LeanLeft] = 0.1f * Wave(t, 4);
    }) { Loops = true };

    [Inject] private readonly ProductSetSetups _set = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;

    public static Action<Container> GetContextDecorator(OfferType setType) => scope => scope.Value(ProductSetSetups.Of(setType));

    public static RectNode Template(Container scope)
    {
        var set = scope.Resolve<ProductSetSetups>();
        var modal = new SetModal();
        var pet = new Tableau(new Vector2(620), new Node("Pet", new StagePet(Content)) { Scale = new Vector3(0.88f) }) { Middle = new Vector2(0, 2.9f) }.Template();
        // shown even with "No adverts", as rewarded videos are optional
        var hasVideo = scope.Resolve<IOffersService>().GetOfferById(set.ForVideo).Features.Count > 0;
        var baskets = hasVideo ? 992 : 860;
        var node = modal.Build(new HomePetHider(), Sunburst.Template(300, "FFFFF2", "D9F4DC", "9FDCC6"),
            pet.On(360, 300), Pieces.Card(724, 860, Color.Hex("F4EEFB"), 56).On(360, 896), Pieces.Picture(set.Dish, 310, 170).On(360, 440),
            Pieces.Heading(set.IsOver(scope) ? $"set/{set.Name}" : $"set/{set.Name}-more", 54, 640).On(360, 562),
            modal.Basket(scope, set.Small, set.Picture("basket"), 184).On(193, baskets), modal.Basket(scope, set.Large, set.Picture("hamper"), 226, canBeOnSale: true).On(527, baskets),
            Pieces.Line($"set/{set.Name}-else", 27, 640).On(360, hasVideo ? 1226 : 1110));
        if (hasVideo)
            node.Add(modal.Video(scope, set).On(360, 704));
        return node;
    }

    protected override void OnStart()
    {
        ShowLoaderBetween<SetPurchaseStarted, SetPurchaseCompleted>();
        _analytics.TrackEvent(_set.EventName, "show");
    }

    protected override void Leave(bool isTaken)
    {
        if (CanChoose)
            _analytics.TrackEvent(_set.EventName, "close");
        base.Leave(isTaken);
    }

    private Task Watch() => Receive(TryReceive(_set.ForVideo, "set_modal"), "rewarded");

    private Task PurchaseOffer(string offerId) =>
        Receive(TryBuy(new SetPurchaseStarted(), isSuccess => new SetPurchaseCompleted(isSuccess), offerId, "set_modal"), "purchased");

    private async Task Receive(Task<bool> payment, string action)
    {
        if (!await payment)
            return;
        _analytics.TrackEvent(_set.EventName, "close");
        _analytics.TrackEvent(_set.TakenEventName, action);
        await ShowReceived();
    }

    private RectNode Video(Container scope, ProductSetSetups set)
    {
        var button = TextButton.Template("Video", "set/video", Look.Mood).Sized(206, 92).In(204, 2);
        ((RectNode)button.Find("Text")!).SetLeftOffset(64);
        button.Add(Icon.Template("play", Color.White, 41).In(-61, 2));
        button.Get<Button>()!.Clicked += () => Waits.Forget(Watch);
        var card = Pieces.Card(656, 176);
        card.Add(Pieces.Picture(set.Picture("plate"), 200, 166).In(-216, 4));
        card.Add(Count(scope, set.ForVideo, 40, 180).In(-20, 2));
        card.Add(button);
        return card;
    }

    private RectNode Basket(Container scope, string offerId, string picture, float size, bool canBeOnSale = false)
    {
        var price = scope.Resolve<IInAppService>().GetSafeProductPriceString(scope.Resolve<IOffersService>().GetOfferById(offerId).ProductId);
        var button = TextButton.Template(offerId, "store/price", Look.Level).Sized(230, 88).In(0, -116).Priced(price);
        button.Get<Button>()!.Clicked += () => Waits.Forget(PurchaseOffer(offerId));
        var card = Pieces.Card(322, 364);
        card.Add(Pieces.Picture(picture, size, size * 0.9f).In(0, (size < 200 ? -11 : -4) + size * 0.45f));
        card.Add(Count(scope, offerId, 38, 280).In(0, -34));
        card.Add(button);
        if (canBeOnSale && scope.Resolve<IRemoteConfigService>() is var config && config.GetValue("setShowSale").BoolValue)
            card.Add(Pieces.SaleBadge("set/sale", 32, new Vector2(120, 62), config.GetValue("setSaleValue").LongValue).In(100, 152));
        // hide a product that the store doesn't sell
        card.IsActive = price is not null;
        return card;
    }

    /// <summary>Builds the heading with the number of items, which is the value of the offer's first entry in Features.</summary>
    private static RectNode Count(Container scope, string offerId, float size, float width)
    {
        var features = scope.Resolve<IOffersService>().GetOfferById(offerId).Features;
        var count = features.Count > 0 && int.TryParse(features[0].Value, CultureInfo.InvariantCulture, out var number) ? number : 0;
        return Pieces.Heading($"set/{scope.Resolve<ProductSetSetups>().Name}-count", size, width, new { count });
    }
}
