/*
 * Decides at each interstitial request whether a promotion takes its place. Requests that fail the
 * config, popup data or placement checks return false without being counted. When the count
 * reaches a multiple of the target, the modal is queued and the result arrives only after it
 * closes.
 */
using Nubbix.Game.Services.CrossPromo;
using Nubbix.Services.Analytics;
using Nubbix.Services.AppSession;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.CrossPromo;

/// <summary>Replaces every nth interstitial with a cross-promotion, if one is configured.</summary>
public sealed class CrossPromoPresenter(
    [Inject(NavigatorId.RootModals)] QueueNavigator modals, ICrossPromoService promotions, IRemoteConfigService remoteConfig, IAppSessionService session, IAnalyticsService analytics)
    : ICrossPromoPresenter
{
    private int _interstitialShownCount;

    private long TargetShownCount =>
        remoteConfig.GetValue(session.GetSessionNumber() == 1 ? "firstSessionPromoShownInsteadInter" : "followSessionPromoShownInsteadInter").LongValue;

    public async Task<bool> TryShowPromoInsteadInter(string placement)
    {
        if (!remoteConfig.GetValue("showCrossPromoInter").BoolValue || promotions.GetCrossPromoPopupData().CrossPromoData is null
            || remoteConfig.GetValue("restrictedCrossPromoPlacements").ParseList<string>().Contains(placement))
            return false;
        _interstitialShownCount++;
        // Testing for zero first turns promotions off and avoids a division by zero. With a target
        // of 3, requests 1 and 2 return false and requests 3 and 6 show the modal.
        if (TargetShownCount == 0 || _interstitialShownCount % TargetShownCount != 0)
            return false;
        var modal = modals.Enqueue<CrossPromoModal>();
        analytics.TrackEvent("cross_promo_popup", "promo_modal_show");
        return await modal.ModalClosed();
    }
}
