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

/// <summary>Completes the first three tasks with real mouse input, starting each from its card's "Play" button.</summary>
public class FirstDayTests
{
    private static readonly Vector2 Tasks = new(225, 1206), Burger = new(190, 300), Daily = new(184, 168);
    private static readonly Vector2[] Cards = [new(604, 774), new(604, 590), new(604, 406)];

    /// <summary>Positions of the buttons that try on and keep a hat, collect gifts and leave a mini game's result screen. Clicking there does nothing on other screens.</summary>
    private static readonly Vector2[] DismissButtons = [new(492, 556), new(360, 554), new(444, 144), new(226, 398), new(226, 494), new(360, 498)];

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

        // the tutorial hand leads the player to open the first egg and put on the hat from it
        Play(0);
        Until($"completed {nameof(DressUpTutorialItemTask)}", () =>
        {
            if (player.Game.Find(HelpingHand.Sign, mostSeconds: 4) is { } shown)
                follower.Follow(shown);
            else
                Dismiss();
        });
        Dismiss(3);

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
                Dismiss();
            // a late gift screen intercepted the clicks, and the wrong game may have started
            else
            {
                player.PressEscape();
                ChooseGame();
            }
        });
        Dismiss(10);

        Play(2);
        var meals = 0;
        Until($"completed {nameof(FillPropertyToLevelTask)}", () =>
        {
            PressAndDismiss(Burger);
            if (++meals % 8 == 0)
                Play(2);
        });
        Dismiss(3);

        player.Click(Tasks);
        player.Keep("50 three tasks done", after: 3);
        foreach (var (task, card) in new[] { nameof(DressUpTutorialItemTask), nameof(PlayTutorialMiniGameTask), nameof(FillPropertyToLevelTask) }.Zip(Cards))
            Claim($"claimed {task}", card);
        Dismiss(3);
        player.Keep("51 three new tasks", after: 3);
        Claim("daily_claimed", Daily);
        Dismiss(5);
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

        // don't click again too soon: after a claim the card shows a new task, which a second click would start
        void Claim(string logText, Vector2 place) => Until(logText, () =>
        {
            player.Click(place);
            if (player.Game.Find(logText, mostSeconds: 10) is null)
                Dismiss();
        });

        void PressAndDismiss(Vector2 place)
        {
            player.Click(place);
            Dismiss();
        }

        void Dismiss(int times = 1)
        {
            for (; times > 0; times--)
            {
                Array.ForEach(DismissButtons, player.Click);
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
                Assert.True(watch.Elapsed < TimeSpan.FromMinutes(5), $"The game never logged \"{end}\"");
                act();
            }
            while (!player.Game.HasSaid(end));
        }
    }

    /// <summary>
    /// Prepares a save with the care lessons completed. That takes two sessions, because gifts earned in the first appear in the second. Returns the mini game that
    /// a task asks for.
    /// </summary>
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
        // keep the experience far below the next level, so that no level-up screen interrupts the test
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
