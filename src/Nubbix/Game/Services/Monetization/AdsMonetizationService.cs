namespace Nubbix.Game.Services.Monetization;

public interface IAdsMonetizationService
{
    void Bootstrap();

    /// Ends when the advertisement has closed; false if none was shown.
    Task<bool> TryShowInterstitial(string placement);
}

/// No placement has an advertisement.
public sealed class AdsMonetizationService : IAdsMonetizationService
{
    public void Bootstrap() { }
    public Task<bool> TryShowInterstitial(string placement) => Task.FromResult(false);
}

public static class AdsMonetizationServiceInstaller
{
    public static void Install(Container container) => container.Single<AdsMonetizationService>();
}
