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
/// The whole game without a window, with the pet at home. Games on one folder continue each other. Unless it has levels, no celebration
/// and no gift comes between the pet and a test; unless it has surprises, neither the day nor a balloon brings any. Videos are over at once, and without adverts none come by themselves.
/// </summary>
public sealed class PetGame : IDisposable
{
    /// <summary>The garden opens at level 3.</summary>
    public static readonly (string, string) CheapLevels = ("levelsExperience", "[0, 1, 1, 1000000]");

    /// <summary>A larder for tests that count cakes.</summary>
    public static readonly (string, string) FiftyCakes = ("initialFoods", """[{"type": "Cake", "count": 50}]""");

    /// <summary>What an hour away is worth at home.</summary>
    public static readonly (string, string) TenAnHour = ("offlineExperiences", """[{"levelRequirement": 0, "experiencePerHour": 10, "experienceCap": 100}]""");

    /// <summary>Every garment that the wardrobe doesn't hide in an egg costs a video.</summary>
    public static readonly (string, string) WardrobesOwnWays = ("customItemsAccessOverrides", "[]");

    public PetGame(string? folder = null, DateTimeOffset? start = null, int seed = 1, Action<Container>? change = null, bool hasLevels = false, bool hasAdverts = false, bool hasTabs = false, bool hasSurprises = false, params (string Key, string Json)[] tuning)
        : this(new ChangedApp(container =>
        {
            container.Value<IAdNetwork>(new InstantNetwork());
            // here, so that it also goes for a game that takes this one's place
            var defaults = container.Resolve<RemoteConfigDefaults>().GetDefaults();
            if (!hasLevels)
                (defaults["levelsRewards"], defaults["levelsExperience"]) = (new JsonArray(), new JsonArray(0, 800));
            if (!hasSurprises)
                (defaults["dailyRewardConfig"], defaults["showPresent"], defaults["showSidePresent"], defaults["propertyFillRewardsConfig"]) = (new JsonArray(), false, false, null);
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

    /// <summary>As a player gets it: with the lessons, the shipped tuning and videos of their real length.</summary>
    public static PetGame AsShipped(string folder, DateTimeOffset start, int seed, bool hasTabs) => new(new AppScene { HasTabs = hasTabs }, folder, start, seed);

    public T Resolve<T>(string? id = null) where T : class => Host.Game.Container.Resolve<T>(id);

    public float Level(PropertyType type) => Properties.PropertiesSet.Get(type)!.Level.Value;

    public void Set(PropertyType type, float level) =>
        Host.Do(() => Properties.PropertiesSet.Get(type)!.UpdateLevelValue(level - Level(type)));

    public Task Feed(FoodType food) => Command.Create<Feed>(Home.Container, food, () => new Node("Crumbs")).Execute();

    /// <summary>For a game in which levels are cheap.</summary>
    public void ReachLevel(int level)
    {
        while (Experience.Level < level)
            Host.Do(() => Experience.AddExperience(Experience.TargetXP));
        TakeGifts();
        // the home fades in
        Host.Run(1);
    }

    /// <summary>Takes every gift, and reads about a new level.</summary>
    public void TakeGifts() => Assert.True(Host.RunUntil(() => !TakeGift(), frame: 0.1f), "the gifts never end");

    /// <summary>False when there is none.</summary>
    public bool TakeGift()
    {
        // gifts also come over another screen's offer
        var screen = Resolve<StackNavigator>(NavigatorId.RootOffers).Current as PresenterScreen ?? Resolve<StackNavigator>(NavigatorId.RootScreens).Current;
        // it closes by itself, unless the player has come to look round
        if (screen is LevelMapScreen map)
        {
            if (Resolve<QueueNavigator>(NavigatorId.RootAdverts).Current is not null)
                Host.Game.Input.Press(Key.Back);
            return !map.StaysOpen;
        }
        if (screen is not (PresenterScreen or LevelUpScreen))
            return Resolve<Header>().ExperienceBar.IsLevelUpPending;
        // a tap on a garment, or beside it, would try it on
        if (screen.Node.GetInChildren<Button>().FirstOrDefault(button => button is { CanBeClicked: true, Node.Name: not ("Anywhere" or "Circle") }) is { } take)
            Host.Click(take.Rect.MiddleOnScreen);
        return true;
    }

    /// <summary>Leaves as a player does; what was saved is on the disk afterwards.</summary>
    public void Dispose()
    {
        Host.Game.Quit();
        Host.Dispose();
    }
}
