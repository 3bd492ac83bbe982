using System.Text.Json;
using Corvadel.Navigation.Base;
using Corvadel.Navigation.Queue;
using Corvadel.Navigation.Stack;
using Nubbix.Configs.RemoteConfig;
using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Contexts;
using Nubbix.Game.Contexts.ContextController;
using Nubbix.Game.MiniGames;
using Nubbix.Game.MiniGames.EggsRoom;
using Nubbix.Game.MiniGames.Garden;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.Backend;
using Nubbix.Services.InApp;
using Nubbix.Services.Offers;
using Nubbix.Services.Permissions;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;
using Nubbix.UI;
using Nubbix.UI.Adverts;
using Nubbix.UI.EggRoom;
using Nubbix.UI.Filming;
using Nubbix.UI.Garden;
using Nubbix.UI.LevelMap;
using Nubbix.UI.Offers;
using Nubbix.UI.Presents;
using Nubbix.UI.Saving;
using Nubbix.UI.Store;
using Nubbix.UI.Subscription;
using Nubbix.UI.Tabs;
using Nubbix.UI.Tasks;
using Nubbix.UI.Vivarok;
using Nubbix.Utils;

namespace Workshop.Preview;

/// <summary>Opens any screen of the game directly, without the steps that the player would need to reach it.</summary>
internal static class ScreenOpener
{
    private static readonly string[] Navigators =
    [
        NavigatorId.Vivarok, NavigatorId.RootScreens, NavigatorId.RootOffers, NavigatorId.RootGameNotifications,
        NavigatorId.RootModals, NavigatorId.RootAlerts, NavigatorId.RootAdverts, NavigatorId.RootLoader,
    ];

    /// <summary>How to open the screens that need another scene or an open care activity, such as feeding.</summary>
    private static readonly Dictionary<string, Func<Container, Task>> CustomOpeners = new()
    {
        [nameof(MainScreen)] = _ => Task.CompletedTask,
        [nameof(MegaPackOfferScreen)] = home => OfferLooks(home, inRows: false),
        [nameof(MegaPackOfferAlternativeScreen)] = home => OfferLooks(home, inRows: true),
        [nameof(GardenScreen)] = home =>
        {
            Sow(home);
            return Command.Create<GoToGarden>(home.Root).Execute();
        },
        [nameof(EggRoomScreen)] = home => Command.Create<GoToEggRoom>(home.Root).Execute(),
        [nameof(SatietyScreen)] = home => Care(home, ContextType.Satiety),
        [nameof(EnergyScreen)] = home => Care(home, ContextType.Energy),
        [nameof(WashingScreen)] = home => Care(home, ContextType.Hygiene),
        [nameof(HygieneScreen)] = async home =>
        {
            await Care(home, ContextType.Hygiene);
            await Command.Create<ApplyHygieneContext>(home).Execute();
        },
        [nameof(GameNotificationPropertyFilledScreen)] = home =>
        {
            // the toast closes unless a need has really been filled
            home.Resolve<IPropertiesService>().PropertiesSet.Get(PropertyType.Satiety)!.UpdateLevelValue(1);
            return Task.CompletedTask;
        },
        [nameof(CleaningScreen)] = async home =>
        {
            await Care(home, ContextType.Hygiene);
            await Command.Create<ApplyHygieneContext>(home).Execute();
            await Command.Create<ApplyCleaningContext>(home).Execute();
        },
    };

    /// <summary>A sample result for the mini game result screen.</summary>
    private static MiniGameResult Play => new(new(MiniGameType.StairMaster), Score: 48, BestScore: 148, Experience: 48, Multiplier: 2, new LevelRewards
    {
        Rewards =
        {
            new FoodLevelReward { FoodType = FoodType.Hotdog }, new FoodLevelReward { FoodType = FoodType.Hotdog },
            new SoapLevelReward { SoapType = SoapType.Cyan }, new SoapLevelReward { SoapType = SoapType.Cyan }, new ExperienceLevelReward { Experience = 96 },
        },
    }, CanContinue: false);

    /// <summary>Lists all screens, each with the id of the navigator that shows it. A screen with variants has one entry per variant.</summary>
    public static IEnumerable<(string Navigator, string Name)> All(Container home) =>
        from id in Navigators
        from screen in home.Resolve<ScreenTemplates>(id).Screens
        from name in screen == typeof(SubscriptionModal) ? ParcelPages(home) : [screen.Name]
        select (id, name);

    public static void Open(Container home, string name)
    {
        var (id, screen) = Navigators.SelectMany(id => home.Resolve<ScreenTemplates>(id).Screens.Select(screen => (id, screen))).FirstOrDefault(entry => entry.screen.Name == name.Split('/')[0]);
        if (screen is null)
            throw new ArgumentException($"Unknown screen {name}. Known screens: {string.Join(", ", All(home).Select(entry => entry.Name))}");

        if (CustomOpeners.TryGetValue(name, out var customOpen))
        {
            home.Resolve<Waits>().Forget(customOpen(home));
            return;
        }

        object navigator = home.TryResolve<StackNavigator>(id) ?? (object)home.Resolve<QueueNavigator>(id);
        // care screens replace each other; all others are pushed on top
        var open = id == NavigatorId.Vivarok ? nameof(StackNavigator.ReplaceWith) : nameof(StackNavigator.NavigateTo);
        var opened = navigator.GetType().GetMethod(open)!.MakeGenericMethod(screen).Invoke(navigator, [(Container scope) => BindSampleArguments(scope, home, name)]);
        if (opened is LevelMapScreen map)
            map.StaysOpen = true;
    }

    /// <summary>Fills the garden's pots with plants at different growth stages.</summary>
    private static void Sow(Container home)
    {
        var pots = home.Resolve<ISavingService>().GetPackage(GardenCareTaker.Package, new Dictionary<string, string>()).Item;
        var now = home.Resolve<Clock>().UtcNow;
        for (var pot = 0; pot < 4; pot++)
            pots[$"{pot}"] = JsonSerializer.Serialize(new DefaultPlantMemento(PlantGrowth.Plant(pot, TimeSpan.FromHours(1), now).Age(TimeSpan.FromMinutes(25 * pot))));
    }

    private static Task OfferLooks(Container home, bool inRows)
    {
        home.Resolve<RemoteConfigDefaults>().GetDefaults()["megaPackAlterScreen"] = inRows;
        home.Resolve<MegaPackOfferPresenter>().Present(new(OfferPlacement.GiftButton));
        return Task.CompletedTask;
    }

    private static Task Care(Container home, ContextType need) => home.Resolve<ContextControlSystem>().ActivateSpecificContext(need, byUi: true);

    /// <summary>The variants of the subscription screen, which offers the daily parcel.</summary>
    private static IEnumerable<string> ParcelPages(Container home) =>
        home.Resolve<IRemoteConfigService>().GetValue("subScreensVariants").ParseEach<SubscriptionScreenSettings>().Select(page => $"{nameof(SubscriptionModal)}/{page.VariantId}");

    /// <summary>Binds sample values for the arguments that screens normally get from their callers.</summary>
    private static void BindSampleArguments(Container scope, Container home, string name)
    {
        (name.EndsWith("/playwall", StringComparison.Ordinal) ? PlayWallSub.GetPlayWallContextDecorator() : SubscriptionModal.GetContextDecorator("preview", name.Split('/')[^1]))(scope);
        var wardrobe = home.Resolve<ICustomizationService>();
        scope.Value(Play);
        scope.Value(new PracticeAdvertArgs(home.Resolve<ActRotation>().Next, Seconds: 10, IsVideo: true, _ => { }));
        scope.Value(home.Resolve<FoodConfigSet>().FoodConfigs[0]);
        scope.Value(CustomizationType.Hat);
        scope.Value<BaseCustomizationItemConfig>(wardrobe.ActualItemsSetConfig.GetConfigsByCustomizationType(CustomizationType.Hat).First());
        var looks = wardrobe.ChestsSetConfig.Chests;
        scope.Value(looks[0]);
        var offers = home.Resolve<IOffersService>();
        LimitedChestOfferScreen.GetContextDecorator(looks[2], offers.GetOfferById(LimitedOfferPresenter.OfferId), "Preview", timerEnabled: true)(scope);
        CustomizationChestScreenWithOffer.GetContextDecorator(looks[0], "Preview", timerEnabled: false, showNavigationArrowButtons: true)(scope);
        scope.Value(ProductSetSetups.Of(Nubbix.Game.Services.Monetization.OfferType.Food));
        scope.Value(new StoreSheet.Goods(home.Resolve<IRemoteConfigService>().GetValue("products").ParseEach<ProductData>().First(product => product.Id == "look_of_the_day")));
        home.Resolve<GameTasksNotificationsPresenter>().About(home.Resolve<IGameTasksService>().Tasks[0], experience: 20)(scope);
        scope.Value(new SaveChoice(new SavedProfile(home.Resolve<Preferences>().GetString(Profile.CacheKey)), home.Resolve<Clock>().UtcNow));
        GardenMovesModal.GetContextDecorator("preview")(scope);
        FilmNewsModal.About("film/failed")(scope);
        PermissionRequestModal.GetContextDecorator(PermissionType.Microphone, force: false)(scope);
        NoDeviceAlert.For(PermissionType.Microphone)(scope);
    }
}
