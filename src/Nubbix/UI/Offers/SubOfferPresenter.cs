using Nubbix.Game.Services.Monetization;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Offers;

/// <summary>The daily parcel has no screen yet.</summary>
public sealed class SubOfferPresenter(IRemoteConfigService remoteConfig) : ISubOfferPresenter
{
    /// <summary>Each moment may have its own face of the page.</summary>
    public IAwaitableScreen? Present(Placement placement)
    {
        var variant = remoteConfig.GetValue("placementToSubVariant").ParseList<PlacementSubVariant>().Find(one => one.Placement == placement.OfferPlacement);
        return TryShowSubscription($"{placement.OfferPlacement}", ignoreTimeout: true, variant?.SubVariant ?? "");
    }

    public IAwaitableScreen? TryShowSubscription(string placement, bool ignoreTimeout, string variantId = "", Action<Container>? contextDecorator = null) => null;
    public void TryShowAfterPurchase() { }
}
