using Nubbix.Game.BackgroundMusic;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Game.Vivarok.StateMachine.States;
using Nubbix.Services.AppState;
using Nubbix.Services.Permissions;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Speech;

/// <summary>
/// Makes the pet repeat the player's speech: ask for permission, wait for speech, record, play back, and wait again.
/// While listening isn't allowed, the microphone is released and a partial recording is discarded. Music pauses while the pet can listen.
/// </summary>
public sealed class AudioRepeaterStateMachine(
    Container container, VivarokInstance vivarok, NavigatorObserver observer, IBackgroundMusicManager music, IPermissionService permissions, IAppStateService appState, Microphone microphone,
    [Inject(NavigatorId.RootOffers)] StackNavigator offers, [Inject(NavigatorId.RootAlerts)] QueueNavigator alerts, [Inject(NavigatorId.RootLoader)] QueueNavigator loaders,
    IRemoteConfigService remoteConfig, ITutorialService tutorial, QuietMoment quiet, AudioMixer mixer, Lifetime life) : BaseStateMachine<AudioRepeaterState>, IInitializable
{
    private readonly List<string> _blackListOfScreen = remoteConfig.GetValue("audioRepeaterScreenBlacklist").ParseList<string>();
    private readonly bool _isAfterSquishing = remoteConfig.GetValue("recordAndSpeechPermissionAfterSquishing").BoolValue;
    private readonly bool _isEarly = remoteConfig.GetValue("recordAndSpeechEarlyPermission").BoolValue;

    private bool _hasBegun;

    /// <summary>
    /// True on the mood screen without a modal, once the lessons that come before talking are completed. Until the first such moment in this scene, the pet neither
    /// listens nor asks for permission.
    /// </summary>
    public bool IsRightMoment =>
        observer is { CurrentRootScreenNavigatorScreen: VivarokScreen, CurrentVivarekNavigatorScreen: MoodScreen, CurrentModal: null }
        && (_isAfterSquishing ? tutorial.IsStepCompleted(TutorialStep.Squishing) : tutorial.IsGameFlowTutorialCompleted()) && (_isEarly || tutorial.IsStepCompleted(TutorialStep.Sleeping));

    /// <summary>True while waiting for speech or recording it.</summary>
    public bool IsListening => CurrentState is RecognitionState or RecordingState;

    protected override Container Container => container;

    private bool IsAllowed => _hasBegun && permissions.GetPermissionStatus(PermissionType.Microphone) && microphone.State != SenseState.Missing;
    private bool IsWithPet => observer.CurrentRootScreenNavigatorScreen is VivarokScreen && !IsCurrentContextBlacklisted();

    /// <summary>True if the window has focus, no popup covers the pet, no advert mutes the game, and the pet isn't busy.</summary>
    private bool IsFree =>
        appState.HasFocus && !mixer.IsGameSilent && observer.CurrentModal is null or MicrophoneTutorialModal && offers.Current is null && alerts.Current is null && loaders.Current is null
        && vivarok.StateMachine?.CurrentState is IdleState or ListeningState;

    public void Initialize()
    {
        SetDefault();
        observer.VivarokNavigatorChanged.AddListener(_ => Restart(), life);
    }

    public override void SetDefault() => SetState(BaseState.GetStateCreator<CheckPermissionState>());

    public override void Tick()
    {
        _hasBegun = _hasBegun || IsRightMoment;
        var isActive = IsAllowed && IsWithPet;
        music.IsResting = isActive;
        if (!IsAllowed)
            Enter<CheckPermissionState>();
        else if (!isActive || !IsFree)
            Enter<LockRecordState>();
        else if (CurrentState is CheckPermissionState or LockRecordState)
            Enter<RecognitionState>();
        base.Tick();

        if (IsListening)
            microphone.Use(this);
        else
            microphone.Release(this);
        // an automatic popup would discard the phrase or cover the pet's answer
        if (CurrentState is RecordingState or SpeechingState || vivarok.StateMachine?.CurrentState is SpeakingState)
            quiet.Hold(this);
        else
            quiet.Release(this);
        // after an interruption, take the pet out of its listening pose
        if (CurrentState is not (RecordingState or SpeechingState) && vivarok.StateMachine?.CurrentState is ListeningState)
            vivarok.StateMachine.ProcessInput(new ResetInput());
    }

    public override void LateDispose()
    {
        base.LateDispose();
        quiet.Release(this);
        microphone.Release(this);
        microphone.Forget();
    }

    private bool IsCurrentContextBlacklisted() => _blackListOfScreen.Count > 0 && observer.CurrentVivarekNavigatorScreen is { } screen && _blackListOfScreen.Contains(screen.GetType().Name);

    /// <summary>Discards a partial recording when the care screen changes, and listens again after the usual delay.</summary>
    private void Restart()
    {
        if (IsListening)
            SetState(BaseState.GetStateCreator<RecognitionState>());
    }

    private void Enter<T>() where T : AudioRepeaterState
    {
        if (CurrentState is not T)
            SetState(BaseState.GetStateCreator<T>());
    }
}
