using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Speech;
using Nubbix.Services.AppSession;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.UI.Speech;

/// <summary>
/// Shows the invitation to talk until the player first speaks, and hides it while there is no microphone to speak into. A dismissed invitation appears again in
/// the next session.
/// </summary>
public sealed class RecordAndSpeechTutorialManager(
    ITutorialService tutorial, IAppSessionService session, IRecordAndSpeechTutorialUI invitation, AudioAnalyzer analyzer, ISavingService saving, AudioRepeaterStateMachine repeater, Lifetime life)
    : IInitializable, ITickable
{
    private readonly ISaveContainer<int> _lastSkipSession = saving.GetPackage("RecordAndSpeechTutorialManager/LastSkipSession", -1);

    private bool IsWanted => !tutorial.IsStepCompleted(TutorialStep.RecordAndSpeech) && _lastSkipSession.Item != session.GetSessionNumber();

    public void Initialize()
    {
        analyzer.OnSpeechDetected.AddListener(() => tutorial.SetStepCompleted(TutorialStep.RecordAndSpeech), life);
        invitation.OnSkipCalled.AddListener(() => _lastSkipSession.Item = session.GetSessionNumber(), life);
    }

    public void Tick()
    {
        if (invitation.IsActive && (!IsWanted || repeater.CurrentState is CheckPermissionState))
            invitation.Hide();
        else if (!invitation.IsActive && IsWanted && repeater.CurrentState is RecognitionState)
            invitation.Show();
    }
}

public static class RecordAndSpeechTutorialInstaller
{
    /// <summary>Installs the tutorial in the scope of the screen that shows the invitation.</summary>
    public static void Install(Container scope, Node place)
    {
        var type = scope.Resolve<IRemoteConfigService>().GetValue("recordAndSpeechTutorialType").LongValue;
        if (type is not (0 or 1) || scope.TryResolve<AudioRepeaterStateMachine>() is null || scope.Resolve<ITutorialService>().IsStepCompleted(TutorialStep.RecordAndSpeech))
            return;
        if (type == 1)
        {
            scope.Single<MicrophoneTutorialUIModalFacade>();
        }
        else
        {
            var bubble = RecordAndSpeechBubble.Template();
            place.Add(bubble);
            scope.Value<IRecordAndSpeechTutorialUI>(bubble.Get<RecordAndSpeechBubble>()!);
        }
        scope.Single<RecordAndSpeechTutorialManager>();
    }
}
