using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.Speech;

public static class AudioRepeaterInstaller
{
    public const string AudioSourceRecording = "AUDIOSOURCE_RECORDING";

    public static void Install(Container container, AudioSource voice)
    {
        if (!container.Resolve<IRemoteConfigService>().GetValue("isAudioRepeaterWork").BoolValue)
            return;
        container.Value(voice, AudioSourceRecording);
        container.Single<AudioAnalyzer>();
        container.Single<AudioRepeaterStateMachine>();
    }
}
