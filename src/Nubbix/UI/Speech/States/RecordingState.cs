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
    private long _lastSpeech = microphone.Position;
    private double _silence, _time;

    public override void Enter()
    {
        vivarok.StateMachine!.ProcessInput(new ListeningInput());
        analyzer.SetProgressStatus(true);
        analyzer.OnSpeechDetected.AddListener(() => (_lastSpeech, _silence) = (microphone.Position, 0), Waits.Owner);
    }

    public override void Update()
    {
        (_silence, _time) = (_silence + clock.Delta, _time + clock.Delta);
        if (_silence < _timeToFinishSpeech && _time < _maxAudioSize)
            return;
        // half of the silence belongs to the phrase
        var end = Math.Min(microphone.Position, _lastSpeech + (long)(_timeToFinishSpeech / 2 * Microphone.Rate));
        var phrase = microphone.Cut(_start, end);
        machine.SetState(container => container.Create<SpeechingState>(phrase));
    }

    public override void Exit()
    {
        base.Exit();
        analyzer.SetProgressStatus(false);
        microphone.Forget();
    }
}
