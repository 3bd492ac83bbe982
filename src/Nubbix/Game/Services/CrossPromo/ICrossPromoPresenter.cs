namespace Nubbix.Game.Services.CrossPromo;

public interface ICrossPromoPresenter
{
    /// <summary>Shows a promotion instead of an interstitial ad and completes when it closes. Returns false if no promotion was shown, so the ad may run.</summary>
    Task<bool> TryShowPromoInsteadInter(string placement);
}
