using System.Numerics;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.UserTarget;
using Nubbix.Game.UserTarget.Providers;
using Nubbix.Services.Analytics;
using Nubbix.Services.Audio;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.FortuneWheel;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Presents;

/// <summary>
/// A balloon that carries a present up behind the pet and floats beside its head while a care screen is open. Tapping the present plays a video and opens the
/// fortune wheel; tapping the balloon only pops it. After either, no other comes until the home is loaded again. The models are in the 3D room and follow
/// invisible UI buttons.
/// </summary>
public sealed class BalloonPresent : Component
{
    private const float SwingAngle = 8, SwingTime = 3, RiseTime = 15, Depth = -0.6f;
    private const float ComesAfter = 2, PopTime = 0.6f, BurstTime = 0.2f, FallTime = 0.9f, LiesFor = 5;

    /// <summary>Scale of the balloon: small enough to fit between the header, the side panel and the pet, which stands higher in the bathroom.</summary>
    private const float FullScale = 0.82f;

    /// <summary>Scale of the balloon's model before it bursts.</summary>
    private const float BalloonScale = 0.9f;

    private static readonly Vector2 BehindThePet = new(-60, -250), BesideItsHead = new(-150, 396);

    private readonly RectNode _flying = new("Flying");
    private readonly Button _presentButton = new(), _balloonButton = new();
    private readonly Node _balloon = new("Balloon", new Prop("props/balloon"));
    private readonly Node _videoTag = new("Video", new Prop("props/video-tag"));
    private readonly Node _present = new("Present", new Prop("props/present")) { Position = Hanging, Scale = new Vector3(0.86f), Angles = new Vector3(0, -10, 0) };

    [Inject] private readonly IRemoteConfigService _remoteConfig = null!;
    [Inject] private readonly ITutorialService _tutorial = null!;
    [Inject] private readonly IAdsMonetizationService _ads = null!;
    [Inject] private readonly IAnalyticsService _analytics = null!;
    [Inject] private readonly IAudioService _audio = null!;
    [Inject] private readonly UserTargetManager _gaze = null!;
    [Inject] private readonly QuietMoment _quiet = null!;
    [Inject] private readonly EarnedSpin _spin = null!;
    [Inject] private readonly Tweens _tweens = null!;
    [Inject(NavigatorId.RootScreens)] private readonly StackNavigator _stackNavigator = null!;
    [Inject(NavigatorId.Vivarok)] private readonly StackNavigator _petStack = null!;
    [Inject(GameplayCameraInstaller.CameraId)] private readonly Camera _camera = null!;

    private Node _inTheRoom = null!;
    private TransformTargetProvider _look = null!;
    private AudioSource? _pop;
    private Button? _tapped;

    private static Vector3 Hanging => new(0, -2.08f, 0);

    private bool IsOnCareScreen => _petStack.Current is MoodScreen or SatietyScreen or HygieneScreen or EnergyScreen;

    /// <summary>True once the player has left the list of mini games for the first time, by closing it or by starting a game.</summary>
    private bool KnowsTheGames => _tutorial.IsStepCompleted(TutorialStep.MiniGameScreenClosing) || _tutorial.IsStepCompleted(TutorialStep.MiniGameOpening);

    public static RectNode Template()
    {
        var view = new BalloonPresent();
        view._flying.Add(new RectNode("Balloon", view._balloonButton).Sized(136, 150).In(0, 70));
        view._flying.Add(new RectNode("Present", view._presentButton).Sized(130, 170).In(0, -112));
        return new RectNode("Balloon present", view, view._flying);
    }

    protected override void OnStart()
    {
        _present.Add(_videoTag);
        _inTheRoom = Scene.Root.Add(new Node("Balloon present", _balloon, _present));
        _look = Container.Create<TransformTargetProvider>();
        _look.SetTargetTransform(_inTheRoom, cameraRelative: true);
        _pop = _audio.GetSource("balloonPop", Lifetime);
        _presentButton.Clicked += () => _tapped ??= _presentButton;
        _balloonButton.Clicked += () => _tapped ??= _balloonButton;
        Hide();
        if (FortuneWheelSlotConfig.Read(_remoteConfig).Count == 0)
            return;
        if (_spin.IsPending)
            Waits.Forget(ReopenWheel);
        if (_remoteConfig.GetValue("showPresent").BoolValue)
            Waits.Forget(FlyUntilPopped);
    }

    protected override void OnLateUpdate()
    {
        if (!_flying.IsActive)
            return;
        // +x is right on the screen but left in the world, so the rotation is reversed
        _inTheRoom.Position = _camera.ScreenRay(_flying.MiddleOnScreen).Origin with { Z = Depth };
        (_inTheRoom.Rotation, _inTheRoom.Scale) = (Quaternion.Conjugate(_flying.Rotation), _flying.Scale);
        // not clickable while it is still behind the pet
        _balloonButton.Node.IsActive = _presentButton.Node.IsActive = _tapped is null && _flying.AnchoredPosition.Y > 150;
    }

    /// <summary>Opens the wheel for a spin that was earned but not used before the game was closed.</summary>
    private async Task ReopenWheel()
    {
        await Waits.Delay(ComesAfter);
        await Waits.Until(() => _stackNavigator.Front is VivarokScreen && _quiet.IsFreeFor(PromptPriority.Wish));
        // a balloon may have opened the wheel meanwhile
        if (_spin.IsPending)
            _stackNavigator.Push<FortuneWheelScreen>();
    }

    private async Task FlyUntilPopped()
    {
        var isOver = false;
        while (!isOver)
        {
            await Waits.Until(() => IsOnCareScreen && _tutorial.IsGameFlowTutorialCompleted() && KnowsTheGames);
            var start = Clock.Time + ComesAfter;
            await Waits.Until(() => !IsOnCareScreen || Clock.Time >= start);
            isOver = IsOnCareScreen && await Fly();
            Hide();
        }
    }

    /// <summary>Completes when the player has tapped the balloon or its present, or has left the care screens. Returns false if another balloon may follow.</summary>
    private async Task<bool> Fly()
    {
        _analytics.TrackEvent("present_balloon", "show");
        Rise();
        await Waits.Until(() => _tapped is not null || !IsOnCareScreen);
        if (_tapped is null)
            return false;
        await Pop();
        if (_tapped == _presentButton)
            return await Open();
        // the present lies on the floor for a while, but can't be taken any more
        var end = Clock.Time + LiesFor;
        await Waits.Until(() => Clock.Time >= end || !IsOnCareScreen);
        return true;
    }

    private void Rise()
    {
        _tapped = null;
        (_flying.IsActive, _inTheRoom.IsActive, _videoTag.IsActive) = (true, true, true);
        (_balloon.IsActive, _balloon.Scale, _present.Position) = (true, new Vector3(BalloonScale), Hanging);
        SetOpacity(1);
        (_flying.AnchoredPosition, _flying.Scale, _flying.Angles) = (BehindThePet, new Vector3(0.5f), new Vector3(0, 0, SwingAngle));
        _gaze.AddFallback(_look);
        _tweens.ScaleTo(_flying, FullScale, RiseTime / 3).Ease(Ease.OutCubic);
        _tweens.Spin(_flying, -2 * SwingAngle, SwingTime).Ease(Ease.InOutSine).Loop(backAndForth: true);
        // the pet watches the balloon rise, then looks at the player again
        _tweens.MoveTo(_flying, BesideItsHead, RiseTime).Ease(Ease.OutCubic).OnDone(() => _gaze.RemoveProvider(_look));
    }

    private async Task Pop()
    {
        _tweens.Kill(_flying);
        _videoTag.IsActive = false;
        _pop?.Play();
        _ = _tweens.ScaleTo(_balloon, 1.5f * BalloonScale, BurstTime).OnDone(() => _balloon.IsActive = false);
        _ = _tweens.To(this, 1, 0, BurstTime, SetOpacity);
        // drop the present to the floor
        var fall = _inTheRoom.Position.Y / _inTheRoom.Scale.Y;
        _ = _tweens.MoveTo(_present, _present.Position with { Y = -fall }, FallTime).Ease(Ease.OutBounce);
        await Waits.Delay(PopTime);
    }

    private void SetOpacity(float alpha)
    {
        foreach (var part in _balloon.GetInChildren<MeshRenderer>())
            (part.Material.Color, part.Material.Blend) = (Color.White.WithAlpha(alpha), alpha < 1 ? Blend.Transparent : Blend.Opaque);
    }

    private async Task<bool> Open()
    {
        Hide();
        if (!await _ads.TryShowRewarded(RewardableVideoPlacements.BALOON_PRESENT))
            return false;
        _spin.Earn();
        _analytics.TrackEvent("present_balloon", "open_reward_completed");
        _stackNavigator.Push<FortuneWheelScreen>();
        return _remoteConfig.GetValue("presentOncePerSession").BoolValue;
    }

    private void Hide()
    {
        _tweens.Kill(this);
        _tweens.Kill(_flying);
        _gaze.RemoveProvider(_look);
        (_flying.IsActive, _inTheRoom.IsActive) = (false, false);
    }
}
