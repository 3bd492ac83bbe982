namespace Nubbix.Services.Settings;

public static class SettingsServiceInstaller
{
    public static void Install(Container container) => container.Single<SettingsService>();
}
