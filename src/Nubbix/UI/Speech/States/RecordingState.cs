using Nubbix.Game.Speech;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Speech;

/// <summary>The pet turns an ear to the player until he has been silent for a while, or talks too long.</summary>
public sealed class RecordingState(
    Waits waits, AudioRepeaterStateMachine machine, AudioAnalyzer analyzer, Microphone microphone, VivarokInstance vivarok, Clock clock, IRemoteConfigService remoteConfig) : AudioRepeaterState(waits)
{
    /// <summary>A word has begun a little before it is noticed: so many readings of the microphone.</summary>
    private const int Before = 5;

    private readonly double _timeToFinishSpeech = remoteConfig.GetValue("recordAndSpeechTimeToFinishRecord").DoubleValue;
    private readonly double _maxAudioSize = remoteConfig.GetValue("recordAndSpeechAudioFileSize").DoubleValue;
    private readonly long _start = microphone.Position - Before * analyzer.SampleLength;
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
        (_silence, _time) = (_silence + clock.Delta, _time + clock.Delta);
        var isOver = _silence >= _timeToFinishSpeech || _time >= _maxAudioSize;
        // half of the silence belongs to the phrase, and in the other half the pet learns it
        if (isOver || _silence >= _timeToFinishSpeech / 2)
            _phrase ??= PetVoice.Raise(microphone.Cut(_start, microphone.Position), remoteConfig.GetValue("audioMixerPichData").DoubleValue);
        if (isOver)
            machine.SetState(container => container.Create<SpeechingState>(_phrase!));
    }

    public override void Exit()
    {
        base.Exit();
        analyzer.SetProgressStatus(false);
        microphone.Forget();
    }
}
