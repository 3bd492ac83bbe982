/*
 * Checks the stock of eggs and the two tasks that earn more of them: playing several games, and
 * reaching a total score in one game. Games are not really played; Play fires the event that a
 * finished game would send, and the tasks react to it. Restarts are simulated by opening a second
 * PetGame on the same folder after the first is disposed, and waiting by moving the host's clock
 * with Skip.
 */
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.LootBoxes.Tasks;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Vivarok.Customization;
using Nubbix.Services.RemoteConfig;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;

namespace Nubbix.Tests.Rewards;

public class LootBoxTests
{
    /// <summary>
    /// With these settings, five games earn an egg, as do 50 points in Snake or in Plank, and both
    /// tasks then pause for three hours.
    /// </summary>
    private static readonly (string, string)[] Tasks =
    [
        ("lootBoxForSeveralGamesConfig", """{"targetCount": 5, "countDownHours": 3}"""),
        ("lootBoxForTotalScorePerGameConfig", """{"countDownHours": 3, "targetScores": [{"type": "Snake", "target": 50}, {"type": "Plank", "target": 50}]}"""),
    ];

    [Fact]
    public void The_initial_eggs_are_given_once_and_the_stock_is_saved()
    {
        using var folder = new TemporaryFolder();
        const string first = """[{"type": "AllReward", "count": 2}, {"type": "Color", "count": 0}]""";
        using (var game = new PetGame(folder.Path, tuning: ("initialLootBox", first)))
        {
            var boxes = game.Resolve<ILootBoxService>();
            // The entry with a count of zero leaves no record in the stock.
            Assert.Equal([(LootBoxType.AllReward, 2)], Stock(boxes));
            game.Host.Do(() =>
            {
                boxes.RemoveLootBox(LootBoxType.AllReward);
                boxes.RemoveLootBox(LootBoxType.AllReward);
                // Only two eggs were given, so this third removal finds none and must not push the
                // count below zero.
                boxes.RemoveLootBox(LootBoxType.AllReward);
                boxes.AddLootBox(LootBoxType.Color, 3);
            });
        }
        using var next = new PetGame(folder.Path, tuning: ("initialLootBox", first));
        // The setting still offers two eggs, but they were already given in the first run. The
        // used-up type has no record left.
        Assert.Equal([(LootBoxType.Color, 3)], Stock(next.Resolve<ILootBoxService>()));
    }

    [Fact]
    public void An_unreadable_list_from_the_server_gives_no_initial_eggs()
    {
        // The text is not valid JSON, and the game must still start.
        using var game = new PetGame(change: container => container.Value<ISplitwell>(new Experiments(("initialLootBox", "nonsense"))));
        Assert.Empty(game.Resolve<ILootBoxService>().LootBoxRecords);
    }

    [Theory]
    [InlineData(CustomizationType.Hat, LootBoxType.HatAndBrows)]
    [InlineData(CustomizationType.Body, LootBoxType.Color)]
    [InlineData(CustomizationType.Stickers, LootBoxType.AllReward)]
    public void Each_clothing_slot_maps_to_its_egg_type(CustomizationType place, LootBoxType expected)
    {
        using var game = new PetGame();
        Assert.Equal(expected, game.Resolve<ILootBoxService>().GetLootBoxTypeByCustomizationType(place));
    }

    [Fact]
    public void Five_games_earn_an_egg_and_then_none_counts_for_three_hours()
    {
        using var folder = new TemporaryFolder();
        using (var game = new PetGame(folder.Path, tuning: Tasks))
            Play(game, MiniGameType.Snake, times: 5);

        using var next = new PetGame(folder.Path, tuning: Tasks);
        var (task, boxes) = (next.Resolve<ILootBoxesTasksManager>().GetTask<PlaySeveralGamesTask>()!, next.Resolve<ILootBoxService>());
        // The completed task was restored from the folder. As its egg is still unclaimed, this
        // sixth game is not counted towards the next one.
        Play(next, MiniGameType.Snake, times: 1);
        Assert.Equal((true, 0), (task.IsCompleted(), task.CurrentCount));

        var before = boxes.GetLootBoxesCount();
        next.Host.Do(() => task.ClaimReward());
        // The second claim must change nothing, hence a single additional egg below.
        next.Host.Do(() => task.ClaimReward());
        Assert.Equal(before + 1, boxes.GetLootBoxesCount());

        Play(next, MiniGameType.Snake, times: 1);
        Assert.Equal((false, true, 0), (task.IsCompleted(), task.IsCountDown(), task.CurrentCount));
        // The cooldown runs from the claim, and exactly three hours are enough to end it.
        next.Host.Skip(TimeSpan.FromHours(3));
        Play(next, MiniGameType.Snake, times: 1);
        Assert.Equal(1, task.CurrentCount);
    }

    [Fact]
    public void The_cooldown_keeps_its_length_after_a_clock_that_was_a_year_ahead()
    {
        using var game = new PetGame(tuning: Tasks);
        var task = game.Resolve<ILootBoxesTasksManager>().GetTask<PlaySeveralGamesTask>()!;
        Play(game, MiniGameType.Snake, times: 5);
        game.Host.Do(() => task.ClaimReward());
        // The claim was made while the clock was a year ahead. If its end were kept as a plain
        // date, the player would now wait a year and three hours.
        game.Host.Skip(TimeSpan.FromDays(-365));
        Assert.True(task.IsCountDown());
        game.Host.Skip(TimeSpan.FromHours(3));
        Assert.False(task.IsCountDown());
    }

    [Fact]
    public void Scores_earn_an_egg_separately_for_each_game()
    {
        using var game = new PetGame(tuning: Tasks);
        var task = game.Resolve<ILootBoxesTasksManager>().GetTask<ReachTotalScoresPerMiniGameTask>()!;
        Play(game, MiniGameType.Snake, times: 2, score: 12);
        Play(game, MiniGameType.Plank, times: 1, score: 49);
        // Snake has 12 + 12 = 24 points, and Plank is one short of its target of 50.
        Assert.Equal((24, 49), (task.CurrentScore(MiniGameType.Snake), task.CurrentScore(MiniGameType.Plank)));

        // 24 + 30 = 54 reaches the target. Snake's score goes back to zero without carrying over
        // the surplus of 4, and Plank remains open.
        Play(game, MiniGameType.Snake, times: 1, score: 30);
        Assert.Equal((true, false, 0), (task.IsCompleted(MiniGameType.Snake), task.IsCompleted(MiniGameType.Plank), task.CurrentScore(MiniGameType.Snake)));
    }

    [Fact]
    public void A_game_that_loses_its_target_also_loses_its_score()
    {
        using var folder = new TemporaryFolder();
        Assert.Equal((24, 24), Scores(24, Tasks));
        // Without a target for Plank, its 24 points are dropped, while Snake keeps its own.
        Assert.Equal((24, null), Scores(0, ("lootBoxForTotalScorePerGameConfig", """{"countDownHours": 3, "targetScores": [{"type": "Snake", "target": 50}]}""")));
        // Plank has its target again but starts from zero, which shows that the score was deleted
        // and not just hidden.
        Assert.Equal((24, 0), Scores(0, Tasks));

        (int, int?) Scores(int score, params (string, string)[] tuning)
        {
            using var game = new PetGame(folder.Path, tuning: tuning);
            Play(game, MiniGameType.Snake, times: 1, score);
            Play(game, MiniGameType.Plank, times: 1, score);
            var task = game.Resolve<ILootBoxesTasksManager>().GetTask<ReachTotalScoresPerMiniGameTask>()!;
            // The score is only requested for a game with a target; null stands for a game without
            // one.
            return (task.CurrentScore(MiniGameType.Snake), task.HasTarget(MiniGameType.Plank) ? task.CurrentScore(MiniGameType.Plank) : null);
        }
    }

    private static IEnumerable<(LootBoxType, int)> Stock(ILootBoxService boxes) => boxes.LootBoxRecords.Select(record => (record.Type, record.Count));

    /// <summary>
    /// The default score of 5 keeps the score task out of tests that only count games: the eight
    /// games of the longest one add up to 40, below the target of 50.
    /// </summary>
    private static void Play(PetGame game, MiniGameType type, int times, int score = 5) => game.Host.Do(() =>
    {
        for (var i = 0; i < times; i++)
            game.Resolve<SignalBus>().Fire(new MiniGameCompletedEvent(type, score));
    });
}
