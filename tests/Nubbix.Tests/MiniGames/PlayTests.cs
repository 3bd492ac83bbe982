using Nubbix.Game.Commands.Gameplay.Contexts;
using Nubbix.Game.Contexts;
using Nubbix.Game.MiniGames;
using Nubbix.Game.Network;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Services.Subscription;
using Nubbix.Tests.Pet;
using Nubbix.Tests.Services;
using Nubbix.UI.MiniGames;

namespace Nubbix.Tests.MiniGames;

public sealed class PlayTests
{
    [Fact]
    public void Losing_continuing_restarting_and_quitting_give_experience_and_raise_the_mood()
    {
        var analytics = new RecordedAnalytics();
        using var arcade = new Arcade(change: container => container.Instance(analytics), tuning:
        [
            ("snakeScoreParameters", """{"scoresToExperience": 0.5}"""),
            ("snakeImpact", """{"activationEnergy": 10, "positiveActionsToActivate": 2, "positiveActionsToApplyImpact": 3, "impact": [{"type": "Mood", "impact": 5}], "maxImpact": [{"type": "Mood", "impact": 40}]}"""),
        ]);
        arcade.Game.Set(PropertyType.Mood, 0.3f);
        var multiplier = arcade.Game.Resolve<IMiniGamesService>().GetMultiplierForGame(arcade.Type);
        arcade.Enter();
        var (energy, experience) = (arcade.Game.Level(PropertyType.Energy), arcade.Game.Experience.CurrentXP);
        arcade.Hit(5);
        Assert.Equal(energy - 0.1f, arcade.Game.Level(PropertyType.Energy), 0.01f);

        arcade.Lose();
        arcade.Answer("Go on");
        arcade.Hit(3);
        Assert.Equal(8, arcade.Score);
        arcade.Lose();
        Assert.True(arcade.Host.RunUntil(() => arcade.Screens.Current is MiniGameRewardScreen, 8), "the continue modal never times out");

        arcade.Answer("Again");
        arcade.TakeGifts();
        Assert.True(arcade.Host.RunUntil(() => arcade.IsPlaying && arcade.Score == 0), "no new round");
        Assert.Equal(experience + 4 * multiplier, arcade.Game.Experience.CurrentXP);
        arcade.Hit(5);
        arcade.Exit();
        arcade.Answer("Leave");
        arcade.Answer("Home");
        arcade.TakeGifts();
        Assert.True(arcade.Host.RunUntil(() => arcade.IsHome), "the player doesn't come home");
        arcade.Host.Run(1);

        Assert.Equal(0.3f + multiplier * (0.1f + 0.05f), arcade.Game.Level(PropertyType.Mood), 0.02f);
        Assert.Equal(8, arcade.Game.Resolve<IMiniGamesService>().GetBestScore(MiniGameType.Snake, 0));
        Assert.Equal(["opened", "game_reward_completed", "completed 8", "restart", "opened", "completed 5"],
            analytics.Events.Where(one => one.Category == "minigame").Select(one => $"{one.Action} {one.Parameters!.GetValueOrDefault("score")}".TrimEnd()));
        Assert.Empty(arcade.Player.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Closing_the_window_during_a_round_or_on_coming_home_keeps_the_best_score_and_the_mood_gain(bool isHome)
    {
        using var folder = new TemporaryFolder();
        var experience = -1f;
        var impact = ("snakeImpact", """{"activationEnergy": 10, "positiveActionsToActivate": 1, "positiveActionsToApplyImpact": 1, "impact": [{"type": "Mood", "impact": 10}]}""");
        using (var arcade = new Arcade(folder: folder.Path, tuning: impact))
        {
            arcade.Game.Set(PropertyType.Mood, 0.3f);
            arcade.Enter();
            arcade.Hit(3);
            if (isHome)
            {
                arcade.Exit();
                arcade.Answer("Leave");
                arcade.Answer("Home");
                Assert.True(arcade.Host.RunUntil(() => !arcade.Game.TakeGift() && arcade.Game.Home is not null));
                Assert.Equal(0.3f, arcade.Game.Level(PropertyType.Mood), 0.02f);
                // the rise in mood is worth 4
                experience = arcade.Game.Experience.CurrentXP + 3.5f;
            }
        }
        using var next = new PetGame(folder.Path);
        Assert.Equal(3, next.Resolve<IMiniGamesService>().GetBestScore(MiniGameType.Snake, 0));
        Assert.True(next.Level(PropertyType.Mood) > 0.45f);
        Assert.True(next.Experience.CurrentXP > experience);
    }

    [Fact]
    public void Closing_the_window_or_a_crash_after_a_stage_keeps_its_rewards()
    {
        using var folder = new TemporaryFolder();
        int apples;
        string killedOnResult, killedInRound;
        using (var arcade = new Arcade(folder: folder.Path, tuning: ("miniGamesRewards", """[{"minScore": 1, "configs": [{"rewards": [{"type": "Food", "value": "Apple"}]}]}]""")))
        {
            apples = arcade.Player.Count(FoodType.Apple);
            arcade.Enter();
            arcade.Hit(10);
            Assert.True(arcade.Host.RunUntil(() => arcade.Screens.Current is MiniGameRewardScreen));
            killedOnResult = Kill("result");
            arcade.Answer("Continue");
            arcade.Hit(1);
            killedInRound = Kill("round");
            Assert.Equal(apples, arcade.Player.Count(FoodType.Apple));

            string Kill(string name)
            {
                arcade.Game.Resolve<DataFolder>().Finish();
                return folder.Copy(name);
            }
        }
        foreach (var save in new[] { killedOnResult, killedInRound, folder.Path })
        {
            using var next = new PetGame(save);
            Assert.True(next.Host.RunUntil(() => next.TakeGift()), save);
            next.TakeGifts();
            Assert.Equal(apples + 1, next.Foods.GetFoodRecordByType(FoodType.Apple).Count);
        }
    }

    /// <summary>A toast opens the tasks screen during a round, and a task's button there leads home.</summary>
    [Fact]
    public void Leaving_a_round_for_a_task_keeps_the_best_score_and_the_mood_gain()
    {
        using var arcade = new Arcade(tuning: ("snakeImpact", """{"activationEnergy": 10, "positiveActionsToActivate": 1, "positiveActionsToApplyImpact": 1, "impact": [{"type": "Mood", "impact": 10}]}"""));
        arcade.Game.Set(PropertyType.Mood, 0.3f);
        arcade.Enter();
        arcade.Hit(3);
        arcade.Host.Do(() => Command.Create<GoToCare>(arcade.Host.Game.Container, ContextType.Mood).Execute());
        Assert.True(arcade.Host.RunUntil(() => arcade.IsHome));
        Assert.Equal(3, arcade.Game.Resolve<IMiniGamesService>().GetBestScore(MiniGameType.Snake, 0));
        Assert.Equal(0.5f, arcade.Game.Level(PropertyType.Mood), 0.02f);
        Assert.Empty(arcade.Player.Errors);
    }

    [Fact]
    public void The_same_round_continues_after_a_stage()
    {
        using var arcade = new Arcade();
        arcade.Enter();
        arcade.Hit(10);
        arcade.Answer("Continue");
        Assert.True(arcade.IsPlaying && !arcade.Play.IsPaused && arcade.Scene!.TimeScale.Effective == 1);
        Assert.Equal(10, arcade.Score);
    }

    [Fact]
    public void The_first_round_ends_with_its_lesson()
    {
        using var arcade = new Arcade(tuning: [("skipTutorial", "false"), ("tutorialSnakeScore", "3")]);
        arcade.Load();
        arcade.Hit(3);
        Assert.True(arcade.Host.RunUntil(() => arcade.Screens.Current is MiniGameRewardScreen, 1), "the lesson doesn't end");
        Assert.Null(arcade.Screens.Current!.Node.Find("Continue"));
    }

    [Fact]
    public void Losing_the_focus_freezes_the_ball_until_the_player_resumes()
    {
        using var arcade = new Arcade();
        arcade.Enter();
        arcade.Hit(1);
        arcade.Host.Game.SetFocus(false);
        arcade.Host.Do(() => arcade.Game.Resolve<SignalBus>().Fire(new NetworkStatusChangeSignal(false)));
        arcade.Host.Do(() => arcade.Game.Resolve<SignalBus>().Fire(new NetworkStatusChangeSignal(true)));
        arcade.Host.Game.SetFocus(true);
        arcade.Exit();
        arcade.Host.Run(0.1);
        var height = arcade.Resolve<Body>().Node.Position.Y;
        arcade.Host.Run(20);
        Assert.Equal(height, arcade.Resolve<Body>().Node.Position.Y);
        Assert.Equal(1, arcade.Modals.QueueSize);

        arcade.Answer("Stay");
        Assert.NotEqual(height, arcade.Resolve<Body>().Node.Position.Y);
    }

    [Fact]
    public void The_player_can_leave_a_round_that_a_lost_connection_has_paused()
    {
        using var arcade = new Arcade();
        arcade.Enter();
        arcade.Hit(1);
        arcade.Host.Do(() => arcade.Game.Resolve<SignalBus>().Fire(new NetworkStatusChangeSignal(false)));
        arcade.Exit();
        arcade.Answer("Leave");
        arcade.Answer("Home");
        arcade.TakeGifts();
        Assert.True(arcade.Host.RunUntil(() => arcade.IsHome), "the player doesn't come home");
    }

    [Fact]
    public void A_game_over_during_a_pause_takes_effect_on_resume()
    {
        using var arcade = new Arcade();
        arcade.Enter();
        arcade.Hit(1);
        arcade.Host.Do(() =>
        {
            arcade.Play.Pause();
            arcade.Play.Pause();
            arcade.Play.GameOver();
        });
        arcade.Host.Run(1);
        Assert.Null(arcade.Modals.Current);

        arcade.Host.Do(() => arcade.Play.Resume());
        arcade.Lose();
        arcade.Answer("Go on");
        Assert.Equal(1, arcade.Scene!.TimeScale.Effective);
    }

    [Fact]
    public void A_game_that_fails_to_load_returns_home_and_keeps_the_gains_of_earlier_rounds()
    {
        var scenes = new Queue<MiniGameScene>([new BallScene(), new BrokenScene(), new BallScene()]);
        using var arcade = new Arcade(change: container => container.AddMiniGame(MiniGameType.Snake, "Broken", scenes.Dequeue));
        arcade.Game.Set(PropertyType.Mood, 0.3f);
        var multiplier = arcade.Game.Resolve<IMiniGamesService>().GetMultiplierForGame(arcade.Type);
        arcade.Enter();
        arcade.Hit(5);
        arcade.Host.Do(arcade.Play.Restart);
        Assert.True(arcade.Host.RunUntil(() => arcade.IsHome && arcade.Modals.Current is BrokenGameModal), "the home screen with the error modal doesn't appear");
        arcade.Host.Run(1);
        Assert.Equal(0.3f + multiplier * 0.05f, arcade.Game.Level(PropertyType.Mood), 0.02f);

        arcade.Answer("Close");
        arcade.Enter();
        arcade.Hit(1);
    }

    /// <summary>A player with the subscription isn't asked to buy energy, even if the play wall is enabled.</summary>
    [Theory]
    [InlineData("false", false)]
    [InlineData("true", true)]
    public void A_tired_pet_plays_only_if_the_player_insists(string hasPlayWall, bool isSubscribed)
    {
        using var arcade = new Arcade(tuning: ("isPlayWallEnabled", hasPlayWall));
        arcade.Game.Resolve<ISubscriptionService>().IsSubscribed = isSubscribed;
        arcade.Game.Set(PropertyType.Energy, 0.19f);
        arcade.Host.Run(1);
        arcade.Click(arcade.Player.Find("Side panel/MiniGames")!);
        arcade.Host.Run(1);
        arcade.Load();
        arcade.Answer("Close");
        Assert.IsType<MiniGamesScreen>(arcade.Screens.Current);
        arcade.Load();
        arcade.Answer("Play anyway");
        Assert.True(arcade.Host.RunUntil(() => arcade.IsPlaying), "the game doesn't open");
    }

    private sealed class BrokenScene() : MiniGameScene("snakeScoreParameters", "snakeImpact")
    {
        protected override void BuildGame(Scene scene) => throw new IOException("no such model");
    }
}
