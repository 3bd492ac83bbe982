using Nubbix.Game.Speech;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Speech;

/// <summary>Records the player's speech until a long enough silence or the maximum duration.</summary>
public sealed class RecordingState(
    Waits waits, AudioRepeaterStateMachine machine, AudioAnalyzer analyzer, Microphone microphone, VivarokInstance vivarok, Clock clock, IRemoteConfigService remoteConfig) : AudioRepeaterState(waits)
{
    /// <summary>
    /// Lengths in samples: the audio from before the detection that is kept, as speech starts slightly before it is detected, and the end of the recording that is
    /// dropped.
    /// </summary>
    private const int PreRoll = 5121, PostRoll = 1025;

    private readonly double _timeToFinishSpeech = remoteConfig.GetValue("recordAndSpeechTimeToFinishRecord").DoubleValue;
    private readonly double _maxAudioSize = remoteConfig.GetValue("recordAndSpeechAudioFileSize").DoubleValue;
    private readonly long _start = microphone.Position - PreRoll;
    private double _silence, _time;
    private Task<AudioClip?>? _phrase;

    public override void Enter()
    {
        vivarok.StateMachine!.ProcessInput(new ListeningInput());
        analyzer.SetProgressStatus(true);
        analyzer.OnSpeechDetected.AddListener(() => (_silence, _phrase) = (0, null), Waits.Owner);
    }

    public override void Update()
    {
        var isLongest = _time > _maxAudioSize;
        var isOver = _silence >= _timeToFinishSpeech || isLongest;
        // half of the silence that ends a recording, counted in whole seconds, is cut off; the pitch shift starts there, so that playback can begin without a delay
        if (isOver || _silence >= _timeToFinishSpeech - Math.Floor(_timeToFinishSpeech) / 2)
            _phrase ??= PetVoice.Raise(microphone.Cut(_start, microphone.Position - PostRoll), remoteConfig.GetValue("audioMixerPichData").DoubleValue);
        if (isOver)
            machine.SetState(container => container.Create<SpeechingState>(_phrase!, isLongest));
        (_silence, _time) = (_silence + clock.Delta, _time + clock.Delta);
    }

    public override void Exit()
    {
        base.Exit();
        analyzer.SetProgressStatus(false);
        microphone.Forget();
    }
}
