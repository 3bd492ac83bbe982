/*
 * Registers the ads adapter, the ads service and AdSilence in the container.
 */
using Nubbix.Services.Ads.Adapters;

namespace Nubbix.Services.Ads;

public static class AdsServicesInstaller
{
    public static void Install(Container container)
    {
        container.Lazy<MediationAdsAdapter>();
        container.Single<AdsService>();
        container.Single<AdSilence>();
    }
}
