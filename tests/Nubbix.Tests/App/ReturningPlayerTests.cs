using System.Text.Json.Nodes;
using Nubbix.App;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Vivarok;
using Nubbix.Services.Saving;
using Nubbix.Services.Settings;

namespace Nubbix.Tests.App;

public sealed class ReturningPlayerTests : IDisposable
{
    // read once for all these games
    private static readonly Content Content = new(new Log(), ContentFolder.Find());

    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    /// Starts the whole game, lets somebody play it, and closes the window.
    private IReadOnlyList<LogEntry> Visit(Action<Container> play, string version = "3.7.0")
    {
        var opening = new List<LogEntry>();
        var log = new Log();
        log.Written += opening.Add;
        using var folder = DataFolder.Open(_folder.Path, log);
        using var host = new HeadlessHost(new AppScene(), install: container =>
        {
            container.Value(Content);
            container.Value(folder);
            container.Value(new AppVersion(version));
        });
        Assert.True(host.RunUntil(() => host.Game.Scenes.Find(HomeScene.Name) is not null), "the game didn't start");
        host.Do(() => play(host.Game.Container));
        host.Game.Quit();
        return [.. opening.Concat(host.Log).Where(entry => entry.Level != LogLevel.Message)];
    }

    [Fact]
    public void Settings_food_and_level_are_there_after_closing_and_under_a_later_version()
    {
        Visit(game =>
        {
            game.Resolve<IFoodService>().RemoveFood(FoodType.Cake);
            game.Resolve<IExperienceService>().AddExperience(31);
            game.Resolve<ISettingsService>().SetMusicStatus(false);
        });
        foreach (var version in new[] { "3.7.0", "3.7.0", "3.8" })
        {
            var complaints = Visit(game =>
            {
                Assert.Equal(49, game.Resolve<IFoodService>().GetFoodRecordByType(FoodType.Cake).Count);
                Assert.Equal(2, game.Resolve<IExperienceService>().Level);
                Assert.False(game.Resolve<ISettingsService>().GetMusicStatus());
            }, version);
            Assert.Empty(complaints);
        }
    }

    [Fact]
    public void A_player_whose_folder_cannot_be_written_is_told_and_plays_on()
    {
        var taken = Path.Combine(_folder.Path, "taken");
        File.WriteAllText(taken, "");
        var log = new Log();
        using var folder = DataFolder.Open(taken, log);
        using var host = new HeadlessHost(new AppScene(), install: container =>
        {
            container.Value(Content);
            container.Value(folder);
        });
        var modals = host.Game.Container.Resolve<QueueNavigator>(NavigatorId.RootModals);

        Assert.True(host.RunUntil(() => host.Game.Scenes.Find(HomeScene.Name) is not null));
        host.Run(1);
        var modal = Assert.IsType<UnsavedModal>(modals.Current);
        var button = modal.Node.GetInChildren<Button>().Single().Node;
        host.Click(button.GetInParents<Canvas>()!.ToScreen(button.WorldPosition));
        host.Run(2);
        Assert.Null(modals.Current);
        host.Game.Quit();
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"ProfileCache\": \"{")]
    [InlineData("\u007fELF\0\0\u0001")]
    [InlineData("""{"ProfileCache": 5, "APP_SESSION/NUMBER": "many", "INSTALL_VERTION": [], "SETTINGS/FLAGS/MUSIC": {}}""")]
    [InlineData("""{"ProfileCache": "{\"EXPERIENCE/LEVEL\": {\"$type\": \"System.IO.FileInfo\"}, \"Properties\": [[[]]], \"AppVersion\": 7}"}""")]
    public void The_game_starts_whatever_lies_in_its_folder(string hostile)
    {
        File.WriteAllText(Path.Combine(_folder.Path, "preferences.json"), hostile);
        Visit(game => Assert.Equal(50, game.Resolve<IFoodService>().GetFoodRecordByType(FoodType.Cake).Count));
    }

    [Theory]
    [InlineData("{\"$type\":\"SaveContainer<List<FoodRecord>>\",\"Item\":{\"$type\":\"List<FoodRecord>\",\"$values\":[{\"$type\":\"System.Diagnostics.Process, System\"}]}}")]
    [InlineData("{\"$type\":\"SaveContainer<List<FoodRecord>>\",\"It")]
    [InlineData("")]
    public void A_package_that_does_not_read_costs_only_itself(string hostile)
    {
        const string foods = "FOOD_SERVICE/FOOD_RECORDS";
        Visit(game => game.Resolve<IExperienceService>().AddExperience(31));
        var preferences = JsonNode.Parse(File.ReadAllText(Path.Combine(_folder.Path, "preferences.json")))!;
        var profile = JsonNode.Parse((string)preferences["ProfileCache"]!)!;
        Assert.NotNull(profile[foods]);
        profile[foods] = hostile;
        preferences["ProfileCache"] = profile.ToJsonString();
        File.WriteAllText(Path.Combine(_folder.Path, "preferences.json"), preferences.ToJsonString());

        var complaints = Visit(game =>
        {
            Assert.Equal(50, game.Resolve<IFoodService>().GetFoodRecordByType(FoodType.Cake).Count);
            Assert.Equal(2, game.Resolve<IExperienceService>().Level);
        });

        Assert.Contains(foods, Assert.Single(complaints).Text);
        Assert.Equal(hostile, File.ReadAllText(Assert.Single(Directory.GetFiles(_folder.Path, "ProfileCache-FOOD*"))));
    }
}
