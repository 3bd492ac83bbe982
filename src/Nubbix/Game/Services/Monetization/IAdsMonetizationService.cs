namespace Nubbix.Game.Services.Monetization;

/// <summary>
/// The game's entry point for ads. Callers pass a placement (the point in the game that asks for an ad), and this service decides whether one is shown. Errors are
/// logged, not thrown.
/// </summary>
public interface IAdsMonetizationService
{
    void Bootstrap();

    /// <summary>Whether interstitials and banners are enabled. Rewarded videos don't depend on it.</summary>
    bool IsAdsEnabled { get; }

    bool IsBannerActive { get; }

    /// <summary>Turns ads on or off with no time limit, e.g. after a purchase.</summary>
    void SetAdsEnabled(bool isEnabled);

    /// <summary>Disables ads for this many hours, or extends the ad-free period if one is running.</summary>
    void DisableAdsTemp(int hours);

    /// <summary>Hides the banner until every call has been matched by ShowBanner.</summary>
    void HideBanner();

    void ShowBanner();

    /// <summary>Completes when the ad, or a promotion shown in its place, has closed; false if neither was shown.</summary>
    Task<bool> TryShowInterstitial(string placement);

    /// <summary>Completes when the video has closed; true if the player watched it to the end. The game is saved two frames later.</summary>
    Task<bool> TryShowRewarded(string placement);
}

/// <summary>Shows a countdown before an interstitial.</summary>
public interface IAdAnnouncer
{
    /// <summary>Completes when the ad may start.</summary>
    Task Announce();
}

/// <summary>Fired after an interstitial, with the number of interstitials shown in this session.</summary>
public readonly record struct InterShownSignal(int ShowsCount);
