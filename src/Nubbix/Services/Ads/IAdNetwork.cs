namespace Nubbix.Services.Ads;

public enum AdFormat { Banner, Interstitial, Rewarded }

/// <summary>What a network tells of an advertisement.</summary>
public enum AdNews { Loaded, LoadFailed, Displayed, DisplayFailed, Clicked, RewardReceived, Dismissed, Expanded, Collapsed, RevenuePaid }

/// <summary>Which advertisement it is, where it comes from, and what it pays, in dollars.</summary>
public sealed record AdInfo(string AdUnitId, string NetworkName, string CreativeId = "", double Revenue = 0);

public sealed record AdError(int Code, string Message);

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

    void HideBanner();

    /// <summary>In units of the game's screen.</summary>
    float GetBannerHeight();

    /// <summary>For those who test advertisements.</summary>
    void ShowDebugMenu();
}
