namespace Nubbix.Services.Settings;

public static class SettingsServiceInstaller
{
    public static void Install(Container container)
    {
        container.AddScreen<SettingsModal>(NavigatorId.RootModals, SettingsModal.Template);
        container.AddTexts(("settings/title", "Settings"), ("settings/music", "Music"), ("settings/sounds", "Sounds"));
        container.Single<SettingsService>();
    }
}
