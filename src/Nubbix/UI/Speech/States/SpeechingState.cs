using System.Globalization;
using Nubbix.Game.Speech;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Speech;

/// <summary>
/// Makes the pet repeat the recorded phrase once it is pitch-shifted. If the recording reached its maximum length without speech, the background has become louder,
/// and the audio analyzer measures it again.
/// </summary>
public sealed class SpeechingState(
    Task<AudioClip?> phrase, bool isLongest, Waits waits, AudioRepeaterStateMachine machine, AudioAnalyzer analyzer, VivarokInstance vivarok, SignalBus signals, IAnalyticsService analytics, IRemoteConfigService remoteConfig,
    [Inject(AudioRepeaterInstaller.AudioSourceRecording)] AudioSource source) : AudioRepeaterState(waits)
{
    /// <summary>Level in dB below which the pet's voice counts as silent, as between syllables.</summary>
    private const float EnergyPhrase = -40;

    public override void Enter() => Waits.Forget(Speak());

    /// <summary>Starts the phrase and leaves this state without waiting for its end, also after an error, so that listening can resume.</summary>
    private async Task Speak()
    {
        try
        {
            if (await Waits.Await(phrase) is { } voice)
                Say(voice);
            else if (isLongest)
                analyzer.ResetNoiseFloor();
        }
        finally
        {
            if (machine.CurrentState == this)
                machine.SetState(GetStateCreator<LockRecordState>());
        }
    }

    private void Say(AudioClip voice)
    {
        source.Clip = voice;
        vivarok.StateMachine!.ProcessInput(new SpeakingInput(source, EnergyPhrase, (float)remoteConfig.GetValue("openMothSensitivity").DoubleValue));
        analytics.TrackEvent("rec_n_speech", "completed", new() { ["record_duration"] = voice.Length.ToString(CultureInfo.InvariantCulture) });
        signals.Fire(new RecNSpeechCompletedEvent((float)voice.Length));
    }
}
