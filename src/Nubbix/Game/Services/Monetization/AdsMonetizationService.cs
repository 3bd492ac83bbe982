/*
 * Decides whether a requested ad is shown, and keeps the banner and the ad-free periods in step
 * with the tutorial and the remote config. Initialize subscribes to the signals, and Bootstrap
 * then loads the placement lists, resumes a stored ad-free period and shows the banner if allowed.
 * An interstitial request passes the tutorial check, the cross promotion, the activation and
 * placement checks and the announcement in that order, while a rewarded video only has to pass the
 * placement check. Permanent and temporary switches are stored separately, so that the end of a
 * pause can't undo a permanent one.
 */
using System.Globalization;
using Nubbix.Game.Services.Bootstrap;
using Nubbix.Game.Services.CrossPromo;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.Ads;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.Monetization;

public sealed class AdsMonetizationService(
    IAdsService ads, IAdAnnouncer announcer, ICrossPromoPresenter crossPromo, ITutorialService tutorial, IRemoteConfigService remoteConfig, IAnalyticsService analytics,
    ISavingService saving, Preferences preferences, SignalBus signals, Waits waits, Clock clock, Log log) : IAdsMonetizationService, IInitializable
{
    private const string kTempTime = "ADS_MONETIZATION/TEMP_TIME";

    private List<string> _cappedPlacements = [];
    private List<string> _rewardForInterRestrictedPlacements = [];
    private TutorialStep? _interActivationTutorialStep;
    private TimeSpan _gameStartTime;
    /// <summary>
    /// End of the latest ad-free period. It may lie in the past, and then it has no effect.
    /// </summary>
    private DateTimeOffset _tempEnd;
    /// <summary>
    /// Number of HideBanner calls not yet matched by ShowBanner. The banner may return only at 0.
    /// </summary>
    private int _bannerHideRequests;
    private int _intersShownCount;
    private bool _isAllowed = true;
    private bool _isPausing;
    private bool _isInterstitialUnderWay;

    public bool IsAdsEnabled => ads.IsAdsEnabled;
    public bool IsBannerActive => ads.IsBannerActive;

    private bool IsBlockedByTutorial => !remoteConfig.GetValue("adsEnabledInTutorial").BoolValue && !tutorial.IsGameFlowTutorialCompleted();

    /// <summary>
    /// True if no step is configured, if the step is completed, or if enough time has passed since
    /// the game started. With a limit of 600 seconds and a start at 20, the time condition holds
    /// after second 620.
    /// </summary>
    private bool IsActivated => _interActivationTutorialStep is not { } step || tutorial.IsStepCompleted(step)
        || clock.SinceStart - _gameStartTime > TimeSpan.FromSeconds(remoteConfig.GetValue("forceIntersActivationDuringTutorial").DoubleValue);

    public void Initialize()
    {
        signals.Subscribe<GameBootstrappedSignal>(() => _gameStartTime = clock.SinceStart);
        // A banner held back by the tutorial appears now, unless hide requests are still open.
        signals.Subscribe<GameFlowTutorialCompleted>(RestoreBanner);
    }

    public void Bootstrap()
    {
        _cappedPlacements = remoteConfig.GetValue("restrictedAdsPlacements").WithoutDefault.ParseList<string>();
        _rewardForInterRestrictedPlacements = remoteConfig.GetValue("rewardForInterRestrictedPlacements").WithoutDefault.ParseList<string>();
        // TryParse also accepts numbers that match no step, so IsDefined rejects them. Without a
        // valid step, interstitials don't wait for the tutorial step.
        if (Enum.TryParse<TutorialStep>(remoteConfig.GetValue("interActivationTutorialStep").StringValue, out var step) && Enum.IsDefined(step))
            _interActivationTutorialStep = step;
        // The clamp keeps a damaged value inside the range that FromUnixTimeMilliseconds accepts,
        // and limits the pause to a year. Missing or unreadable text starts no pause.
        if (long.TryParse(preferences.GetString(kTempTime), CultureInfo.InvariantCulture, out var end))
            PauseUntil(DateTimeOffset.FromUnixTimeMilliseconds(Math.Clamp(end, 0, clock.UtcNow.AddYears(1).ToUnixTimeMilliseconds())));
        RestoreBanner();
    }

    public void SetAdsEnabled(bool isEnabled)
    {
        _isAllowed = isEnabled;
        // During a pause ads stay off even if enabled here; Pause applies the remembered value
        // when it ends.
        ads.SetAdsEnabled(isEnabled && !_isPausing);
    }

    public void DisableAdsTemp(int hours)
    {
        // Hours are added to a running period, otherwise to the current time. At 14:00, with a
        // period ending at 15:00, 2 hours give 17:00.
        var end = (_tempEnd > clock.UtcNow ? _tempEnd : clock.UtcNow).AddHours(hours);
        preferences.SetString(kTempTime, end.ToUnixTimeMilliseconds().ToString(CultureInfo.InvariantCulture));
        // Written out at once, so that the ad-free period survives a restart.
        preferences.Flush();
        PauseUntil(end);
    }

    public void HideBanner()
    {
        ads.HideBanner();
        _bannerHideRequests++;
    }

    public void ShowBanner()
    {
        // Stops at 0, so a surplus call can't cancel out a later HideBanner. After two hides and
        // one show the count is 1, and the banner stays hidden.
        _bannerHideRequests = Math.Max(0, _bannerHideRequests - 1);
        RestoreBanner();
    }

    public async Task<bool> TryShowInterstitial(string placement)
    {
        // a quick room change can request a second ad while one is under way; refuse it instead of making it wait
        if (_isInterstitialUnderWay || IsBlockedByTutorial)
            return false;
        _isInterstitialUnderWay = true;
        try
        {
            // && binds tighter than ||, so the promotion is tried first, even at a restricted
            // placement or before activation. Only if it isn't shown do the remaining checks run.
            return await crossPromo.TryShowPromoInsteadInter(placement) || IsActivated && IsAvailable(placement) && await TryShowAnnounced(placement);
        }
        catch (Exception exception) when (!waits.Owner.IsEnded)
        {
            log.Error("Failed to show the interstitial", exception);
            return false;
        }
        finally
        {
            // Runs after failures too; otherwise one error would block interstitials for the rest
            // of the session.
            _isInterstitialUnderWay = false;
        }
    }

    public async Task<bool> TryShowRewarded(string placement)
    {
        try
        {
            if (!IsAvailable(placement) || !await ads.TryShowRewarded())
                return false;
        }
        catch (Exception exception) when (!waits.Owner.IsEnded)
        {
            log.Error("Failed to show the rewarded video", exception);
            return false;
        }
        analytics.TrackEvent("reward_with_placement", "shown", new() { ["placement"] = placement });
        // Not awaited, so the caller gets its result and can grant the reward before the save
        // happens.
        waits.Forget(SaveReward());
        return true;
    }

    private bool IsAvailable(string placement) => !_cappedPlacements.Contains(placement);

    private async Task<bool> TryShowAnnounced(string placement)
    {
        // don't announce an ad that can't be shown
        if (!ads.IsInterstitialCanBePresented() || !ads.IsInterstitialAvailable)
            return false;
        if (remoteConfig.GetValue("rewardForInterEnabled").BoolValue && !_rewardForInterRestrictedPlacements.Contains(placement))
            await announcer.Announce();
        // Showing can still fail after the announcement, so the count, the signal and the event
        // follow only a success.
        if (!await ads.TryShowInterstitial())
            return false;
        signals.Fire(new InterShownSignal(++_intersShownCount));
        analytics.TrackEvent("inter_with_placement", "shown", new() { ["placement"] = placement });
        return true;
    }

    /// <summary>Saves the game two frames later, by when the caller has granted the video's reward, so that a crash can't lose that reward.</summary>
    private async Task SaveReward()
    {
        await waits.NextFrame();
        await waits.NextFrame();
        saving.Save();
    }

    private void RestoreBanner()
    {
        if (_bannerHideRequests == 0 && !IsBlockedByTutorial)
            ads.ShowBanner();
    }

    private void PauseUntil(DateTimeOffset end)
    {
        _tempEnd = end;
        // If a pause is running, moving _tempEnd is enough to extend it, and a second wait would
        // be redundant. An end in the past starts nothing.
        if (!_isPausing && end > clock.UtcNow)
            waits.Forget(Pause());
    }

    /// <summary>Disables ads until the time in _tempEnd, which may be postponed during the wait. Ads that were disabled permanently stay off afterwards.</summary>
    private async Task Pause()
    {
        // Set before the first await, so it already holds when PauseUntil returns and a further
        // call can't start a second pause.
        _isPausing = true;
        ads.SetAdsEnabled(false);
        // The condition reads _tempEnd at each check, which is how an extension reaches a wait
        // already in progress.
        await waits.Until(() => clock.UtcNow >= _tempEnd);
        _isPausing = false;
        ads.SetAdsEnabled(_isAllowed);
    }
}

public static class AdsMonetizationServiceInstaller
{
    public static void Install(Container container) => container.Single<AdsMonetizationService>();
}
