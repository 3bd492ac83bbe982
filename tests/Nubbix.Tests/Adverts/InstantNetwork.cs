using System.Numerics;
using Nubbix.Services.Ads;

namespace Nubbix.Tests.Adverts;

/// <summary>Fake ad network whose adverts are always ready and end at once. Tests can configure failures.</summary>
internal sealed class InstantNetwork : IAdNetwork
{
    public event Action<AdFormat, AdEventType, AdInfo?, AdError?> Reported = (_, _, _, _) => { };

    /// <summary>Formats of the adverts shown so far.</summary>
    public List<AdFormat> Shown { get; } = [];

    public bool HasAny { get; set; } = true;

    public bool Breaks { get; set; }

    /// <summary>Events that are reported for each advert shown.</summary>
    public IReadOnlyList<AdEventType> ShowEvents { get; set; } = [AdEventType.Displayed, AdEventType.RewardReceived, AdEventType.Dismissed];

    public Task Initialize() => Task.CompletedTask;
    public void Load(AdFormat format, IReadOnlyList<string> keywords) => Report(format, AdEventType.Loaded);
    public bool IsReady(AdFormat format) => HasAny;

    public void Show(AdFormat format)
    {
        if (Breaks)
            throw new InvalidOperationException("broken");
        Shown.Add(format);
        foreach (var eventType in ShowEvents)
            Report(format, eventType);
    }

    public void Report(AdFormat format, AdEventType eventType) => Reported(format, eventType, new AdInfo("test", "Tests"), null);
    public void CreateBanner(Color background, bool isAdaptive, bool refreshesItself) { }
    public void HideBanner() { }
    public Vector4 GetBannerLayout() => default;
    public float GetBannerHeight() => 0;
    public void ShowDebugMenu() { }
}
