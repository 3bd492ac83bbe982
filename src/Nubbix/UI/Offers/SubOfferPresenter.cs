using Nubbix.Game.Services.Monetization;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Subscription;
using Nubbix.UI.Subscription;

namespace Nubbix.UI.Offers;

/// <summary>Shows the daily parcel subscription to players who aren't subscribed.</summary>
public sealed class SubOfferPresenter(
    IRemoteConfigService remoteConfig, ISubscriptionService subscription, Container container, QuietMoment quiet, Waits waits, Clock clock,
    [Inject(NavigatorId.RootOffers)] StackNavigator offers)
    : ISubOfferPresenter, IOfferPresenter, IAwaitableOfferPresenter
{
    private TimeSpan? _lastPaywall;
    private int _purchases;

    /// <summary>Shows the subscription page variant that is configured for this placement (the place in the game that triggered the offer).</summary>
    public IAwaitableScreen? Present(Placement placement)
    {
        var variant = remoteConfig.GetValue("placementToSubVariant").ParseList<PlacementSubVariant>().Find(one => one.Placement == placement.OfferPlacement);
        return TryShowSubscription($"{placement.OfferPlacement}", ignoreTimeout: true, variant?.SubVariant ?? "",
            placement.OfferPlacement == OfferPlacement.PlayWall ? PlayWallSub.GetPlayWallContextDecorator() : null);
    }

    public IAwaitableScreen? TryShowSubscription(string placement, bool ignoreTimeout, string variantId = "", Action<Container>? contextDecorator = null)
    {
        var isTooSoon = clock.SinceStart - _lastPaywall < TimeSpan.FromSeconds(remoteConfig.GetValue("subShowTimeout").LongValue);
        if (subscription.IsSubscribed || offers.Current is SubscriptionModal || isTooSoon && !ignoreTimeout || !container.Resolve<SubscriptionPages>().IsThereAny)
            return null;
        _lastPaywall = clock.SinceStart;
        return offers.Push<SubscriptionModal>(contextDecorator ?? SubscriptionModal.GetContextDecorator(placement, variantId));
    }

    public void TryShowAfterPurchase()
    {
        if (!remoteConfig.GetValue("subModalAfterInAppPurchase").BoolValue)
            return;
        var every = remoteConfig.GetValue("subModalAfterInAppPurchaseShowEvery").LongValue;
        if (every <= 0 || ++_purchases % every != 0)
            return;
        // the player sees the bought goods first
        waits.Forget(quiet.Interrupt(PromptPriority.Wish, () =>
        {
            TryShowSubscription("after_in_app_purchase", ignoreTimeout: true);
            return Task.FromResult(true);
        }));
    }
}
