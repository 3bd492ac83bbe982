using Nubbix.Game.Speech;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Speech;

/// <summary>Waits for the player to start speaking.</summary>
public sealed class RecognitionState(Waits waits, AudioRepeaterStateMachine machine, AudioAnalyzer analyzer, IRemoteConfigService remoteConfig) : AudioRepeaterState(waits)
{
    public override void Enter() => Waits.Forget(Listen());

    public override void Exit()
    {
        base.Exit();
        analyzer.SetProgressStatus(false);
    }

    /// <summary>Starts speech detection after a delay, so that the pet doesn't hear its own voice.</summary>
    private async Task Listen()
    {
        await Waits.Delay(remoteConfig.GetValue("recordAndSpeechDelaySwitchContext").DoubleValue / 1000);
        analyzer.SetProgressStatus(true);
        analyzer.OnSpeechDetected.AddListener(() => machine.SetState(GetStateCreator<RecordingState>()), Waits.Owner);
    }
}
