namespace Nubbix.Game.Services.Monetization;

/// <summary>Where the game asks for advertisements. Each caller names his placement; what he gets is decided here, and never fails him.</summary>
public interface IAdsMonetizationService
{
    void Bootstrap();

    /// <summary>Whether any advertisements come that the player didn't ask for. What he asks for is there in any case.</summary>
    bool IsAdsEnabled { get; }

    bool IsBannerActive { get; }

    /// <summary>For good, as for whoever has paid for it.</summary>
    void SetAdsEnabled(bool isEnabled);

    /// <summary>None for so many hours, or for so many more.</summary>
    void DisableAdsTemp(int hours);

    /// <summary>Until whoever asks for it calls ShowBanner.</summary>
    void HideBanner();

    void ShowBanner();

    /// <summary>Ends when the advertisement has closed; false if none was shown.</summary>
    Task<bool> TryShowInterstitial(string placement);

    /// <summary>Ends when the video has closed; true if the player has watched it to its end and earned the reward, which is saved a moment later.</summary>
    Task<bool> TryShowRewarded(string placement);
}

/// <summary>Tells the player that an advertisement comes, and when.</summary>
public interface IAdAnnouncer
{
    /// <summary>Ends when it may begin.</summary>
    Task Announce();
}

/// <summary>So many advertisements have come by themselves in this visit.</summary>
public readonly record struct InterShownSignal(int ShowsCount);
