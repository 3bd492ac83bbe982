using Nubbix.UI.Shop;

namespace Nubbix.UI.Subscription;

/// <summary>A card that offers the daily parcel. The screen that holds it decides what accepting means.</summary>
public sealed class SubscriptionOffer : DataBindingView
{
    private readonly InvokableEvent _onOfferAccepted = new();

    public Event OnOfferAccepted => _onOfferAccepted;

    public RectNode Template()
    {
        var accept = TextButton.Template("Accept", "offer/accept", Look.Level).Sized(200, 80).In(0, -116);
        accept.Get<Button>()!.Clicked += _onOfferAccepted.Invoke;
        return new RectNode("Subscription offer", this, Pieces.Card(250, 360, Color.Hex("FFF0DC")),
            Pieces.Picture(OfferIdsToSprites.SpriteOf("SubTrialWeekly"), 200, 160).In(0, 74), Pieces.Heading("shop/parcel", 30, 220).In(0, -46), accept).Sized(250, 360);
    }
}
