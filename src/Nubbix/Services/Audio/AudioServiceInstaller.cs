namespace Nubbix.Services.Audio;

public static class AudioServiceInstaller
{
    public static void Install(Container container)
    {
        container.Value(AudioConfig.Default);
        container.Lazy<AudioService>();
    }
}
