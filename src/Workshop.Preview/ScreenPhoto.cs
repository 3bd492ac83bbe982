using Corvadel.Navigation.Base;
using Corvadel.Navigation.Queue;
using Corvadel.Navigation.Stack;
using Nubbix.Game.MiniGames;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Washing;
using Nubbix.UI;

namespace Workshop.Preview;

/// <summary>Any screen that the game can open over the pet's home, whatever the player would have to do to see it.</summary>
internal static class ScreenPhoto
{
    private static readonly string[] Navigators =
    [
        NavigatorId.Vivarok, NavigatorId.RootScreens, NavigatorId.RootOffers, NavigatorId.RootGameNotifications,
        NavigatorId.RootModals, NavigatorId.RootAlerts, NavigatorId.RootLoader,
    ];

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
        var (id, screen) = Array.Find(screens, entry => entry.screen.Name == name);
        if (screen is null)
            throw new ArgumentException($"There is no screen {name}, but {string.Join(", ", screens.Select(entry => entry.screen.Name))}");

        object navigator = home.TryResolve<StackNavigator>(id) ?? (object)home.Resolve<QueueNavigator>(id);
        // care screens take each other's place, all others come on top
        var open = id == NavigatorId.Vivarok ? nameof(StackNavigator.ReplaceWith) : nameof(StackNavigator.NavigateTo);
        navigator.GetType().GetMethod(open)!.MakeGenericMethod(screen).Invoke(navigator, [(Container scope) => scope.Value(Play)]);
    }
}
