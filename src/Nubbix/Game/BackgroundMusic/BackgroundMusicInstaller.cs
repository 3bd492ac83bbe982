using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.BackgroundMusic;

public static class BackgroundMusicInstaller
{
    public const string BackgroundMusicId = "BackGroundMusic";
    public const string SleepBackgroundMusicId = "SleepBackGroundMusic";

    /// <summary>Binds the room's music. <paramref name="tunes"/> holds the asset names of the audio clips from which the remote config chooses one.</summary>
    public static void Install(Container container, AudioSource source, IReadOnlyList<string> tunes, string sleepTune)
    {
        var content = container.Resolve<Content>();
        var variant = (int)container.Resolve<IRemoteConfigService>().GetValue("backgroundMusicVariant").LongValue;
        container.Value(content.Load<AudioClip>(tunes[variant >= 1 && variant <= tunes.Count ? variant - 1 : 0]), BackgroundMusicId);
        container.Value(content.Load<AudioClip>(sleepTune), SleepBackgroundMusicId);
        container.Value(source, BackgroundMusicId);
        container.Single<BackgroundMusicManager>();
    }
}
