using System.Numerics;
using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Services.Ads;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Vivarok;

/// <summary>The sleep screen: a light switch, and a button that skips part of the sleep time.</summary>
public sealed class EnergyScreen : CareScreen
{
    private const float SkipButtonTime = 0.2f;
    private const float RefusalTime = 1.5f;

    /// <summary>Cooldown of the light switch in seconds, so that the room's fade can finish.</summary>
    private const float SwitchTime = 0.6f;

    /// <summary>Offsets of the tutorial hand's fingertip from its target, so that the hand doesn't hide the lamp or a button's text.</summary>
    private static readonly Vector2 LampEdge = new(40, 14), WordsEdge = new(84, -18);

    [Inject] private readonly SignalBus _signalBus = null!;
    [Inject] private readonly UILocker _uiLocker = null!;
    [Inject] private readonly VivarokInstance _instance = null!;
    [Inject] private readonly IAnalyticsService _analyticsService = null!;
    [Inject] private readonly IRemoteConfigService _remoteConfigService = null!;
    [Inject] private readonly IAdsService _adsService = null!;
    [Inject] private readonly IInAppMonetizationService _inAppMonetizationService = null!;

    private readonly InvokableEvent _onSleepStarted = new();
    private readonly InvokableEvent _onButtonSwitch = new();
    private readonly InvokableEvent _onTimeSkipped = new();
    private double _nextSwitchTime;
    private bool _isSleep;
    private bool _isTransition;
    private bool _isDreamCloud;
    private bool _isDreaming;
    private bool _instantTimeskip;

    public required ToggleButton LightSwitcher { get; init; }
    public required Rewind RewindImage { get; init; }
    public required TimeSkipButton OnSwitchPressButton { get; init; }
    public required TimeSkipButton DreamBubbles { get; init; }
    public required NeedFirstButton NeedFirst { get; init; }

    /// <summary>The night overlay with its hanging moon and stars.</summary>
    public required UiAnimationTrigger Night { get; init; }

    /// <summary>The hand that shows what to tap while the pet is awake.</summary>
    public required HelpingHand Pointer { get; init; }

    public IReadOnlyList<TimeSkipButton> SkipButtons => [OnSwitchPressButton, DreamBubbles];
    public Event OnSleepStarted => _onSleepStarted;
    public Event OnButtonSwitch => _onButtonSwitch;
    public Event OnTimeSkipped => _onTimeSkipped;

    /// <summary>Hides the header while the dream cloud is shown.</summary>
    public override HeaderSetup HeaderSetup => _isDreaming ? HeaderSetup.Hidden : base.HeaderSetup;

    /// <summary>Wakes the pet when the player leaves the screen.</summary>
    public override void OnDisappear(Action? onComplete)
    {
        LightSwitcher.RemoveListeners();
        if (_isSleep)
            WakeUp();
        base.OnDisappear(onComplete);
    }

    protected override void OnStart()
    {
        _isDreamCloud = _remoteConfigService.GetValue("dreamCloud").BoolValue;
        _instantTimeskip = _remoteConfigService.GetValue("instantTimeskip").BoolValue;
        _isSleep = _instance.StateMachine?.CurrentState is SleepState;
        LightSwitcher.SetState(!_isSleep);
        LightSwitcher.AddListener(_ => Waits.Forget(HandleSwitch));
        Pointer.Tap(() => _isSleep || Navigator.Current != this ? null : NeedFirst.Shown?.MiddleOnScreen + WordsEdge ?? LightSwitcher.Rect.MiddleOnScreen + LampEdge);
        foreach (var button in SkipButtons)
        {
            button.Node.IsActive = false;
            button.OnPress.AddListener(() => Waits.Forget(SkipTime));
        }
        if (!_isSleep)
            return;
        Night.PlayAll();
        Waits.Forget(ShowSkipButton);
    }

    private async Task HandleSwitch()
    {
        if (Clock.Time < _nextSwitchTime || SkipButtons.Any(button => button.IsPaying))
        {
            LightSwitcher.SetState(!_isSleep);
            return;
        }
        _nextSwitchTime = Clock.Time + SwitchTime;
        if (!_isSleep)
        {
            await GoToSleep();
            return;
        }
        WakeUp();
        _onButtonSwitch.Invoke();
    }

    private async Task GoToSleep()
    {
        SetTransition(true);
        bool isInstant;
        try
        {
            Waits.Forget(_inAppMonetizationService.ShowOfferAt(new Placement(OfferPlacement.Sleeping)));
            if (!await FallAsleep())
                return;
            _onSleepStarted.Invoke();
            isInstant = _instantTimeskip && (_adsService.IsRewardedAvailable || !OnSwitchPressButton.IsAdsEnable || !DreamBubbles.IsAdsEnable);
            if (!isInstant)
                await ShowSkipButton();
        }
        finally
        {
            SetTransition(false);
        }
        var skip = isInstant ? DreamBubbles.HandlePress() : Task.CompletedTask;
        _onButtonSwitch.Invoke();
        await skip;
    }

    /// <summary>Puts the pet to sleep. Returns false if it refuses, which turns the light back on, or if the player has left.</summary>
    private async Task<bool> FallAsleep()
    {
        _analyticsService.TrackEvent("energy", "switch_off");
        SetSleep(true);
        try
        {
            // the pet ignores the sleep command while it is being touched
            while (_instance.StateMachine!.CurrentState is BodyInteractionState)
                await Waits.NextFrame();
            // the player may have left meanwhile
            if (!_isSleep)
                return false;
            await Command.Create<FallAsleep>(Container).Execute();
        }
        catch (Exception problem)
        {
            await Waits.Delay(RefusalTime);
            SetSleep(false);
            if (problem is PropertyLevelException)
                return false;
            throw;
        }
        NeedFirst.Hide();
        Night.PlayAll();
        return true;
    }

    private void WakeUp()
    {
        _analyticsService.TrackEvent("energy", "switch_on");
        Night.PlayBackwards();
        HideSkipButton();
        SetSleep(false);
        _ = Command.Create<WakeUp>(Container).Execute();
    }

    private async Task SkipTime()
    {
        if (_isTransition || !_isSleep)
            return;
        SetTransition(true);
        _uiLocker.Activate(this);
        try
        {
            HideSkipButton();
            await RewindImage.Play();
            await Command.Create<Timeskip>(Container).Execute();
            _onTimeSkipped.Invoke();
            WakeUp();
        }
        finally
        {
            _uiLocker.Deactivate(this);
            SetTransition(false);
            // if the pet is still asleep, the time skip failed, so show its button again
            if (_isSleep)
                Waits.Forget(ShowSkipButton);
        }
        _signalBus.Fire(new TopLevelContextChangeRequestSignal(ContextType.Mood, IsSwitchedByUser: false));
    }

    private void SetSleep(bool isSleep)
    {
        _isSleep = isSleep;
        LightSwitcher.SetState(!isSleep);
    }

    private void SetTransition(bool isTransition)
    {
        _isTransition = isTransition;
        LightSwitcher.SetAvailability(!isTransition);
    }

    private Task ShowSkipButton()
    {
        _isDreaming = _isDreamCloud;
        return (_isDreamCloud ? DreamBubbles : OnSwitchPressButton).Show(SkipButtonTime);
    }

    private void HideSkipButton()
    {
        _isDreaming = false;
        foreach (var button in SkipButtons)
        {
            if (button.Node.IsActive)
                _ = button.Hide(SkipButtonTime);
        }
    }
}
