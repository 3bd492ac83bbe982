using Nubbix.App;
using Nubbix.Game.Vivarok;
using Nubbix.Services.Bootstrap;

namespace Nubbix.Tests.App;

public class StartTests
{
    /// <summary>Startup dependencies: "Then" reads what "First" has initialised.</summary>
    private static readonly (string First, string Then)[] Dependencies =
    [
        ("SettingsService", "RemoteConfigService"), ("Migrator", "SavingService"), ("RemoteConfigService", "SavingService"), ("SavingService", "TutorialService"),
        ("SavingService", "FoodService"), ("FoodService", "PropertiesService"), ("WashingService", "PropertiesService"), ("PropertiesService", "OfflineExperienceService"),
        ("ExperienceService", "LevelsRewardsService"), ("LevelsRewardsService", "MiniGamesService"), ("CustomizationService", "CustomizationPreviewService"), ("GardenToolService", "Home"),
    ];

    [Fact]
    public void A_first_start_initialises_services_in_dependency_order_and_reaches_the_home_scene()
    {
        using var host = new HeadlessHost(new AppScene());
        var progress = new List<float>();
        host.Game.Container.Resolve<SignalBus>().Subscribe<AppLoadingProgressSignal>(signal => progress.Add(signal.Progress));

        var (screens, loaders) = (host.Game.Container.Resolve<StackNavigator>(NavigatorId.RootScreens), host.Game.Container.Resolve<QueueNavigator>(NavigatorId.RootLoader));
        var covers = new List<Type?>();

        Assert.True(host.RunUntil(() =>
        {
            covers.Add((screens.Current ?? (object?)loaders.Current)?.GetType());
            return host.Game.Scenes.Find(HomeScene.Name) is not null;
        }, mostSeconds: 5));
        host.Run(1);

        var started = host.Log.Where(entry => entry.Text.StartsWith("Start ")).Select(entry => entry.Text["Start ".Length..]).ToList();
        Assert.All(Dependencies, need => Assert.True(started.IndexOf(need.First) is >= 0 and var first && first < started.LastIndexOf(need.Then), $"{need.Then} needs {need.First}"));
        Assert.Equal([0.3f, 0.5f, 0.7f, 0.9f, 0.99f], progress);
        Assert.Equal([typeof(BootstrapUIScreen), typeof(LoaderAlert)], covers.SkipWhile(cover => cover is null).Distinct());
        Assert.DoesNotContain(host.Log, entry => entry.Level == LogLevel.Error);
    }
}
