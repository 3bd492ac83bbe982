namespace Nubbix.Services.Ads;

/// <summary>Shows ads, one at a time. Game code should use <c>IAdsMonetizationService</c>, which adds the game's rules.</summary>
public interface IAdsService
{
    /// <summary>Whether interstitials and banners are enabled.</summary>
    bool IsAdsEnabled { get; }

    bool IsInterstitialAvailable { get; }
    bool IsRewardedAvailable { get; }
    bool IsBannerActive { get; }
    Task PreBootstrap();
    void Bootstrap();

    /// <summary>Completes when the ad has closed; false if none was shown.</summary>
    Task<bool> TryShowInterstitial();

    /// <summary>True if ads are enabled, none is showing and the cooldowns have passed.</summary>
    bool IsInterstitialCanBePresented();

    /// <summary>Completes when the video has closed; true if the player watched it to the end.</summary>
    Task<bool> TryShowRewarded();

    /// <summary>Opens the ad network's debug menu.</summary>
    void ShowDebugMenu();

    void ShowBanner();
    void HideBanner();
    float GetBannerHeight();
    void SetAdsEnabled(bool state);
}
