namespace Nubbix.Game.Services.CrossPromo;

public interface ICrossPromoPresenter
{
    /// <summary>Shows a promotion instead of an interstitial and completes when it closes. False if none was shown, so the ad may run.</summary>
    Task<bool> TryShowPromoInsteadInter(string placement);
}
