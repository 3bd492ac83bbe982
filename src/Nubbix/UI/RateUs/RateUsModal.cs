/*
 * Turns a star choice into a review request, a mail to support or just thanks, depending on remote
 * config. Template builds the modal around a zero-based star index in which -1 means none; OnStart
 * ties the send button to that index, and OnUpdate lets _gaze trail it for the pose that Ask sets.
 * Rate saves the submission, swaps stars and button for the thanks and closes after a short wait.
 */
using System.Numerics;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.UI.RateUs;

/// <summary>Asks the player for a star rating, with the pet holding the panel.</summary>
public sealed class RateUsModal : DefaultModal
{
    /// <summary>Key of the saved value that is 1 once the player has submitted a rating.</summary>
    public const string Package = "rateUs";

    private const double ThanksSeconds = 1.4;

    private static readonly Vector2 Size = new(640, 520);

    /// <summary>
    /// Continuations run asynchronously, so code awaiting Closed doesn't run inside OnDestroy.
    /// </summary>
    private readonly TaskCompletionSource _closed = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly CanvasGroup _rateButtonCanvasGroup = new();
    private readonly RectNode _rateButton;
    private readonly RectNode _stars;
    private readonly RectNode _thanks = Caption.Template("rate/thanks", new Label { Size = 64, Color = Look.Level, Fits = true }).Sized(520, 100).In(0, -20);

    /// <summary>Smoothed index of the selected star, which the pet looks at.</summary>
    private float _gaze;

    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly IRateUsService _rateUs = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly ISavingService _saving = null!;

    private RateUsModal(int stars)
    {
        _stars = StarGroup.Template(stars).In(0, 28);
        _rateButton = TextButton.Template("Rate", "rate/send", Look.Energy, _rateButtonCanvasGroup).Sized(280, 100).In(0, -146);
        _gaze = stars;
    }

    /// <summary>Completes when the modal is destroyed, with or without a rating.</summary>
    public Task Closed => _closed.Task;

    private StarGroup Stars => _stars.Get<StarGroup>()!;

    public static RectNode Template(Container scope)
    {
        // -1 starts without a rating, so sending is disabled at first; 4 starts at a rating of 5.
        var modal = new RateUsModal(scope.Resolve<IRemoteConfigService>().GetValue("rateUsEmptyRate").BoolValue ? -1 : 4) { LowerModal = true };
        modal._thanks.IsActive = false;
        return modal.Build("rate/title", Size, hasCross: true,
            [.. Peek.Over(Size, new AnimationClip<Dial>("Asking", 1, modal.Ask) { Loops = true }, scale: 0.9f, hasFeet: true), modal._stars, modal._rateButton, modal._thanks]);
    }

    public override void OnAppear(Action? onComplete) => base.OnAppear(() =>
    {
        _analytics.TrackEvent("rate_us", "shown");
        onComplete?.Invoke();
    });

    public override void OnDisappear(Action? onComplete) => base.OnDisappear(() =>
    {
        _analytics.TrackEvent("rate_us", "closed");
        onComplete?.Invoke();
    });

    protected override void OnStart()
    {
        base.OnStart();
        ShowRateButton();
        Stars.OnValueChanged.AddListener(_ => ShowRateButton());
        _rateButton.Get<Button>()!.Clicked += () => Waits.Forget(Rate);
        // Only a positive timeout hides the cross for a while; at zero it is there from the start.
        if (_remoteConfig.GetValue("rateUsCloseBtnTimeout").DoubleValue is > 0 and var timeout)
            Waits.Forget(() => ShowCross(after: timeout));
    }

    /// <summary>
    /// Covers a share of the remaining distance each frame, for example 40% at a delta of 0.05. The
    /// cap of 1 keeps frames longer than 0.125 from overshooting the star.
    /// </summary>
    protected override void OnUpdate() => _gaze += (Stars.CurrentValue - _gaze) * Math.Min(1, 8 * Clock.Delta);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        _closed.TrySetResult();
    }

    private void ShowRateButton()
    {
        var isRated = Stars.CurrentValue >= 0;
        _rateButton.Get<Button>()!.IsInteractable = isRated;
        _rateButtonCanvasGroup.Alpha = isRated ? 1 : 0.5f;
    }

    private async Task ShowCross(double after)
    {
        ShowCloseButtons(false);
        await Waits.Delay(after);
        ShowCloseButtons(true);
    }

    private async Task Rate()
    {
        var rating = Stars.CurrentValue + 1;
        _analytics.TrackEvent("rate_us", "submitted", new() { ["rate"] = rating });
        _saving.GetPackage(Package, 0).Item = 1;
        // At or above the minimum only the review is requested; below it, mail is used if enabled,
        // otherwise neither happens.
        if (rating >= _remoteConfig.GetValue("rateUsMinRate").LongValue)
            _rateUs.RequestReview();
        else if (_remoteConfig.GetValue("rateUsUseMail").BoolValue)
            _rateUs.WriteToSupport();
        (_stars.IsActive, _rateButton.IsActive, _thanks.IsActive) = (false, false, true);
        // The button is hidden by now, so no second rating can be sent during the wait.
        await Waits.Delay(ThanksSeconds);
        // The player may have closed the modal with the cross during the wait.
        if (IsOpen)
            await Navigator.CreateCloseRequest(this);
    }

    /// <summary>Poses the pet: it looks at the last lit star, happier with more stars but never sad.</summary>
    private void Ask(Pose<Dial> pose, float time)
    {
        // Joy runs from 0.2 to 1: index 4 gives 5 / 5 = 1, while index 0 and no star (-1) both end
        // at 0.2. LookX below is centred on index 2, from -0.8 at index 0 to 0.8 at index 4.
        var joy = Math.Clamp((_gaze + 1) / 5, 0.2f, 1);
        (pose[Dial.Smile], pose[Dial.CheeksUp], pose[Dial.Brows], pose[Dial.FeelersUp]) = (1, 0.9f * joy, 0.9f, 0.8f * joy);
        (pose[Dial.MouthOpen], pose[Dial.MouthWide]) = (0.15f + 0.75f * joy, 0.4f * joy);
        (pose[Dial.LookX], pose[Dial.LookY], pose[Dial.Absent]) = (_gaze < 0 ? 0 : 0.4f * (_gaze - 2), -0.9f, 1);
    }
}
