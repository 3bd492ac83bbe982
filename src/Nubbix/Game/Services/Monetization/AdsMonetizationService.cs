using Nubbix.Services.Ads;

namespace Nubbix.Game.Services.Monetization;

public interface IAdsMonetizationService
{
    void Bootstrap();

    /// <summary>Whether any advertisements come that the player didn't ask for. What he asks for is there in any case.</summary>
    bool IsAdsEnabled { get; }

    bool IsBannerActive { get; }
    void SetAdsEnabled(bool isEnabled);

    /// <summary>None for so long, or for so much longer.</summary>
    void DisableAdsTemp(int hours);

    /// <summary>Until whoever asks for it calls ShowBanner.</summary>
    void HideBanner();

    void ShowBanner();

    /// <summary>Ends when the advertisement has closed; false if none was shown. Never throws.</summary>
    Task<bool> TryShowInterstitial(string placement);

    /// <summary>Ends when the advertisement has closed; true if the player has watched it and earned the reward. Never throws.</summary>
    Task<bool> TryShowRewarded(string placement);
}

public sealed class AdsMonetizationService(IAdsService ads) : IAdsMonetizationService
{
    public bool IsAdsEnabled => ads.IsAdsEnabled;
    public bool IsBannerActive => ads.IsBannerActive;
    public void Bootstrap() { }
    public void SetAdsEnabled(bool isEnabled) => ads.SetAdsEnabled(isEnabled);
    public void DisableAdsTemp(int hours) { }
    public void HideBanner() => ads.HideBanner();
    public void ShowBanner() => ads.ShowBanner();
    public Task<bool> TryShowInterstitial(string placement) => ads.TryShowInterstitial();
    public Task<bool> TryShowRewarded(string placement) => ads.TryShowRewarded();
}

public static class AdsMonetizationServiceInstaller
{
    public static void Install(Container container) => container.Single<AdsMonetizationService>();
}
