using Nubbix.Services.Ads;
using Nubbix.Services.Ads.Adapters;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;

namespace Nubbix.Tests.Adverts;

public sealed class AdEventsTests
{
    [Fact]
    public void A_failed_display_reports_advert_and_error_together_and_then_each_network()
    {
        using var game = new PetGame();
        var analytics = new RecordedAnalytics();
        var waterfall = new AdWaterfall("My List", new("Big Net", "FailedToLoad", 40), new("Other", "AdLoaded", 70));
        var video = game.Host.Game.Container.Create<MediationRewarded>(new InstantNetwork { ShowEvents = [] }, analytics);
        game.Host.Do(() =>
        {
            _ = video.TryShow();
            video.Handle(AdEventType.DisplayFailed, new AdInfo("unit", "Other") { Waterfall = waterfall }, new AdError(3, "no") { Waterfall = waterfall });
        });

        Assert.Equal(["rewarded_show", "rewarded_display_fail", "ad_info_my_list_big_net", "ad_info_my_list_other", "rewarded_load_start"], analytics.Events.Select(one => one.Action));
        Assert.Equal(
            "adFormat adLoadFailureInfo adUnitId creativeId dspName errorCode errorMessage mediatedNetworkErrorCode mediatedNetworkErrorMessage networkName networkPlacement "
            + "placement revenue revenuePrecision waterfallInfo", string.Join(' ', analytics.Events[1].Parameters!.Keys.Order(StringComparer.Ordinal)));
        Assert.Equal(70L, analytics.Events[3].Parameters!["LatencyMillis"]);
    }
}
