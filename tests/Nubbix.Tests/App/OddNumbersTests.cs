/*
 * Starts whole game sessions with extreme numbers, either in the tuning handed to the game or in
 * the save on disk, and checks that the game stays playable. Both theories end in Play, which
 * opens an Arcade on this test's folder and visits the parts that read those numbers. The save
 * theory needs a finished session first, because that session writes the save to be damaged.
 */
using System.Text.RegularExpressions;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Presents;
using Nubbix.Services.Saving;
using Nubbix.Tests.EggRoom;
using Nubbix.Tests.MiniGames;
using Nubbix.Tests.Pet;

namespace Nubbix.Tests.App;

/// <summary>Tests extreme values that only a faulty server or a damaged file can supply.</summary>
public sealed class OddNumbersTests : IDisposable
{
    private const string Eggs = "LootBox_Service/LootBoxRecord", Tasks = "GAME_TASKS_SERVICE/TASKS";

    private static readonly (string, string) FillTask = ("gameTasks", """[{"config": "FillPropertyToLevelTaskConfig", "difficulty": "Easy", "minLevel": 100, "maxLevel": 100}]""");

    private readonly TemporaryFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData("initialLootBox", """[{"type": "AllReward", "count": 1000000000}]""")]
    [InlineData("initialLootBox", """[{"type": "AllReward", "count": 1000000000}, {"type": "Color", "count": 1000000000}, {"type": "HatAndBrows", "count": 1000000000}]""")]
    [InlineData("gameTasks", """[{"config": "MeltMultipleSubstancesTaskConfig", "difficulty": "Easy", "minCount": 1000000000, "maxCount": 1000000000}]""")]
    [InlineData("gameTasks", """[{"config": "MeltMultipleSubstancesTaskConfig", "difficulty": "Easy", "minCount": -5, "maxCount": -5}]""")]
    [InlineData("miniGameXPCapForSession", "-1")]
    public void The_game_stays_playable_with_an_odd_number_in_the_tuning(string key, string json) => Play(("showSidePresent", "true"), (key, json));

    [Theory]
    [InlineData(Eggs, "Count", 1_000_000_000)]
    [InlineData(LevelsRewardsService.LastLevelKey, "Item", -5)]
    [InlineData(Tasks, "TargetCount", -5)]
    [InlineData(Tasks, "TargetCount", int.MaxValue)]
    [InlineData(Tasks, "Property", 99)]
    public void The_game_stays_playable_with_an_odd_number_in_the_save(string package, string member, int value)
    {
        using (var game = new PetGame(_folder.Path, tuning: FillTask))
            game.Host.Do(() => game.Resolve<ILootBoxService>().AddLootBox(LootBoxType.Color, 1));
        // The first session has ended by now, so the edit changes what the next start reads.
        SaveFile.Edit(_folder.Path, profile =>
        {
            // A package is JSON text stored as a string inside the profile, so its members are
            // replaced by pattern: with Count and 1000000000, "Count":1 becomes "Count":1000000000
            // wherever that member holds a number.
            var saved = (string)profile[package]!;
            var damaged = Regex.Replace(saved, $"\"{member}\":\\s*\\d+", $"\"{member}\":{value}");
            // Fails if the pattern matched nothing, for instance after a member was renamed. The
            // test would otherwise pass on an undamaged save.
            Assert.NotEqual(saved, damaged);
            profile[package] = damaged;
        });

        Play(FillTask);
    }

    /// <summary>Visits every screen that reads one of the extreme values under test.</summary>
    private void Play(params (string, string)[] tuning)
    {
        using var arcade = new Arcade(folder: _folder.Path, tuning: tuning);
        var game = arcade.Game;
        Assert.True(game.Resolve<ILevelsRewardsService>().IsBootstrapped);
        Assert.True(game.Resolve<IGameTasksService>().IsInitialized);
        Assert.All(game.Resolve<IGameTasksService>().Tasks, task => Assert.True(task.TargetCount >= 1));
        // The limit applies to one kind of box, so the total over three kinds may reach three
        // times that limit.
        Assert.InRange(game.Resolve<ILootBoxService>().GetLootBoxesCount(), 0, 3 * LootBoxService.MostOfAKind);

        game.Resolve<PresentService>().EndRest();
        game.Host.Run(5, frame: 0.1f);
        _ = new EggOpener(game);
        arcade.Player.ComeHome();
        arcade.Load();
        arcade.Hit(1);
        arcade.Player.ComeHome();
        // The game may report that it backed up and reset a package. An error with any other text
        // fails the test.
        Assert.DoesNotContain(arcade.Player.Errors, error => !error.Text.Contains("backed up and reset"));
    }
}
