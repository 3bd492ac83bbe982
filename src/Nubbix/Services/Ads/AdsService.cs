namespace Nubbix.Services.Ads;

/// <summary>This machine shows no advertisements: whoever asks for a video has watched it at once.</summary>
public sealed class AdsService : IAdsService
{
    public bool IsAdsEnabled => false;
    public bool IsInterstitialAvailable => false;
    public bool IsRewardedAvailable => false;
    public bool IsBannerActive => false;
    public Task PreBootstrap() => Task.CompletedTask;
    public void Bootstrap() { }
    public Task<bool> TryShowInterstitial() => Task.FromResult(false);
    public bool IsInterstitialCanBePresented() => false;
    public Task<bool> TryShowRewarded() => Task.FromResult(true);
    public void ShowDebugMenu() { }
    public void ShowBanner() { }
    public void HideBanner() { }
    public float GetBannerHeight() => 0;
    public void SetAdsEnabled(bool state) { }
}

public static class AdsServicesInstaller
{
    public static void Install(Container container) => container.Single<AdsService>();
}
