using Nubbix.Game.Speech;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Speech;

/// <summary>The pet waits for a word.</summary>
public sealed class RecognitionState(Waits waits, AudioRepeaterStateMachine machine, AudioAnalyzer analyzer, IRemoteConfigService remoteConfig) : AudioRepeaterState(waits)
{
    public override void Enter() => Waits.Forget(Listen());

    public override void Exit()
    {
        base.Exit();
        analyzer.SetProgressStatus(false);
    }

    /// <summary>What the pet said last has faded away by then.</summary>
    private async Task Listen()
    {
        await Waits.Delay(remoteConfig.GetValue("recordAndSpeechDelaySwitchContext").DoubleValue / 1000);
        analyzer.SetProgressStatus(true);
        analyzer.OnSpeechDetected.AddListener(() => machine.SetState(GetStateCreator<RecordingState>()), Waits.Owner);
    }
}
