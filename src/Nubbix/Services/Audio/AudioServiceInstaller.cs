/*
 * Registers the interface and reward sounds under short ids, by which callers request a source
 * from IAudioService, and then AudioService itself; an id that no sound was registered under gives
 * a null source.
 */
namespace Nubbix.Services.Audio;

public static class AudioServiceInstaller
{
    /// <summary>Installs the audio service and the common UI sounds.</summary>
    public static void Install(Container container)
    {
        container.AddSound("tap", "sounds/ui/tap");
        container.AddSound("toggleOn", "sounds/ui/toggle-on");
        container.AddSound("toggleOff", "sounds/ui/toggle-off");
        container.AddSound("open", "sounds/ui/open");
        container.AddSound("close", "sounds/ui/close");
        container.AddSound("count", "sounds/ui/count", pitchSpread: 0);
        container.AddSound("gift", "sounds/reward/gift", pitchSpread: 0);
        container.AddSound("sparkle", "sounds/reward/sparkle");
        container.Lazy<AudioService>();
    }
}
