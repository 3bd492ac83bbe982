using Corvadel.Navigation.Base;
using Corvadel.Navigation.Queue;
using Corvadel.Navigation.Stack;
using Nubbix.Game.MiniGames;
using Nubbix.Game.MiniGames.EggsRoom;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.PropertyFillReward;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.Offers;
using Nubbix.Services.Permissions;
using Nubbix.Services.RemoteConfig;
using Nubbix.UI;
using Nubbix.UI.Adverts;
using Nubbix.UI.EggRoom;
using Nubbix.UI.Garden;
using Nubbix.UI.Offers;
using Nubbix.UI.Subscription;
using Nubbix.Utils;

namespace Workshop.Preview;

/// <summary>Any screen that the game can open over the pet's home, whatever the player would have to do to see it.</summary>
internal static class ScreenPhoto
{
    private static readonly string[] Navigators =
    [
        NavigatorId.Vivarok, NavigatorId.RootScreens, NavigatorId.RootOffers, NavigatorId.RootGameNotifications,
        NavigatorId.RootModals, NavigatorId.RootAlerts, NavigatorId.RootAdverts, NavigatorId.RootLoader,
    ];

    /// <summary>The ways to screens that belong to a place of their own.</summary>
    private static readonly Dictionary<string, Func<Container, Command>> Journeys = new()
        { [nameof(GardenScreen)] = root => Command.Create<GoToGarden>(root), [nameof(EggRoomScreen)] = root => Command.Create<GoToEggRoom>(root) };

    /// <summary>What the result screen of a mini game tells about.</summary>
    private static MiniGameResult Play => new(new(MiniGameType.StairMaster), Score: 48, BestScore: 148, Experience: 48, Multiplier: 2, new LevelRewards
    {
        Rewards =
        {
            new FoodLevelReward { FoodType = FoodType.Hotdog }, new FoodLevelReward { FoodType = FoodType.Hotdog },
            new SoapLevelReward { SoapType = SoapType.Cyan }, new SoapLevelReward { SoapType = SoapType.Cyan }, new ExperienceLevelReward { Experience = 96 },
        },
    }, CanContinue: false);

    public static void Save(string name, string file, string[] deeds)
    {
        using var home = new HomeStudio();
        home.Do(deeds);
        home.Run(1);
        home.Host.Game.Do(() => Open(home.Home, name));
        // some tell their story part by part
        home.Run(7);
        home.Host.TakePhoto().Save(file);
    }

    private static void Open(Container home, string name)
    {
        var screens = Navigators.SelectMany(id => home.Resolve<ScreenTemplates>(id).Screens.Select(screen => (id, screen))).ToArray();
        var (id, screen) = Array.Find(screens, entry => entry.screen.Name == name.Split('/')[0]);
        if (screen is null)
            throw new ArgumentException($"There is no screen {name}, but {string.Join(", ", screens.Select(entry => entry.screen.Name).Concat(ParcelPages(home)))}");

        if (Journeys.TryGetValue(name, out var journey))
        {
            home.Root.Resolve<Waits>().Forget(journey(home.Root).Execute);
            return;
        }

        object navigator = home.TryResolve<StackNavigator>(id) ?? (object)home.Resolve<QueueNavigator>(id);
        // care screens take each other's place, all others come on top
        var open = id == NavigatorId.Vivarok ? nameof(StackNavigator.ReplaceWith) : nameof(StackNavigator.NavigateTo);
        navigator.GetType().GetMethod(open)!.MakeGenericMethod(screen).Invoke(navigator, [(Container scope) => Choose(scope, home, name)]);
    }

    /// <summary>The daily parcel has several.</summary>
    private static IEnumerable<string> ParcelPages(Container home) =>
        home.Resolve<IRemoteConfigService>().GetValue("subScreensVariants").ParseEach<SubscriptionScreenSettings>().Select(page => $"{nameof(SubscriptionModal)}/{page.VariantId}");

    /// <summary>What the player would have chosen on his way there.</summary>
    private static void Choose(Container scope, Container home, string name)
    {
        (name.EndsWith("/playwall", StringComparison.Ordinal) ? PlayWallSub.GetPlayWallContextDecorator() : SubscriptionModal.GetContextDecorator("preview", name.Split('/')[^1]))(scope);
        var wardrobe = home.Resolve<ICustomizationService>();
        scope.Value(Play);
        scope.Value(new Programme(home.Resolve<Playbill>().Next, Seconds: 10, IsVideo: true, _ => { }));
        scope.Value(home.Resolve<FoodConfigSet>().FoodConfigs[0]);
        scope.Value(CustomizationType.Hat);
        scope.Value<BaseCustomizationItemConfig>(wardrobe.ActualItemsSetConfig.GetConfigsByCustomizationType(CustomizationType.Hat).First());
        var looks = wardrobe.ChestsSetConfig.Chests;
        scope.Value(looks[0]);
        var offers = home.Resolve<IOffersService>();
        LimitedChestOfferScreen.GetContextDecorator(looks[2], offers.GetOfferById(LimitedOfferPresenter.OfferId), "Preview", timerEnabled: true)(scope);
        CustomizationChestScreenWithOffer.GetContextDecorator(looks[0], "Preview", timerEnabled: false, showNavigationArrowButtons: true)(scope);
        MegaPackOfferScreen.GetContextDecorator(new(offers.GetOfferById("MegaPackOffer"), [looks[1], looks[3], looks[2], looks[4], looks[0]]), "Preview")(scope);
        scope.Value(new PropertyFilledSignal(PropertyType.Satiety, 0.66f));
        PermissionRequestModal.GetContextDecorator(PermissionType.Microphone, force: false)(scope);
    }
}
