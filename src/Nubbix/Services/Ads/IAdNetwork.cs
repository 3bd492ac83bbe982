using System.Numerics;

namespace Nubbix.Services.Ads;

public enum AdFormat { Banner, Interstitial, Rewarded }

/// <summary>What a network tells of an advertisement.</summary>
public enum AdNews { Loaded, LoadFailed, Displayed, DisplayFailed, Clicked, RewardReceived, Dismissed, Expanded, Collapsed, RevenuePaid }

/// <summary>Which advertisement it is, where it comes from, and what it pays, in dollars.</summary>
public sealed record AdInfo(string AdUnitId, string NetworkName, string CreativeId = "", double Revenue = 0)
{
    /// <summary>The place's name at the network, and in the game.</summary>
    public string NetworkPlacement { get; init; } = "";
    public string Placement { get; init; } = "";

    /// <summary>Whether the revenue is exact or an estimate.</summary>
    public string RevenuePrecision { get; init; } = "";

    /// <summary>The platform through which the advertiser has bought it.</summary>
    public string DspName { get; init; } = "";

    public AdWaterfall Waterfall { get; init; } = AdWaterfall.None;
}

public sealed record AdError(int Code, string Message)
{
    /// <summary>What the network behind the mediation has said.</summary>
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

/// <summary>The credentials are JSON text that names the placement at that network.</summary>
public sealed record AdNetworkResponse(string NetworkName, string AdLoadState, long LatencyMillis, string Credentials = "{}");

/// <summary>Whoever provides advertisements. It keeps one of each format, and may report from any thread.</summary>
public interface IAdNetwork
{
    event Action<AdFormat, AdNews, AdInfo?, AdError?> Reported;

    Task Initialize();

    /// <summary>Keywords help to choose a fitting one.</summary>
    void Load(AdFormat format, IReadOnlyList<string> keywords);

    bool IsReady(AdFormat format);

    /// <summary>One that fills the screen reports that it is displayed and, at its end, that it was dismissed.</summary>
    void Show(AdFormat format);

    /// <summary>Comes before the banner is shown. An adaptive one is as wide as the screen; one that refreshes itself also loads itself.</summary>
    void CreateBanner(Color background, bool isAdaptive, bool refreshesItself);

    void HideBanner();

    /// <summary>Left, bottom, right and top, in units of the game's screen.</summary>
    Vector4 GetBannerLayout();

    /// <summary>In units of the game's screen.</summary>
    float GetBannerHeight();

    /// <summary>For those who test advertisements.</summary>
    void ShowDebugMenu();
}
