/*
 * Builds a headless game around an empty scene and registers the service installers on an opened
 * data folder. The constructor registers services but starts none of them; callers then use Load,
 * Measure or a Bootstrap call of their own. Two instances on the same folder, one after the other,
 * act as a restart. Complaints joins the messages from opening the folder with those of the
 * running game.
 */
using Nubbix.Services.Analytics;
using Nubbix.Services.AppState;
using Nubbix.Services.Audio;
using Nubbix.Services.LocalizationParser;
using Nubbix.Services.Network;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;
using Nubbix.Services.Settings;
using Nubbix.Services.Vibration;

namespace Nubbix.Tests.Services;

/// <summary>Test fixture with only the application services, on a data folder and without the pet.</summary>
public sealed class ServicesGame : IDisposable
{
    private readonly DataFolder _folder;

    public ServicesGame(string folder, string version = "3.7.0", Action<Container>? install = null, int seed = 1, DateTimeOffset? start = null)
    {
        // The folder is opened before the host exists, so it needs its own log. Without this,
        // problems found while opening would be missing from Complaints.
        var log = new Log();
        log.Written += OpeningLog.Add;
        _folder = DataFolder.Open(folder, log);
        Host = new HeadlessHost(new TestScene(scene => { }), seed, start, container =>
        {
            container.Value(_folder);
            container.Value(new AppVersion(version));
            WebInstaller.Install(container);
            AnalyticsServiceInstaller.Install(container);
            RemoteConfigServiceInstaller.Install(container);
            VibrationServiceInstaller.Install(container);
            AudioServiceInstaller.Install(container);
            SettingsServiceInstaller.Install(container);
            LocalizationParserInstaller.Install(container);
            BackendServiceInstaller.Install(container);
            // Runs after the standard installers, so a test can register its own version of a
            // service.
            install?.Invoke(container);
        });
    }

    public HeadlessHost Host { get; }
    public List<LogEntry> OpeningLog { get; } = [];
    public Preferences Preferences => Get<Preferences>();
    public ISavingService Saving => Get<ISavingService>();
    /// <summary>
    /// Everything above a plain message counts. The query is lazy, so each enumeration sees the
    /// current logs.
    /// </summary>
    public IEnumerable<string> Complaints => OpeningLog.Concat(Host.Log).Where(entry => entry.Level != LogLevel.Message).Select(entry => entry.Text);

    public T Get<T>() => Host.Game.Container.Resolve<T>();

    /// <summary>
    /// Starts the remote config before the backend and leaves analytics alone. Returns the game so
    /// that it can follow the constructor.
    /// </summary>
    public ServicesGame Load()
    {
        Host.Do(() =>
        {
            Get<IRemoteConfigService>().Bootstrap();
            Get<IBackendService>().Bootstrap();
        });
        return this;
    }

    /// <summary>Starts analytics and remote config in the same order as the game.</summary>
    public void Measure() => Host.Do(() =>
    {
        Get<Tessaro>().Initialize();
        Get<IAnalyticsService>().Bootstrap();
        Get<IRemoteConfigService>().Bootstrap();
    });

    /// <summary>
    /// Imitates the player leaving the app, which is what makes the game save.
    /// </summary>
    public void LoseFocus() => Get<SignalBus>().Fire(new AppStateChangeSignal(false));

    public void Dispose()
    {
        // The game goes first, because its services use the folder.
        Host.Dispose();
        _folder.Dispose();
    }
}
