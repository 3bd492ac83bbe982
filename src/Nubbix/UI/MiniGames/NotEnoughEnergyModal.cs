using System.Numerics;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Subscription;

namespace Nubbix.UI.MiniGames;

/// <summary>
/// Shown when the pet is too tired to play. Its button plays anyway after a video advert; if the remote config enables the play wall, players without a subscription
/// get a button that opens an energy offer instead.
/// </summary>
public sealed class NotEnoughEnergyModal : DefaultModal
{
    private readonly InvokableEvent _onContinue = new();
    private readonly InvokableEvent _onClose = new();

    [Inject] private readonly IAdsMonetizationService _ads = null!;
    [Inject] private readonly IInAppMonetizationService _offers = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly ISubscriptionService _subscription = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;

    public required Button WatchAdsButton { get; init; }
    public required Button GetEnergyButton { get; init; }

    public Event OnContinue => _onContinue;

    /// <summary>Raised when the player closes this modal or declines the energy offer.</summary>
    public Event OnClose => _onClose;

    public static RectNode Template()
    {
        var (watch, getEnergy) = (TextButton.Template("Play anyway", "tired/play", Look.Mood), TextButton.Template("Get energy", "tired/energy", Look.Energy));
        watch.AnchoredPosition = getEnergy.AnchoredPosition = new Vector2(0, -140);
        watch.Add(VideoMark.Template());
        return new NotEnoughEnergyModal { WatchAdsButton = watch.Get<Button>()!, GetEnergyButton = getEnergy.Get<Button>()! }
            .BuildHeld(Peek.Drowsy, "tired/title", new Vector2(580, 480), hasCross: true, BodyText("tired/story", new Vector2(480, 150), 10), watch, getEnergy);
    }

    protected override void OnWake()
    {
        var hasPlayWall = _remoteConfig.GetValue("isPlayWallEnabled").BoolValue && !_subscription.IsSubscribed;
        (WatchAdsButton.Node.IsActive, GetEnergyButton.Node.IsActive) = (!hasPlayWall, hasPlayWall);
        _analytics.TrackEvent("no_energy_modal", "shown");
    }

    protected override void OnStart()
    {
        base.OnStart();
        WatchAdsButton.Clicked += () => Waits.Forget(Watch);
        GetEnergyButton.Clicked += () => Container.Root.Resolve<Waits>().Forget(GetEnergy);
    }

    protected override void HandleCloseButtonClick()
    {
        base.HandleCloseButtonClick();
        _onClose.Invoke();
    }

    private async Task Watch()
    {
        if (!await _ads.TryShowRewarded(RewardableVideoPlacements.NOT_ENOUGH_ENRGY_MODAL) || !IsOpen)
            return;
        base.HandleCloseButtonClick();
        _onContinue.Invoke();
    }

    /// <summary>Closes this modal and shows the energy offer.</summary>
    private async Task GetEnergy()
    {
        if (!IsOpen)
            return;
        base.HandleCloseButtonClick();
        (await _offers.ShowOfferAt(new Placement(OfferPlacement.PlayWall)) ? _onContinue : _onClose).Invoke();
    }
}
