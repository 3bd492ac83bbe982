using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.Analytics;
using Nubbix.Services.Permissions;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Settings;
using Nubbix.UI.Vivarok;

namespace Nubbix.UI.Speech;

/// <summary>The pet may not hear. It asks in a quiet moment, once in a run, and not for ever.</summary>
public sealed class CheckPermissionState(
    Waits waits, [Inject(NavigatorId.RootModals)] QueueNavigator modals, NavigatorObserver observer, QuietMoment quiet, Microphone microphone, IPermissionService permissions,
    ISettingsService settings, ITutorialService tutorial, IAnalyticsService analytics, IRemoteConfigService remoteConfig, Preferences preferences) : AudioRepeaterState(waits)
{
    /// <summary>So many seconds at home without a gift or a way elsewhere: nobody is asked right after his lessons, or as he comes in.</summary>
    private const int CalmTime = 120;

    private const string RequestsCountKey = "REC_N_SPEECH/REQUESTS_COUNT";

    private int RequestsCount => preferences.GetInt(RequestsCountKey);

    /// <summary>Who has switched it off isn't asked again; but whose computer refuses may want to change that.</summary>
    private bool MayAsk =>
        !settings.IsTruGetMicroPermission && RequestsCount < remoteConfig.GetValue("recordAndSpeechPermissionRequests").LongValue
        && (!permissions.HasChosen(PermissionType.Microphone) || permissions.IsShut(PermissionType.Microphone));

    private bool IsRightMoment =>
        microphone.State != SenseState.Missing && observer is { CurrentRootScreenNavigatorScreen: VivarokScreen, CurrentVivarekNavigatorScreen: MoodScreen, CurrentModal: null };

    public override void Enter() => Waits.Forget(Check());

    private async Task Check()
    {
        if (!MayAsk)
            return;
        var isAfterSquishing = remoteConfig.GetValue("recordAndSpeechPermissionAfterSquishing").BoolValue;
        var isEarly = remoteConfig.GetValue("recordAndSpeechEarlyPermission").BoolValue;
        await Waits.Until(() => IsRightMoment && (isAfterSquishing ? tutorial.IsStepCompleted(TutorialStep.Squishing) : tutorial.IsGameFlowTutorialCompleted())
            && (isEarly || tutorial.IsStepCompleted(TutorialStep.Sleeping)));
        for (var calm = 0; calm < CalmTime; calm = IsRightMoment ? calm + 1 : 0)
            await Waits.Delay(1);
        await Waits.Await(quiet.Interrupt(Voice.Wish, Ask));
    }

    /// <summary>False if the moment has passed.</summary>
    private async Task<bool> Ask()
    {
        if (Waits.Owner.IsEnded || !MayAsk)
            return true;
        if (!IsRightMoment)
            return false;
        settings.IsTruGetMicroPermission = true;
        preferences.SetInt(RequestsCountKey, RequestsCount + 1);
        var isAllowed = await modals.Enqueue<PermissionRequestModal>(PermissionRequestModal.GetContextDecorator(PermissionType.Microphone, force: false)).GetPermissionStatus();
        analytics.TrackEvent("mic_popup", isAllowed ? "accept" : "decline");
        return true;
    }
}
