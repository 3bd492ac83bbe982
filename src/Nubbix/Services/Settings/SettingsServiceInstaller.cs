/*
 * Registers the settings service, its modal and texts, and two switches, for music and for sounds.
 * Vibration has a flag in the service but no switch here.
 */
namespace Nubbix.Services.Settings;

public static class SettingsServiceInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<SettingsModal>(NavigatorId.RootModals, SettingsModal.Template);
        container.AddTexts(("settings/title", "Settings"), ("settings/music", "Music"), ("settings/sounds", "Sounds"));
        container.Single<SettingsService>();
        // A function rather than an instance, so that the service is resolved when a switch is
        // read or flipped, not while bindings are still being installed.
        var settings = () => container.Resolve<ISettingsService>();
        container.Value(new SettingsSwitch("Music", "settings/music", "music", Look.Mood, () => settings().GetMusicStatus(), isOn => settings().SetMusicStatus(isOn)));
        container.Value(new SettingsSwitch("Sounds", "settings/sounds", "sound", Look.Water, () => settings().GetSFXStatus(), isOn => settings().SetSFXStatus(isOn)));
    }
}
