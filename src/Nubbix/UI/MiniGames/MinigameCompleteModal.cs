/*
 * Gives the player a limited time to accept a video and go on with a round. Template builds the
 * ring and the button, OnStart sets the time, and OnUpdate drains the ring until it closes the
 * modal. A watched video, the cross and the timeout all end in Answer, which lets the first of
 * them through, requests the close and raises OnContinue or OnClose.
 */
using System.Numerics;
using Nubbix.Game.Services.Monetization;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.MiniGames;

/// <summary>Offers to continue a lost round in return for watching a video advert, with a countdown of a few seconds.</summary>
public sealed class MinigameCompleteModal : DefaultModal
{
    private readonly InvokableEvent _onContinue = new();
    private readonly InvokableEvent _onClose = new();
    private bool _isAnswered;
    /// <summary>
    /// Holds the countdown and blocks a second press while the advert request runs.
    /// </summary>
    private bool _isWatching;
    private float _secondsLeft;

    [Inject] private readonly IAdsMonetizationService _ads = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly AppEvents _app = null!;
    [Inject(NavigatorId.RootAlerts)] private readonly QueueNavigator _alerts = null!;
    [Inject] private readonly Paintings _paintings = null!;

    public required Button WatchAdsButton { get; init; }
    public required Image ProgressFillImage { get; init; }
    public required Image Track { get; init; }

    public Event OnContinue => _onContinue;
    public Event OnClose => _onClose;

    private float Seconds => (float)_remoteConfig.GetValue("minigameContinueSeconds").DoubleValue;

    public static RectNode Template()
    {
        var ring = new Image { Color = Look.Mood, Kind = ImageKind.Filled };
        var track = new Image { Color = Look.Track };
        var clock = new RectNode("Time left", track, new RectNode("Ring", ring).Stretch(), Thing.Template("heart", 110)) { SizeDelta = new Vector2(190), AnchoredPosition = new Vector2(0, 40) };
        var goOn = TextButton.Template("Go on", "play/continue", Look.Energy);
        goOn.AnchoredPosition = new Vector2(0, -150);
        goOn.Add(VideoMark.Template());
        return new MinigameCompleteModal { WatchAdsButton = goOn.Get<Button>()!, ProgressFillImage = ring, Track = track }
            .Build("play/over", new Vector2(560, 500), hasCross: true, clock, goOn);
    }

    protected override void OnStart()
    {
        base.OnStart();
        // Ring and track share one picture, so the filled part lies over its track.
        ProgressFillImage.Sprite = Track.Sprite = _paintings.Ring(190, 18);
        _secondsLeft = Seconds;
        WatchAdsButton.Clicked += () => Waits.Forget(Watch);
    }

    /// <summary>Runs the countdown only while the player can see it.</summary>
    protected override void OnUpdate()
    {
        if (_isAnswered || _isWatching || !_app.HasFocus || _alerts.Current is not null)
            return;
        _secondsLeft -= Clock.Delta;
        // With 5 seconds configured and 2 left the ring is 0.4 full. The last step may go below
        // zero, which the clamp turns into an empty ring.
        ProgressFillImage.FillAmount = Math.Clamp(_secondsLeft / Seconds, 0, 1);
        if (_secondsLeft <= 0)
            HandleCloseButtonClick();
    }

    protected override void HandleCloseButtonClick() => Answer(_onClose);

    private async Task Watch()
    {
        if (_isWatching)
            return;
        _isWatching = true;
        try
        {
            if (await _ads.TryShowRewarded(RewardableVideoPlacements.MINI_GAME_COMPLETE_MODAL))
                Answer(_onContinue);
        }
        finally
        {
            // Reached too when no reward came or the advert call threw: the countdown then goes on
            // from where it stopped and the button works again.
            _isWatching = false;
        }
    }

    private void Answer(InvokableEvent answer)
    {
        if (_isAnswered)
            return;
        // Set before the event is raised, so a handler that leads back here can't answer twice.
        _isAnswered = true;
        Navigator.CreateCloseRequest(this);
        answer.Invoke();
    }
}
