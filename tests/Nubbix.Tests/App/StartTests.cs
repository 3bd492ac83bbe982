using Nubbix.App;
using Nubbix.Game.Vivarok;
using Nubbix.Services.Bootstrap;

namespace Nubbix.Tests.App;

public class StartTests
{
    [Fact]
    public void A_first_start_brings_every_service_up_in_order_and_ends_at_the_pet()
    {
        using var host = new HeadlessHost(new AppScene());
        var progress = new List<float>();
        host.Game.Container.Resolve<SignalBus>().Subscribe<AppLoadingProgressSignal>(signal => progress.Add(signal.Progress));

        Assert.True(host.RunUntil(() => host.Game.Scenes.Find(HomeScene.Name) is not null, mostSeconds: 5));
        host.Run(1);

        Assert.Equal(
        [
            "AdsService", "AppSessionService", "SettingsService", "Migrator", "AppStateService", "Tessaro", "AnalyticsService",
            "RemoteConfigService", "BackendService", "SavingService", "LocalizationParserService", "SubscriptionService", "OffersService",
            "InAppService", "AdsService", "NotificationService",
            "TutorialService", "FoodService", "WashingService", "LootBoxService", "PropertiesService", "AdsMonetizationService",
            "ExperienceService", "OfflineExperienceService", "LevelsRewardsService", "CustomizationService", "CustomizationPreviewService",
            "InAppMonetizationService", "DailyRewardService", "MiniGamesService", "GameTasksService", "StartScreensOrderingService",
            "PresentService", "RarityService", "CrossPromoService", "TimersService", "PropertyFillRewardService", "GameStatsService",
            "GardenToolService", "Home",
        ], host.Log.Where(entry => entry.Text.StartsWith("Start ")).Select(entry => entry.Text["Start ".Length..]));
        Assert.Equal([0.3f, 0.5f, 0.7f, 0.9f, 0.99f], progress);
        Assert.DoesNotContain(host.Log, entry => entry.Level == LogLevel.Error);
    }
}
