using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Services.Ads.Utils;

/// <summary>The remote config's ad settings: how often interstitials may appear, and whether the banner is on. Times are in seconds.</summary>
public sealed record ParserResult
{
    /// <summary>Whether interstitials and banners are enabled at all.</summary>
    public bool AreThereAny { get; init; }

    public double InterAfterRewardDelay { get; init; }

    /// <summary>Cooldowns before the first, second, … interstitial; later ones use InterTimeout.</summary>
    public IReadOnlyList<int> InterTimeoutForInterCount { get; init; } = [];
    public IReadOnlyList<int> InterTimeoutForInterCountFirstSession { get; init; } = [];
    public double InterTimeout { get; init; }

    public bool BannerEnabled { get; init; }
}

/// <summary>Overrides of the ad settings by session number: each value applies from its session until an entry for a later session replaces it.</summary>
public sealed record AdsSessionCappingOverride
{
    public int SessionLengthInHours { get; init; } = 4;
    public List<SessionValuePair<bool>>? BannerEnabledOverride { get; init; }
    public List<SessionValuePair<int>>? InterAfterRewardDelayOverride { get; init; }
    public List<SessionValuePair<int>>? InterTimeoutOverride { get; init; }
    public List<SessionValuePair<List<int>>>? InterTimeoutInSecondsForInterCountOverride { get; init; }
    public List<SessionValuePair<List<int>>>? InterTimeoutInSecondsForInterCountFirstSessionOverride { get; init; }
}

public sealed record SessionValuePair<T>(int SessionNumber, T Value);

public static class AdsSessionSettingOverrideExtensions
{
    public static T GetValueForSessionNumber<T>(this IEnumerable<SessionValuePair<T>>? pairs, int sessionNumber, T usual) =>
        (pairs ?? []).Where(pair => pair.SessionNumber <= sessionNumber).OrderByDescending(pair => pair.SessionNumber).FirstOrDefault() is { } latest ? latest.Value : usual;
}

public sealed class RemoteConfigParser(IRemoteConfigService remoteConfig, ISavingService saving, Clock clock, Log log)
{
    public ParserResult Parse()
    {
        var overrides = remoteConfig.GetValue("adsSessionCappingOverride").Parse<AdsSessionCappingOverride>() ?? new();
        var session = GetMonetizationSessionNumber(overrides.SessionLengthInHours);
        return new()
        {
            AreThereAny = remoteConfig.GetValue("advertsBetweenRooms").BoolValue,
            InterAfterRewardDelay = overrides.InterAfterRewardDelayOverride.GetValueForSessionNumber(session, Number("interDelayAfterRewardInSeconds")),
            InterTimeout = overrides.InterTimeoutOverride.GetValueForSessionNumber(session, Number("interTimeoutInSeconds")),
            InterTimeoutForInterCount = overrides.InterTimeoutInSecondsForInterCountOverride.GetValueForSessionNumber(session, Numbers("interTimeoutInSecondsForInterCount")),
            InterTimeoutForInterCountFirstSession =
                overrides.InterTimeoutInSecondsForInterCountFirstSessionOverride.GetValueForSessionNumber(session, Numbers("interTimeoutInSecondsForInterCountFirstSession")),
            BannerEnabled = overrides.BannerEnabledOverride.GetValueForSessionNumber(session, remoteConfig.GetValue("bannerEnabled").BoolValue),
        };

        int Number(string key) => (int)remoteConfig.GetValue(key).LongValue;
        List<int> Numbers(string key) => remoteConfig.GetValue(key).ParseList<int>();
    }

    /// <summary>Returns the session number that selects the ad frequency limits. A launch starts a new session if the last one began more than sessionLengthInHours ago.</summary>
    private int GetMonetizationSessionNumber(int sessionLengthInHours)
    {
        var (count, time) = (saving.GetPackage("lastSessionCount", 1), saving.GetPackage("lastSessionTime", DateTimeOffset.MinValue));
        if (time.Item == DateTimeOffset.MinValue)
        {
            log.Warning("Could not parse or its first session, gonna save current date as lastSessionDate");
            time.Item = clock.UtcNow;
        }
        if ((clock.UtcNow - time.Item).TotalHours > sessionLengthInHours)
            (count.Item, time.Item) = (count.Item + 1, clock.UtcNow);
        return count.Item;
    }
}
