using Nubbix.Game.Speech;
using System.Globalization;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Speech;

/// <summary>The phrase becomes the pet's own, and it says it. What was no speech is left unsaid, and is a part of the room from now on.</summary>
public sealed class SpeechingState(
    AudioClip phrase, Waits waits, AudioRepeaterStateMachine machine, AudioAnalyzer analyzer, VivarokInstance vivarok, SignalBus signals, IAnalyticsService analytics, IRemoteConfigService remoteConfig,
    [Inject(AudioRepeaterInstaller.AudioSourceRecording)] AudioSource source) : AudioRepeaterState(waits)
{
    /// <summary>Whether the player whispered into a poor microphone or shouted, the pet speaks as loudly as usual.</summary>
    private const float Loudness = 0.8f, LargestGain = 20;

    /// <summary>In decibels: where a phrase of this loudness falls silent between its syllables.</summary>
    private const float EnergyPhrase = -40;

    public override void Enter() => Waits.Forget(Speak());

    private async Task Speak()
    {
        var pitch = remoteConfig.GetValue("audioMixerPichData").DoubleValue;
        if (await Waits.Await(Task.Run(() => Raise(phrase, pitch))) is { } voice)
        {
            source.Clip = voice;
            vivarok.StateMachine!.ProcessInput(new SpeakingInput(source, EnergyPhrase, (float)remoteConfig.GetValue("openMothSensitivity").DoubleValue));
            analytics.TrackEvent("rec_n_speech", "completed", new() { ["record_duration"] = voice.Length.ToString(CultureInfo.InvariantCulture) });
            signals.Fire(new RecNSpeechCompletedEvent((float)voice.Length));
        }
        else
        {
            analyzer.Relearn();
        }
        machine.SetState(GetStateCreator<LockRecordState>());
    }

    /// <summary>Beside the game's own thread; nothing if nobody speaks in it.</summary>
    private static AudioClip? Raise(AudioClip phrase, double pitch)
    {
        var sound = new float[phrase.Samples.Length];
        for (var i = 0; i < sound.Length; i++)
            sound[i] = phrase.Samples.Span[i] / 32768f;
        if (!HumanVoice.IsIn(sound))
            return null;
        var voice = PitchShift.Raise(sound, pitch);
        var gain = Math.Min(Loudness / voice.Max(MathF.Abs), LargestGain);
        return new AudioClip(Array.ConvertAll(voice, sample => (short)(sample * gain * short.MaxValue)));
    }
}
