using System.Numerics;

namespace Nubbix.Services.Ads;

public enum AdFormat { Banner, Interstitial, Rewarded }

/// <summary>The events that an ad network reports.</summary>
public enum AdEventType { Loaded, LoadFailed, Displayed, DisplayFailed, Clicked, RewardReceived, Dismissed, Expanded, Collapsed, RevenuePaid }

/// <summary>Identifies an ad and its network. Revenue is in US dollars.</summary>
public sealed record AdInfo(string AdUnitId, string NetworkName, string CreativeId = "", double Revenue = 0)
{
    /// <summary>The placement's name at the network; Placement is its name in the game.</summary>
    public string NetworkPlacement { get; init; } = "";
    public string Placement { get; init; } = "";

    /// <summary>Whether the revenue is exact or an estimate.</summary>
    public string RevenuePrecision { get; init; } = "";

    /// <summary>The name of the demand-side platform (DSP): the service through which the advertiser bought the ad.</summary>
    public string DspName { get; init; } = "";

    public AdWaterfall Waterfall { get; init; } = AdWaterfall.None;
}

public sealed record AdError(int Code, string Message)
{
    /// <summary>The error code of the ad network that was asked for the ad. Code, in contrast, comes from the mediation layer, which chooses among the networks.</summary>
    public int MediatedNetworkErrorCode { get; init; }
    public string MediatedNetworkErrorMessage { get; init; } = "";

    public string AdLoadFailureInfo { get; init; } = "";
    public AdWaterfall Waterfall { get; init; } = AdWaterfall.None;
}

/// <summary>The networks that were asked for an advertisement, one after the other, with their answers.</summary>
public sealed record AdWaterfall(string Name, params IReadOnlyList<AdNetworkResponse> Responses)
{
    public static readonly AdWaterfall None = new("");

    public override string ToString() => Responses.Count == 0 ? Name : $"{Name}: {string.Join(", ", Responses.Select(response => $"{response.NetworkName} {response.AdLoadState}"))}";
}

/// <summary>One network's answer to a request for an ad. Credentials is JSON that names the placement at that network.</summary>
public sealed record AdNetworkResponse(string NetworkName, string AdLoadState, long LatencyMillis, string Credentials = "{}");

/// <summary>An ad provider. It holds one loaded ad per format, and may raise Reported on any thread.</summary>
public interface IAdNetwork
{
    event Action<AdFormat, AdEventType, AdInfo?, AdError?> Reported;

    Task Initialize();

    /// <summary>Loads an ad. The keywords are targeting hints.</summary>
    void Load(AdFormat format, IReadOnlyList<string> keywords);

    bool IsReady(AdFormat format);

    /// <summary>Shows the loaded ad. A full-screen ad reports Displayed, and Dismissed when it closes.</summary>
    void Show(AdFormat format);

    /// <summary>Call before showing the banner. An adaptive banner fills the screen's width; a self-refreshing one needs no Load call.</summary>
    void CreateBanner(Color background, bool isAdaptive, bool refreshesItself);

    void HideBanner();

    /// <summary>Returns the banner's left, bottom, right and top edges in UI units.</summary>
    Vector4 GetBannerLayout();

    /// <summary>Returns the banner's height in UI units.</summary>
    float GetBannerHeight();

    /// <summary>Opens the network's debug menu.</summary>
    void ShowDebugMenu();
}
