namespace Nubbix.Game.Services.Monetization;

public interface IAdsMonetizationService
{
    void Bootstrap();
    bool IsAdsEnabled { get; }

    /// <summary>Ends when the advertisement has closed; false if none was shown.</summary>
    Task<bool> TryShowInterstitial(string placement);

    /// <summary>Ends when the advertisement has closed; true if the player has watched it and earned the reward.</summary>
    Task<bool> TryShowRewarded(string placement);
}

/// <summary>No placement has an advertisement.</summary>
public sealed class AdsMonetizationService : IAdsMonetizationService
{
    public bool IsAdsEnabled => false;
    public void Bootstrap() { }
    public Task<bool> TryShowInterstitial(string placement) => Task.FromResult(false);
    public Task<bool> TryShowRewarded(string placement) => Task.FromResult(false);
}

public static class AdsMonetizationExtensions
{
    /// <summary>Whether the player may have what an advertisement pays for: where there are none, it is free.</summary>
    public static async Task<bool> Earn(this IAdsMonetizationService ads, string placement) => !ads.IsAdsEnabled || await ads.TryShowRewarded(placement);
}

public static class AdsMonetizationServiceInstaller
{
    public static void Install(Container container) => container.Single<AdsMonetizationService>();
}
