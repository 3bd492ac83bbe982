/*
 * Wires up the pet's speech repeating only if a remote flag is on; otherwise nothing is
 * registered, which is why the tutorial installer looks the state machine up with TryResolve.
 */
using Nubbix.Game.Speech;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.Speech;

public static class AudioRepeaterInstaller
{
    public const string AudioSourceRecording = "AUDIOSOURCE_RECORDING";

    public static void Install(Container container, Node parent)
    {
        var remoteConfig = container.Resolve<IRemoteConfigService>();
        if (!remoteConfig.GetValue("isAudioRepeaterWork").BoolValue)
            return;
        var voice = new AudioSource();
        parent.Add(new Node("Voice", voice));
        // SpeechingState sets this source's clip and LockRecordState clears it.
        container.Value(voice, AudioSourceRecording);
        container.Single<AudioAnalyzer>();
        container.Single<AudioRepeaterStateMachine>();
        parent.Find("Care")!.Add(ListeningSign.Template(hasGaugesAbove: !remoteConfig.GetValue("useBottomTabbar").BoolValue));
    }
}
