using System.Text.Json.Nodes;
using Nubbix.App;
using Nubbix.Configs.RemoteConfig;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Vivarok;
using Nubbix.Services.Saving;
using Nubbix.Services.Settings;
using Nubbix.UI.Saving;

namespace Nubbix.Tests.App;

public sealed class ReturningPlayerTests : IDisposable
{
    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    /// <summary>Starts the whole game, runs the action and quits. Returns the logged warnings and errors.</summary>
    private IReadOnlyList<LogEntry> Visit(Action<Container> play, string version = "3.7.0")
    {
        var opening = new List<LogEntry>();
        var log = new Log();
        log.Written += opening.Add;
        using var folder = DataFolder.Open(_folder.Path, log);
        using var host = new HeadlessHost(new AppScene { StartsAfterLessons = true }, install: container =>
        {
            container.Value(folder);
            container.Value(new AppVersion(version));
        });
        host.Game.Container.Resolve<RemoteConfigDefaults>().GetDefaults()["initialFoods"] = JsonNode.Parse("""[{"type": "Cake", "count": 50}]""");
        Assert.True(host.RunUntil(() => host.Game.Scenes.Find(HomeScene.Name) is not null), "the game didn't start");
        host.Do(() => play(host.Game.Container));
        host.Game.Quit();
        // every first session warns that it has no last session date
        return [.. opening.Concat(host.Log).Where(entry => entry.Level != LogLevel.Message && !entry.Text.Contains("lastSessionDate", StringComparison.Ordinal))];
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
            var problems = Visit(game =>
            {
                Assert.Equal(49, game.Resolve<IFoodService>().GetFoodRecordByType(FoodType.Cake).Count);
                Assert.Equal(2, game.Resolve<IExperienceService>().Level);
                Assert.False(game.Resolve<ISettingsService>().GetMusicStatus());
            }, version);
            Assert.Empty(problems);
        }
    }

    [Fact]
    public void An_unwritable_data_folder_is_reported_and_the_game_continues()
    {
        var taken = Path.Combine(_folder.Path, "taken");
        File.WriteAllText(taken, "");
        var log = new Log();
        using var folder = DataFolder.Open(taken, log);
        using var host = new HeadlessHost(new AppScene { StartsAfterLessons = true }, install: container =>
        {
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
    [InlineData("", "preferences.json.kept-1")]
    [InlineData("{\"ProfileCache\": \"{", "preferences.json.kept-1")]
    [InlineData("\u007fELF\0\0\u0001", "preferences.json.kept-1")]
    [InlineData("""{"APP_SESSION/NUMBER": 1, "APP_SESSION/NUMBER": 2}""", "APP_SESSION_NUMBER.kept-1")]
    [InlineData("""{"ProfileCache": [1, 2]}""", "ProfileCache.kept-1")]
    [InlineData("""{"ProfileCache": 5, "APP_SESSION/NUMBER": "many", "INSTALL_VERTION": [], "SETTINGS/FLAGS/MUSIC": {}}""",
        "ProfileCache.kept-1", "APP_SESSION_NUMBER.kept-1", "INSTALL_VERTION.kept-1", "SETTINGS_FLAGS_MUSIC.kept-1")]
    [InlineData("""{"ProfileCache": "{\"EXPERIENCE/LEVEL\": {\"$type\": \"System.IO.FileInfo\"}, \"Properties\": [[[]]], \"AppVersion\": 7}"}""",
        "ProfileCache-EXPERIENCE_LEVEL.kept-1", "ProfileCache-Properties.kept-1", "ProfileCache-AppVersion.kept-1")]
    public void The_game_starts_with_damaged_preferences_and_keeps_a_copy_of_them(string hostile, params string[] kept)
    {
        File.WriteAllText(Path.Combine(_folder.Path, "preferences.json"), hostile);
        var problems = Visit(game => Assert.Equal(50, game.Resolve<IFoodService>().GetFoodRecordByType(FoodType.Cake).Count));
        Assert.Equal(kept.Order(), Kept());
        Assert.Equal(kept.Length, problems.Count);
        Assert.Empty(Visit(_ => { }));
    }

    [Theory]
    [InlineData("FOOD_SERVICE/FOOD_RECORDS", """{"$type":"SaveContainer<List<FoodRecord>>","Item":{"$type":"List<FoodRecord>","$values":[{"$type":"System.Diagnostics.Process, System"}]}}""")]
    [InlineData("FOOD_SERVICE/FOOD_RECORDS", """{"$type":"SaveContainer<List<FoodRecord>>","It""")]
    [InlineData("FOOD_SERVICE/FOOD_RECORDS", "")]
    [InlineData("TUTORIAL", """{"$type":"SaveContainer<Dictionary<string,bool>>","Item":null}""")]
    [InlineData("TUTORIAL", "{}")]
    [InlineData("TUTORIAL", """{"Item":{"Feeding":true,"Feeding":false}}""")]
    [InlineData("TUTORIAL", """{"Item":{"\ud800":true}}""")]
    [InlineData("TIMERS_DICTIONARY_KEY", """{"Item":null}""")]
    [InlineData("Properties", """{"Item":{"$values":[null]}}""")]
    [InlineData("Modifiers", """{"Item":{"$values":[null]}}""")]
    [InlineData("Modifiers", """{"Item":{"$values":[{"Type":0,"DiffBySecond":1,"Tags":null}]}}""")]
    public void An_unreadable_save_package_does_not_affect_the_others(string package, string hostile)
    {
        Visit(game => game.Resolve<IExperienceService>().AddExperience(31));
        SaveFile.Edit(_folder.Path, profile =>
        {
            Assert.NotNull(profile[package]);
            profile[package] = hostile;
        });

        var problems = Visit(game =>
        {
            Assert.Equal(50, game.Resolve<IFoodService>().GetFoodRecordByType(FoodType.Cake).Count);
            Assert.Equal(2, game.Resolve<IExperienceService>().Level);
        });

        Assert.Contains(package, Assert.Single(problems).Text);
        Assert.Equal(hostile, File.ReadAllText(Path.Combine(_folder.Path, Assert.Single(Kept()))));
    }

    [Theory]
    [InlineData("FOOD_SERVICE/FOOD_RECORDS", """{"Item":{"$values":[{"Type":2,"Count":-5},{"Type":99,"Count":1},{"Type":0,"Count":2147483647}]}}""")]
    [InlineData("EXPERIENCE/LEVEL", """{"Item":-5}""")]
    [InlineData("EXPERIENCE/LEVEL", """{"Item":2147483647}""")]
    [InlineData("EXPERIENCE/XP", """{"Item":-1e30}""")]
    [InlineData("EXPERIENCE/XP", """{"Item":1e999}""")]
    [InlineData("Properties", """{"Item":{"$values":[{"Type":0,"Level":1e30,"Min":-100,"Max":1e30},{"Type":1,"Level":-1e999,"Min":0,"Max":0}]}}""")]
    [InlineData("Modifiers", """{"Item":{"$values":[{"Type":0,"DiffBySecond":1e999,"Tags":{"$values":[]}},{"Type":1,"DiffBySecond":-1e38,"Tags":{"$values":[]}}]}}""")]
    [InlineData("TIMERS_DICTIONARY_KEY", """{"Item":{"Gift":9223372036854775807}}""")]
    [InlineData("LAST_APPLICATION_QUIT", """{"Item":"0001-01-01T00:00:00+00:00"}""")]
    public void Invalid_saved_numbers_are_clamped(string package, string stored)
    {
        Visit(_ => { });
        SaveFile.Edit(_folder.Path, profile => profile[package] = stored);
        Visit(game =>
        {
            var experience = game.Resolve<IExperienceService>();
            game.Resolve<IFoodService>().AddFood(FoodType.Apple, 5);
            Assert.All(game.Resolve<IFoodService>().FoodRecords, food => Assert.True(food.Count > 0 && Enum.IsDefined(food.Type)));
            Assert.InRange(experience.Level, 1, 26);
            Assert.InRange(experience.CurrentXP, 0, experience.TargetXP);
            experience.AddExperience(1);
            Assert.All(game.Resolve<IPropertiesService>().PropertiesSet, property =>
            {
                property.UpdateLevelValue(0);
                Assert.InRange(property.Level.Value, 0, 1);
                Assert.InRange(property.Progress, 0, 1);
            });
        });
        Assert.Empty(Visit(_ => { }));
    }

    private string[] Kept() => [.. Directory.GetFiles(_folder.Path, "*.kept-*").Select(file => Path.GetFileName(file)).Order()];
}
