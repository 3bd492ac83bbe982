namespace Nubbix.Services.Ads;

/// <summary>Shows advertisements, one at a time. It knows nothing of the game: ask <c>IAdsMonetizationService</c> for one.</summary>
public interface IAdsService
{
    /// <summary>Whether any come that the player didn't ask for.</summary>
    bool IsAdsEnabled { get; }

    bool IsInterstitialAvailable { get; }
    bool IsRewardedAvailable { get; }
    bool IsBannerActive { get; }
    Task PreBootstrap();
    void Bootstrap();

    /// <summary>Ends when the advertisement has closed; false if none was shown.</summary>
    Task<bool> TryShowInterstitial();

    /// <summary>Whether the last one is long enough ago.</summary>
    bool IsInterstitialCanBePresented();

    /// <summary>Ends when the video has closed; true if the player has watched it to its end.</summary>
    Task<bool> TryShowRewarded();

    /// <summary>For those who test advertisements.</summary>
    void ShowDebugMenu();

    void ShowBanner();
    void HideBanner();
    float GetBannerHeight();
    void SetAdsEnabled(bool state);
}
