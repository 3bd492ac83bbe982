using System.Text.Json.Nodes;
using Nubbix.App;
using Nubbix.Configs.RemoteConfig;
using Nubbix.Game.Commands.Gameplay;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.StateMachine;
using Nubbix.Services.Ads;
using Nubbix.Tests.Adverts;
using Nubbix.Tests.App;
using Nubbix.Tests.Services;
using Nubbix.UI.LevelMap;
using Nubbix.UI.Rewards;

namespace Nubbix.Tests.Pet;

/// <summary>
/// Runs the whole game headless, with the pet at home. Games that share a folder share a save. Unless hasLevels is set, every level takes 800 experience points and
/// gives no gifts. Daily gifts, presents and the gift for filling all needs are off unless hasSurprises is set, and interstitial adverts unless hasAdverts is. Video
/// adverts end immediately.
/// </summary>
public sealed class PetGame : IDisposable
{
    /// <summary>Tuning that makes level 3 quick to reach.</summary>
    public static readonly (string, string) CheapLevels = ("levelsExperience", "[0, 1, 1, 1000000]");

    /// <summary>Tuning for a starting stock of 50 cakes.</summary>
    public static readonly (string, string) FiftyCakes = ("initialFoods", """[{"type": "Cake", "count": 50}]""");

    /// <summary>Tuning for 10 offline experience points per hour, capped at 100.</summary>
    public static readonly (string, string) TenAnHour = ("offlineExperiences", """[{"levelRequirement": 0, "experiencePerHour": 10, "experienceCap": 100}]""");

    /// <summary>Tuning that doesn't override how wardrobe items are obtained: every item that doesn't come from an egg is unlocked by a video advert.</summary>
    public static readonly (string, string) WardrobesOwnWays = ("customItemsAccessOverrides", "[]");

    public PetGame(string? folder = null, DateTimeOffset? start = null, int seed = 1, Action<Container>? change = null, bool hasLevels = false, bool hasAdverts = false, bool hasTabs = false, bool hasSurprises = false, params (string Key, string Json)[] tuning)
        : this(new ChangedApp(container =>
        {
            container.Value<IAdNetwork>(new InstantNetwork());
            // the tuning is changed inside this callback, so that the changes also apply after an in-game restart
            var defaults = container.Resolve<RemoteConfigDefaults>().GetDefaults();
            if (!hasLevels)
                (defaults["levelsRewards"], defaults["levelsExperience"]) = (new JsonArray(), new JsonArray(0, 800));
            if (!hasSurprises)
            {
                (defaults["dailyRewardConfig"], defaults["showPresent"], defaults["showSidePresent"], defaults["propertyFillRewardsConfig"]) = (new JsonArray(), false, false, null);
                (defaults["numberOfSwitchBeforeRateUs"], defaults["gamesScreenShownBeforeRateUs"]) = (0, 0);
            }
            foreach (var (key, json) in tuning)
                defaults[key] = JsonNode.Parse(json);
            change?.Invoke(container);
        }) { HasAdverts = hasAdverts, HasTabs = hasTabs }, folder, start, seed)
    {
    }

    private PetGame(SceneTemplate app, string? folder, DateTimeOffset? start, int seed)
    {
        Host = new HeadlessHost(app, seed, start, container =>
        {
            if (folder is not null)
                container.Instance(DataFolder.Open(folder, container.Resolve<Log>()));
            SlowDisk.Install(container, seed);
        });
        if (Resolve<HttpMessageHandler>() is TestNetwork network)
            network.Serve(Host);
        Assert.True(Host.RunUntil(() => Host.Log.Any(entry => entry.Text == AppEntryPoint.Arrival)), string.Join('\n', Host.Log));
        Host.Step();
    }

    public HeadlessHost Host { get; }
    public Scene Home => Host.Game.Scenes.Find(HomeScene.Name)!;
    public VivarokInstance Pet => Home.Container.Resolve<VivarokInstance>();
    public StateMachine Machine => Pet.StateMachine!;
    public IPropertiesService Properties => Resolve<IPropertiesService>();
    public IExperienceService Experience => Resolve<IExperienceService>();
    public IFoodService Foods => Resolve<IFoodService>();

    /// <summary>Starts the game as a player gets it: with the lessons, the shipped tuning and full-length video adverts.</summary>
    public static PetGame AsShipped(string folder, DateTimeOffset start, int seed, bool hasTabs) => new(new AppScene { HasTabs = hasTabs }, folder, start, seed);

    public T Resolve<T>(string? id = null) where T : class => Host.Game.Container.Resolve<T>(id);

    public float Level(PropertyType type) => Properties.PropertiesSet.Get(type)!.Level.Value;

    public void Set(PropertyType type, float level) =>
        Host.Do(() => Properties.PropertiesSet.Get(type)!.UpdateLevelValue(level - Level(type)));

    public Task Feed(FoodType food) => Command.Create<Feed>(Home.Container, food, () => new Node("Crumbs")).Execute();

    /// <summary>Adds experience until the given level is reached, and takes the gifts. Needs a tuning in which levels take little experience.</summary>
    public void ReachLevel(int level)
    {
        while (Experience.Level < level)
            Host.Do(() => Experience.AddExperience(Experience.TargetXP));
        TakeGifts();
        // wait for the home screen to fade in
        Host.Run(1);
    }

    /// <summary>Clicks through all pending gift and level-up screens.</summary>
    public void TakeGifts() => Assert.True(Host.RunUntil(() => !TakeGift(), frame: 0.1f), "the gifts never end");

    /// <summary>Advances the current gift or level-up screen, or closes an advert. Returns false when none is shown or pending.</summary>
    public bool TakeGift()
    {
        // an advert stays until the player closes it
        if (Resolve<QueueNavigator>(NavigatorId.RootAdverts).Current is not null)
        {
            Host.Game.Input.Press(Key.Back);
            return true;
        }
        // gifts can also appear on the offers navigator
        var screen = Resolve<StackNavigator>(NavigatorId.RootOffers).Current as PresenterScreen ?? Resolve<StackNavigator>(NavigatorId.RootScreens).Current;
        // the level map closes by itself, unless the player opened it
        if (screen is LevelMapScreen map)
            return !map.StaysOpen;
        if (screen is not (PresenterScreen or LevelUpScreen))
            return Resolve<Header>().ExperienceBar.IsLevelUpPending;
        // a tap on a wardrobe item, or beside it, would try it on
        if (screen.Node.GetInChildren<Button>().FirstOrDefault(button => button is { CanBeClicked: true, Node.Name: not ("Anywhere" or "Circle") }) is { } take)
            Host.Click(take.Rect.MiddleOnScreen);
        return true;
    }

    /// <summary>Quits as a player does, so that the save is on disk afterwards.</summary>
    public void Dispose()
    {
        Host.Game.Quit();
        Host.Dispose();
    }
}
