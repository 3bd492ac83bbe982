namespace Nubbix.Services.Ads;

public interface IAdsService
{
    bool IsAdsEnabled { get; }
    bool IsRewardedAvailable { get; }
    Task PreBootstrap();
    void Bootstrap();
}

/// <summary>This machine shows no advertisements.</summary>
public sealed class AdsService : IAdsService
{
    public bool IsAdsEnabled => false;
    public bool IsRewardedAvailable => false;
    public Task PreBootstrap() => Task.CompletedTask;
    public void Bootstrap() { }
}

public static class AdsServicesInstaller
{
    public static void Install(Container container) => container.Single<AdsService>();
}
