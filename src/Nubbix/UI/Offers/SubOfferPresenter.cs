using Nubbix.Game.Services.Monetization;

namespace Nubbix.UI.Offers;

/// <summary>The daily parcel has no screen yet.</summary>
public sealed class SubOfferPresenter : ISubOfferPresenter
{
    public IAwaitableScreen? TryShowSubscription(string placement, bool ignoreTimeout, string variantId = "", Action<Container>? contextDecorator = null) => null;
    public void TryShowAfterPurchase() { }
}
