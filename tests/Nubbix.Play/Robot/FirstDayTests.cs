using System.Numerics;
using Nubbix.App;
using Nubbix.Game.Services.DailyReward;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.GameTasks;
using Nubbix.Game.Services.GameTasks.Tasks;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.Permissions;
using Nubbix.Tests.Home;
using Nubbix.UI;
using Nubbix.UI.Rewards;

namespace Nubbix.Play.Robot;

/// <summary>The first three tasks, done with a real mouse by somebody who presses "Play" on each card and then does what there is to do.</summary>
public class FirstDayTests
{
    private static readonly Vector2 Tasks = new(225, 1206), Burger = new(190, 300), Daily = new(184, 168);
    private static readonly Vector2[] Cards = [new(604, 774), new(604, 590), new(604, 406)];

    /// <summary>By these a hat is tried on and kept, other gifts are taken, and a game's result is left. Nowhere else is there a button.</summary>
    private static readonly Vector2[] Thanks = [new(492, 556), new(360, 554), new(444, 144), new(226, 398), new(360, 498)];

    private static readonly Dictionary<MiniGameType, Vector2> Games = new() { [MiniGameType.MusicAndDance] = new(532, 1030), [MiniGameType.BubbleSmile] = new(187, 480) };

    [Fact]
    public void All_three_tasks_are_done_by_pressing_play_and_others_take_their_place()
    {
        TestContext.Current.TestOutputHelper?.WriteLine($"Pictures are in {Player.Pictures}");
        using var player = new Player();
        Directory.CreateDirectory(player.DataFolder);
        var game = Games[LearnToCare(player.DataFolder)];
        player.Start(isNewcomer: true);
        var follower = new HandFollower(player.Press, place => player.Glide(place), player.Release);

        // the hand leads to the first egg, and what is in it is worn
        Play(0);
        Until($"completed {nameof(DressUpTutorialItemTask)}", () =>
        {
            if (player.Game.Find(HelpingHand.Sign, mostSeconds: 4) is { } shown)
                follower.Follow(shown);
            else
                GiveThanks();
        });
        GiveThanks(3);

        ChooseGame();
        var idle = 0;
        Until($"completed {nameof(PlayTutorialMiniGameTask)}", () =>
        {
            if (player.Game.Find(HelpingHand.Sign, mostSeconds: 5) is { } shown)
            {
                follower.Follow(shown);
                idle = 0;
            }
            else if (++idle % 5 != 0)
                GiveThanks();
            // a gift that came late lay over the way, and another game may have begun
            else
            {
                player.PressEscape();
                ChooseGame();
            }
        });
        GiveThanks(10);

        Play(2);
        var meals = 0;
        Until($"completed {nameof(FillPropertyToLevelTask)}", () =>
        {
            PressAndGiveThanks(Burger);
            if (++meals % 8 == 0)
                Play(2);
        });
        GiveThanks(3);

        player.Click(Tasks);
        player.Keep("50 three tasks done", after: 3);
        foreach (var (task, card) in new[] { nameof(DressUpTutorialItemTask), nameof(PlayTutorialMiniGameTask), nameof(FillPropertyToLevelTask) }.Zip(Cards))
            Claim($"claimed {task}", card);
        GiveThanks(3);
        player.Keep("51 three new tasks", after: 3);
        Claim("daily_claimed", Daily);
        GiveThanks(5);
        player.Keep("52 all was taken");
        player.PressX();
        Assert.Equal(0, player.Game.WaitForEnd());

        using var saved = Visit(player.DataFolder);
        var tasks = saved.Game.Container.Resolve<IGameTasksService>();
        Assert.True(tasks.IsDailyTaskRewarded);
        Assert.All(tasks.Tasks, task => Assert.False(task is ITutorialGameTask || tasks.IsTaskRewardClaimed(task)));

        void Play(int card)
        {
            player.Click(Tasks);
            player.Keep($"4{card} tasks", after: 3);
            player.Click(Cards[card]);
            Thread.Sleep(3000);
        }

        void ChooseGame()
        {
            Play(1);
            player.Click(game);
        }

        // pressed again too soon, it leads away: another task stands there by then
        void Claim(string news, Vector2 place) => Until(news, () =>
        {
            player.Click(place);
            if (player.Game.Find(news, mostSeconds: 10) is null)
                GiveThanks();
        });

        void PressAndGiveThanks(Vector2 place)
        {
            player.Click(place);
            GiveThanks();
        }

        void GiveThanks(int times = 1)
        {
            for (; times > 0; times--)
            {
                Array.ForEach(Thanks, player.Click);
                Thread.Sleep(1500);
            }
        }

        void Until(string end, Action act)
        {
            var watch = System.Diagnostics.Stopwatch.StartNew();
            do
            {
                if (watch.Elapsed > TimeSpan.FromMinutes(5))
                    player.Keep("59 stuck");
                Assert.True(watch.Elapsed < TimeSpan.FromMinutes(5), $"The game never said \"{end}\"");
                act();
            }
            while (!player.Game.HasSaid(end));
        }
    }

    /// <summary>Two visits, as the gifts of the first wait for the second. Gives the game that is to be played.</summary>
    private static MiniGameType LearnToCare(string folder)
    {
        using (var first = Visit(folder))
        {
            first.Do(first.Game.Container.Resolve<ITutorialService>().Reopen);
            first.Do(first.Game.Container.Resolve<IDailyRewardService>().SetCurrentRewardTaken);
            first.Do(() => first.Game.Container.Resolve<IPermissionService>().Withdraw(PermissionType.Microphone));
            first.Game.Quit();
        }
        using var second = Visit(folder);
        var screens = second.Game.Container.Resolve<StackNavigator>(NavigatorId.RootScreens);
        while (screens.Current is PresenterScreen gifts)
        {
            second.Click(gifts.Node.GetInChildren<Button>().Last().Rect.MiddleOnScreen);
            second.Run(1, frame: 0.05f);
        }
        // far from the next level, whose feast would come in the middle
        second.Do(() =>
        {
            var gifts = second.Game.Container.Resolve<ILevelsRewardsService>();
            second.Game.Container.Resolve<IExperienceService>().AddExperience(900);
            gifts.EnqueueRewardConfigFromLevelRewards();
            gifts.ApplyRewardConfigQueue();
        });
        second.Game.Quit();
        return second.Game.Container.Resolve<IGameTasksService>().Tasks.OfType<PlayTutorialMiniGameTask>().Single().MiniGameType;
    }

    private static HeadlessHost Visit(string folder)
    {
        var host = new HeadlessHost(new AppScene(), start: DateTimeOffset.UtcNow, install: container => container.Instance(DataFolder.Open(folder, container.Resolve<Log>())));
        Assert.True(host.RunUntil(() => host.Log.Any(entry => entry.Text == AppEntryPoint.Arrival), frame: 0.1f));
        host.Run(3, frame: 0.05f);
        return host;
    }
}
