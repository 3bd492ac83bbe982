using Nubbix.Services.Analytics;

namespace Nubbix.Services.Ads.Adapters;

/// <summary>One format of advertisements, and what the journal learns of it.</summary>
public abstract class BaseMediationAd(AdFormat format, IAdNetwork network, IAnalyticsService analytics)
{
    protected const string EVENTS_CATEGORY = "adverts";

    protected AdFormat Format => format;
    protected IAdNetwork Network => network;

    public void Handle(AdNews news, AdInfo? ad, AdError? error)
    {
        if (news != AdNews.RevenuePaid)
            HandleNews(news, ad, error);
        else if (ad is not null)
            TrackAdImpression(ad);
    }

    protected abstract void HandleNews(AdNews news, AdInfo? ad, AdError? error);

    protected void TrackEvent(string action, AdInfo? ad = null, AdError? error = null)
    {
        var parameters = new Dictionary<string, object>();
        if (ad is not null)
        {
            (parameters["adUnitId"], parameters["adFormat"], parameters["networkName"]) = (ad.AdUnitId, $"{format}", ad.NetworkName);
            (parameters["creativeId"], parameters["revenue"]) = (ad.CreativeId, ad.Revenue);
        }
        if (error is not null)
            (parameters["errorCode"], parameters["errorMessage"]) = (error.Code, error.Message);
        analytics.TrackEvent(EVENTS_CATEGORY, action, parameters);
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
