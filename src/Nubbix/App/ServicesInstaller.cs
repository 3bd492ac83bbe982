using Nubbix.Game.Services.GameStats;
using Nubbix.Services.Ads;
using Nubbix.Services.Analytics;
using Nubbix.Services.AppSession;
using Nubbix.Services.AppState;
using Nubbix.Services.Assets;
using Nubbix.Services.Audio;
using Nubbix.Services.Backend;
using Nubbix.Services.Bootstrap;
using Nubbix.Services.InApp;
using Nubbix.Services.Input;
using Nubbix.Services.LocalizationParser;
using Nubbix.Services.Network;
using Nubbix.Services.Notifications;
using Nubbix.Services.Offers;
using Nubbix.Services.Permissions;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;
using Nubbix.Services.Scenes;
using Nubbix.Services.Settings;
using Nubbix.Services.Vibration;

namespace Nubbix.App;

/// <summary>Installs the app-level services, which the game's features build on.</summary>
public static class ServicesInstaller
{
    public static void Install(Container container)
    {
        BootstrapServiceInstaller.Install(container);
        ScenesServiceInstaller.Install(container);
        AppSessionServiceInstaller.Install(container);
        AppStateServiceInstaller.Install(container);
        WebInstaller.Install(container);
        AssetsServiceInstaller.Install(container);
        AdsServicesInstaller.Install(container);
        AnalyticsServiceInstaller.Install(container);
        RemoteConfigServiceInstaller.Install(container);
        InAppServiceInstaller.Install(container);
        OffersServiceInstaller.Install(container);
        GameStatsServiceInstaller.Install(container);
        VibrationServiceInstaller.Install(container);
        AudioServiceInstaller.Install(container);
        SettingsServiceInstaller.Install(container);
        NotificationServiceInstaller.Install(container);
        PermissionServiceInstaller.Install(container);
        InputServiceInstaller.Install(container);
        LocalizationParserInstaller.Install(container);
        BackendServiceInstaller.Install(container);
        AuthServiceInstaller.Install(container);
        UnsavedNoticeInstaller.Install(container);
        TrackApplicationModalInstaller.Install(container);
    }
}
