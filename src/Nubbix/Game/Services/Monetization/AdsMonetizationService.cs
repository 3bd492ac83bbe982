namespace Nubbix.Game.Services.Monetization;

public interface IAdsMonetizationService
{
    void Bootstrap();
    bool IsAdsEnabled { get; }

    /// Ends when the advertisement has closed; false if none was shown.
    Task<bool> TryShowInterstitial(string placement);

    /// Ends when the advertisement has closed; true if the player has watched it and earned the reward.
    Task<bool> TryShowRewarded(string placement);
}

/// No placement has an advertisement.
public sealed class AdsMonetizationService : IAdsMonetizationService
{
    public bool IsAdsEnabled => false;
    public void Bootstrap() { }
    public Task<bool> TryShowInterstitial(string placement) => Task.FromResult(false);
    public Task<bool> TryShowRewarded(string placement) => Task.FromResult(false);
}

public static class AdsMonetizationServiceInstaller
{
    public static void Install(Container container) => container.Single<AdsMonetizationService>();
}
