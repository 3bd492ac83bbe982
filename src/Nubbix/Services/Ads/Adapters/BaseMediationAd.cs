using Nubbix.Services.Analytics;

namespace Nubbix.Services.Ads.Adapters;

/// <summary>Base class for one ad format: handles the network's events and reports them to analytics.</summary>
public abstract class BaseMediationAd(AdFormat format, IAdNetwork network, IAnalyticsService analytics)
{
    protected const string EVENTS_CATEGORY = "adverts";

    protected AdFormat Format => format;
    protected IAdNetwork Network => network;

    public void Handle(AdEventType eventType, AdInfo? ad, AdError? error)
    {
        if (eventType != AdEventType.RevenuePaid)
            HandleEvent(eventType, ad, error);
        else if (ad is not null)
            TrackAdImpression(ad);
    }

    protected abstract void HandleEvent(AdEventType eventType, AdInfo? ad, AdError? error);

    protected void TrackEvent(string action, AdInfo? ad = null, AdError? error = null)
    {
        var parameters = ad is null ? [] : AdInfoToParams(ad);
        foreach (var (name, value) in error is null ? [] : ErrorInfoToParams(error))
            parameters.TryAdd(name, value);
        analytics.TrackEvent(EVENTS_CATEGORY, action, parameters);
        if ((ad?.Waterfall ?? error?.Waterfall) is { } waterfall)
            SendNetworkResponseEvents(waterfall);
    }

    private Dictionary<string, object> AdInfoToParams(AdInfo ad) => new()
    {
        ["adUnitId"] = ad.AdUnitId, ["adFormat"] = $"{format}", ["networkName"] = ad.NetworkName, ["networkPlacement"] = ad.NetworkPlacement,
        ["placement"] = ad.Placement, ["creativeId"] = ad.CreativeId, ["revenue"] = ad.Revenue, ["revenuePrecision"] = ad.RevenuePrecision,
        ["waterfallInfo"] = $"{ad.Waterfall}", ["dspName"] = ad.DspName,
    };

    private static Dictionary<string, object> ErrorInfoToParams(AdError error) => new()
    {
        ["errorCode"] = error.Code, ["errorMessage"] = error.Message, ["mediatedNetworkErrorCode"] = error.MediatedNetworkErrorCode,
        ["mediatedNetworkErrorMessage"] = error.MediatedNetworkErrorMessage, ["adLoadFailureInfo"] = error.AdLoadFailureInfo, ["waterfallInfo"] = $"{error.Waterfall}",
    };

    private void SendNetworkResponseEvents(AdWaterfall waterfall)
    {
        foreach (var response in waterfall.Responses)
        {
            analytics.TrackEvent(EVENTS_CATEGORY, $"ad_info_{waterfall.Name}_{response.NetworkName}".Replace(' ', '_').ToLowerInvariant(), new()
            {
                ["AdLoadState"] = response.AdLoadState, ["LatencyMillis"] = response.LatencyMillis, ["Credentials"] = response.Credentials,
            });
        }
    }

    private void TrackAdImpression(AdInfo ad)
    {
        foreach (var category in new[] { "ad", "custom_ad" })
        {
            analytics.TrackEvent(category, "impression", new()
            {
                ["ad_platform"] = EVENTS_CATEGORY, ["ad_source"] = ad.NetworkName, ["ad_unit_name"] = ad.AdUnitId, ["ad_format"] = $"{format}",
                ["currency"] = "USD", ["value"] = ad.Revenue,
            });
        }
    }
}
