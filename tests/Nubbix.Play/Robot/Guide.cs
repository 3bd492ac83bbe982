using System.Numerics;
using Nubbix.App;
using Nubbix.Game.MiniGames.Garden;
using Nubbix.Game.Services.Customization;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Washing;
using Nubbix.Game.Vivarok;
using Nubbix.Game.Vivarok.View;
using Nubbix.Services.Saving;
using Nubbix.UI;
using Nubbix.UI.Debug;
using Nubbix.UI.Tabs;
using Nubbix.UI.Vivarok;
using Nubbix.Utils;

namespace Nubbix.Play.Robot;

/// <summary>
/// A second instance of the game, without a window. The robot has only screenshots and a mouse, so it uses this one to look up UI positions and to read saved
/// values.
/// </summary>
internal sealed class Guide : IDisposable
{
    /// <summary>Time for a collected gift's animation to end before the next gift appears.</summary>
    public static readonly TimeSpan GiftTime = TimeSpan.FromSeconds(2.5);

    private readonly string _copy = Directory.CreateTempSubdirectory("nubbix-copy-").FullName;
    private readonly HeadlessHost _host;

    /// <summary>Loads a copy of the data folder, so the original isn't changed.</summary>
    public Guide(string dataFolder, bool hasTabs = false)
    {
        foreach (var file in Directory.Exists(dataFolder) ? Directory.GetFiles(dataFolder, "*.json") : [])
            File.Copy(file, Path.Combine(_copy, Path.GetFileName(file)));
        _host = new HeadlessHost(new AppScene { StartsAfterLessons = true, HasTabs = hasTabs }, start: DateTimeOffset.UtcNow, install: container =>
        {
            container.Instance(DataFolder.Open(_copy, container.Resolve<Log>()));
            container.Single<DebugPanel>();
        });
        Assert.True(_host.RunUntil(() => _host.Game.Scenes.Find(HomeScene.Name) is not null, frame: 0.1f));
        _host.Run(1, frame: 0.05f);
        // the debug panel is needed for its button positions, but must not cover other buttons
        foreach (var panel in _host.Game.Scenes.All.Select(scene => scene.Root.Find("Debug panel")).OfType<Node>())
            panel.IsActive = false;
    }

    public IReadOnlyDictionary<FoodType, int> Foods => Enum.GetValues<FoodType>().ToDictionary(food => food, food => _host.Game.Container.Resolve<IFoodService>().GetFoodRecordByType(food).Count);
    public int Eggs => _host.Game.Container.Resolve<ILootBoxService>().GetLootBoxesCount();

    /// <summary>How many times a mini game gives its rewards: more than once for the promoted one, which depends on the day's tasks.</summary>
    public int GetMultiplier(MiniGameType game) => _host.Game.Container.Resolve<IMiniGamesService>().GetMultiplierForGame(game);

    /// <summary>Total count of everything that an egg can contain: food, jelly, soap and clothes.</summary>
    public int Goods
    {
        get
        {
            var (foods, clothes) = (_host.Game.Container.Resolve<IFoodService>(), _host.Game.Container.Resolve<ICustomizationService>());
            return foods.FoodRecords.Concat(foods.SubstancesRecords).Sum(food => food.Count)
                + Enum.GetValues<SoapType>().Sum(soap => _host.Game.Container.Resolve<IWashingService>().GetSoapRecordByType(soap).Count)
                + clothes.ActualItemsSetConfig.Items.Count(clothes.IsItemOwned);
        }
    }

    /// <summary>Ids of the tabs that show a badge.</summary>
    public IEnumerable<string> Badges => ((MainScreen)_host.Game.Container.Resolve<StackNavigator>(NavigatorId.RootScreens).Current!).TabBar.Tabs
        .Where(tab => tab.Node.GetInChildren<Badge>().Any()).Select(tab => tab.Id);

    public int Level => _host.Game.Container.Resolve<IExperienceService>().Level;
    public float Experience => _host.Game.Container.Resolve<IExperienceService>().CurrentXP;
    public IEnumerable<string> Worn => _host.Game.Container.Resolve<ICustomizationService>().CurrentProfile.CreateCurrentItemsList().Select(item => item.Id);

    /// <summary>The saved state of the four garden pots.</summary>
    public IEnumerable<PlantGrowth> Plants
    {
        get
        {
            var pots = _host.Game.Container.Resolve<ISavingService>().GetPackage(GardenCareTaker.Package, new Dictionary<string, string>()).Item;
            return Enumerable.Range(0, 4).Select(pot => DefaultPlantMemento.Read(pots[$"{pot}"], _host.UtcNow)!.Value);
        }
    }

    public float LevelOf(PropertyType type) => _host.Game.Container.Resolve<IPropertiesService>().PropertiesSet.Get(type)!.Level.Value;

    /// <summary>Returns the screen position of an attachment point for effects and dirt on the pet's face, as seen by the current camera.</summary>
    public Vector2 PlaceOn(KeyPointType spot)
    {
        var home = _host.Game.Scenes.Find(HomeScene.Name)!.Container;
        return home.Resolve<Camera>(GameplayCameraInstaller.CameraId).ToScreen(home.Resolve<VivarokInstance>().View!.GetKeyPoint(spot)!.Container.WorldPosition);
    }

    /// <summary>Returns the screen position of a UI element, given as a path of node names in any scene.</summary>
    public Vector2 PlaceOf(string path)
    {
        var place = _host.Game.Scenes.All.Select(scene => path.Split('/').Aggregate((Node?)scene.Root, (at, name) => at?.Find(name))).OfType<RectNode>().First();
        return place.GetInParents<Canvas>()!.ToScreen(place.ToWorld(new Vector3(place.Corner + place.Size / 2, 0)));
    }

    /// <summary>Clicks an element in this windowless game and returns its position, so that the robot can click there in the real window.</summary>
    public Vector2 Click(string path)
    {
        var place = PlaceOf(path);
        _host.Click(place);
        _host.Run(1, frame: 0.05f);
        return place;
    }

    /// <summary>Clicks the last button of the screen that covers the pet and returns its position. Returns null if there is no such screen.</summary>
    public Vector2? TakeGift()
    {
        if (_host.Game.Container.Resolve<StackNavigator>(NavigatorId.RootScreens).Front is not { } screen || screen is VivarokScreen)
            return null;
        var place = screen.Node.GetInChildren<Button>().Last().Rect.MiddleOnScreen;
        _host.Click(place);
        _host.Run(GiftTime.TotalSeconds, frame: 0.05f);
        return place;
    }

    public void Dispose()
    {
        _host.Dispose();
        Directory.Delete(_copy, recursive: true);
    }
}
