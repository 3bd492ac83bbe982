using Nubbix.Services.Analytics;
using Nubbix.Services.Permissions;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Settings;

namespace Nubbix.UI.Speech;

/// <summary>Asks for microphone permission on the mood screen after the tutorial: once per session, and a limited number of times in all.</summary>
public sealed class CheckPermissionState(
    Waits waits, AudioRepeaterStateMachine machine, [Inject(NavigatorId.RootModals)] QueueNavigator modals, QuietMoment quiet, Microphone microphone,
    IPermissionService permissions, ISettingsService settings, IAnalyticsService analytics, IRemoteConfigService remoteConfig, Preferences preferences) : AudioRepeaterState(waits)
{
    private const string RequestsCountKey = "REC_N_SPEECH/REQUESTS_COUNT";

    private int RequestsCount => preferences.GetInt(RequestsCountKey);

    private bool MayAsk =>
        !settings.IsTruGetMicroPermission && RequestsCount < remoteConfig.GetValue("recordAndSpeechPermissionRequests").LongValue
        && !permissions.GetPermissionStatus(PermissionType.Microphone) && !permissions.IsSwitchedOff(PermissionType.Microphone);

    private bool IsRightMoment => microphone.State != SenseState.Missing && machine.IsRightMoment;

    public override void Enter() => Waits.Forget(Check());

    private async Task Check()
    {
        if (!MayAsk)
            return;
        await Waits.Until(() => IsRightMoment);
        // wait until the player is idle, so that a stray click can't give consent, and until no lesson points at something else
        await Waits.Await(quiet.Interrupt(PromptPriority.Wish, Ask));
    }

    /// <summary>Shows the request. Returns false, to be retried, if it can't be shown now.</summary>
    private async Task<bool> Ask()
    {
        if (Waits.Owner.IsEnded || !MayAsk)
            return true;
        if (!IsRightMoment)
            return false;
        settings.IsTruGetMicroPermission = true;
        try
        {
            var isAllowed = await modals.Enqueue<PermissionRequestModal>(PermissionRequestModal.GetContextDecorator(PermissionType.Microphone, force: false)).GetPermissionStatus();
            analytics.TrackEvent("mic_popup", isAllowed ? "accept" : "decline");
        }
        finally
        {
            preferences.SetInt(RequestsCountKey, RequestsCount + 1);
        }
        return true;
    }
}
