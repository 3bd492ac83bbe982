using Nubbix.Game.Activities;
using Nubbix.Game.Network;
using Nubbix.Game.Services.Bootstrap;
using Nubbix.Game.Services.CrossPromo;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.DailyReward;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.GardenTools;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Notifications;
using Nubbix.Game.Services.Presents;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.PropertyFillReward;
using Nubbix.Game.Services.Rarity;
using Nubbix.Game.Services.Shops;
using Nubbix.Game.Services.StartScreens;
using Nubbix.Game.Services.Timers;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.Subscription;
using Nubbix.UI.Adverts;
using Nubbix.UI.CrossPromo;
using Nubbix.UI.DailyReward;
using Nubbix.UI.EggRoom;
using Nubbix.UI.FortuneWheel;
using Nubbix.UI.Garden;
using Nubbix.UI.LevelMap;
using Nubbix.UI.MiniGames;
using Nubbix.UI.OfflineExperience;
using Nubbix.UI.Offers;
using Nubbix.UI.RateUs;
using Nubbix.UI.Presents;
using Nubbix.UI.Rewards;
using Nubbix.UI.Shop;
using Nubbix.UI.Subscription;
using Nubbix.UI.Tasks;
using Nubbix.UI.Customization;
using Nubbix.UI.Vivarok;

namespace Nubbix.App;

/// <summary>The features of the game, in the order in which their services initialize.</summary>
public static class GameServicesInstaller
{
    public static void Install(Container container)
    {
        BootstrapServiceInstaller.Install(container);
        PropertiesServicesInstaller.Install(container);
        FoodServiceInstaller.Install(container);
        WashingServiceInstaller.Install(container);
        LootBoxInstaller.Install(container);
        TutorialServiceInstaller.Install(container);
        AdsMonetizationServiceInstaller.Install(container);
        ShopsServiceInstaller.Install(container);
        ExperienceServiceInstaller.Install(container);
        CustomizationServiceInstaller.Install(container);
        CustomizationPreviewServiceInstaller.Install(container);
        LevelsRewardsServiceInstaller.Install(container);
        OffersInstaller.Install(container);
        InAppMonetizationServiceInstaller.Install(container);
        DailyRewardServiceInstaller.Install(container);
        OfflineExperienceServiceInstaller.Install(container);
        SubscriptionServiceInstaller.Install(container);
        StartScreensOrderingServiceInstaller.Install(container);
        GameTasksServiceInstaller.Install(container);
        PresentServiceInstaller.Install(container);
        MiniGamesServiceInstaller.Install(container);
        RarityServiceInstaller.Install(container);
        CrossPromoServiceInstaller.Install(container);
        TimersServiceInstaller.Install(container);
        PropertyFillRewardServicesInstaller.Install(container);
        GardenToolServiceInstaller.Install(container);
        NotificationProviderInstaller.Install(container);
        NetworkInstaller.Install(container);
        AdvertsInstaller.Install(container);
        CrossPromoInstaller.Install(container);
        RewardScreensInstaller.Install(container);
        DailyRewardInstaller.Install(container);
        FortuneWheelInstaller.Install(container);
        PresentsInstaller.Install(container);
        OfflineXPInstaller.Install(container);
        HomeInstaller.Install(container);
        WardrobeScreensInstaller.Install(container);
        MiniGamesInstaller.Install(container);
        EggRoomInstaller.Install(container);
        ShopInstaller.Install(container);
        SubscriptionInstaller.Install(container);
        GardenInstaller.Install(container);
        TasksInstaller.Install(container);
        RateUsInstaller.Install(container);
        LevelMapInstaller.Install(container);
        TargetGameActivityMonitorInstaller.Install(container);
    }
}
