using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Subscription;

namespace Nubbix.UI.Vivarok;

/// <summary>Button that skips part of the pet's sleep. It raises OnPress only after any required video advert or offer has succeeded.</summary>
public sealed class TimeSkipButton : FadingButton
{
    [Inject] private readonly IAdsMonetizationService _adsMonetizationService = null!;
    [Inject] private readonly IInAppMonetizationService _inAppMonetizationService = null!;
    [Inject] private readonly IAnalyticsService _analyticsService = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfigService = null!;
    [Inject] private readonly ISubscriptionService _subscriptionService = null!;

    private readonly InvokableEvent _onPress = new();
    private bool _isPlayWall;

    /// <summary>Badge that shows that a press starts a video.</summary>
    public required Node AdsImage { get; init; }
    public bool IsAdsEnable { get; private set; } = true;
    public Event OnPress => _onPress;

    /// <summary>True while the video or the offer is being shown.</summary>
    public bool IsPaying { get; private set; }

    public void SetAds(bool status)
    {
        IsAdsEnable = status;
        AdsImage.IsActive = status && !_isPlayWall && _adsMonetizationService.IsAdsEnabled;
    }

    public async Task HandlePress()
    {
        if (IsPaying)
            return;
        IsPaying = true;
        try
        {
            if (await IsPaid())
                _onPress.Invoke();
        }
        finally
        {
            IsPaying = false;
        }
    }

    protected override void OnWake()
    {
        _isPlayWall = _remoteConfigService.GetValue("isPlayWallEnabled").BoolValue && !_subscriptionService.IsSubscribed;
        SetAds(IsAdsEnable);
        Button.Clicked += () => Waits.Forget(HandlePress);
    }

    private async Task<bool> IsPaid()
    {
        if (!IsAdsEnable)
            return true;
        if (_isPlayWall)
            return await _inAppMonetizationService.ShowOfferAt(new Placement(OfferPlacement.PlayWall));
        if (!_adsMonetizationService.IsAdsEnabled)
            return true;

        _analyticsService.TrackEvent("energy_timeskip_reward", "started");
        if (!await _adsMonetizationService.TryShowRewarded(RewardableVideoPlacements.TIME_SKIP_BUTTON))
            return false;
        _analyticsService.TrackEvent("energy_timeskip_reward", "completed");
        return true;
    }
}
