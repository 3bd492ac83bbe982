/*
 * Drives the result screen that follows a mini game round, from the score to what the player owns
 * afterwards. Play builds an arcade, sets level and score and raises the screen; a test then
 * presses buttons with Answer, collects cards with TakeGifts and waits with RunUntil. Rewards are
 * checked by comparing Stock before and after, texts and buttons through Part, Text and Ways. Two
 * tests run the container of the screen's panels alone in a plain scene, to check its timing and
 * its handling of errors.
 */
using System.Numerics;
using Nubbix.Game.MiniGames;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.Foods;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Services.LootBoxes;
using Nubbix.Game.Services.Monetization;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Game.Services.Washing;
using Nubbix.Services.Saving;
using Nubbix.UI.MiniGames;
using Nubbix.UI.Rewards;

namespace Nubbix.Tests.MiniGames;

/// <summary>Tests the result screen and its rewards. The tuning gives an apple from one point on, and 3 experience per point.</summary>
public sealed class ResultTests
{
    /// <summary>
    /// Default values for the tests here. Tests rely on the numbers: 12 points give 36 experience,
    /// 26 points would give 78 but stop at the cap of 50, and the total score target for an egg is
    /// 25.
    /// </summary>
    private static readonly (string, string)[] Tuning =
    [
        ("miniGamesRewards", """[{"minScore": 1, "configs": [{"rewards": [{"type": "Food", "value": "Apple"}]}]}]"""),
        ("snakeScoreParameters", """{"scoresToExperience": 3}"""), ("miniGameRewardsMultiplier", "1"), ("miniGameXPCapForSession", "50"),
        ("lootBoxForTotalScorePerGameConfig", """{"countDownHours": 3, "targetScores": [{"type": "Snake", "target": 25}]}"""),
    ];

    /// <summary>
    /// Returns with the result screen requested but its panels still to come, so callers wait for
    /// the part they need. A score of 0 leads home without the screen.
    /// </summary>
    private static Arcade Play(int score, bool canGoOn = false, Action<Container>? change = null, bool isFirst = false, int level = 1, params (string, string)[] tuning)
    {
        // The extra entries follow the defaults, so a test can repeat a key, such as
        // miniGamesRewards, to replace its value.
        var arcade = new Arcade(change: change, tuning: [.. Tuning, .. tuning]);
        // With full energy "Again" starts a round directly; the tests of a tired pet lower it
        // after this method returns.
        arcade.Game.Set(PropertyType.Energy, 1);
        arcade.Enter();
        if (isFirst)
            arcade.Host.Do(arcade.Game.Resolve<ITutorialService>().Reopen);
        arcade.Host.Do(() =>
        {
            // Level and score must be in place before the screen is raised, because its texts and
            // rewards depend on both.
            arcade.Game.Resolve<ISavingService>().GetPackage(ExperienceService.LevelKey, 0).Item = level;
            arcade.Resolve<IMiniGameProgressManager>().SetScore(score);
            arcade.Resolve<IMiniGameModalProcessor>().TryRaiseRewardScreen(interOnQuit: true, canGoOn);
        });
        return arcade;
    }

    /// <summary>
    /// Works only while the current screen has a "Blocks" node with such a part; otherwise it fails
    /// on null. Callers that may meet another screen check the type of the screen first.
    /// </summary>
    private static Node Part(Arcade arcade, string name) => arcade.Screens.Current!.Node.Find("Blocks")!.Find(name)!;

    private static string Text(Arcade arcade, string part) => string.Join('|', Part(arcade, part).GetInChildren<Label>().Select(label => label.Text));

    /// <summary>
    /// Lists the buttons whether or not they are active yet, so a test needn't wait for the panel
    /// to appear.
    /// </summary>
    private static string[] Ways(Arcade arcade) => [.. Part(arcade, "Ways").Children.Select(way => way.Name)];

    /// <summary>
    /// A snapshot to compare before and after. It can be taken while the result screen is open,
    /// because the rewards are handed over only after an answer.
    /// </summary>
    private static (int Apples, int Experience, int Eggs) Stock(Arcade arcade) =>
        (arcade.Player.Count(FoodType.Apple), (int)arcade.Game.Experience.CurrentXP, arcade.Game.Resolve<ILootBoxService>().GetLootBoxesCount());

    /// <summary>
    /// Gift cards can stand between the Home button and the home screen, so they are taken before
    /// the wait. The check for errors comes last, to include those of the whole way.
    /// </summary>
    private static void GoHome(Arcade arcade)
    {
        arcade.Answer("Home");
        arcade.TakeGifts();
        Assert.True(arcade.Host.RunUntil(() => arcade.IsHome), "the player doesn't come home");
        Assert.Empty(arcade.Player.Errors);
    }

    [Fact]
    public void Score_egg_rewards_and_buttons_appear_in_this_order()
    {
        using var arcade = Play(score: 12);
        var seen = new List<string>();
        Assert.True(arcade.Host.RunUntil(() =>
        {
            // Evaluated at each poll; a combination is noted only when it differs from the last
            // one, so the list holds the sequence of states and not their duration.
            var shown = string.Join(' ', new[] { "Stage", "Egg", "Gifts", "Ways" }.Where(part => Part(arcade, part).IsActive));
            if (shown != "" && seen.LastOrDefault() != shown)
                seen.Add(shown);
            return shown.EndsWith("Ways", StringComparison.Ordinal);
        }, mostSeconds: 8), string.Join(", ", seen));
        // The egg panel gives way to the gifts, while the stage stays visible throughout.
        Assert.Equal(["Stage", "Stage Egg", "Stage Gifts", "Stage Gifts Ways"], seen);
        Assert.Equal(("Good game!|12|Best: 12", "36 EXP|Apple"), (Text(arcade, "Stage"), Text(arcade, "Gifts")));
    }

    [Fact]
    public void At_the_last_level_no_experience_is_offered_neither_for_the_round_nor_for_a_video()
    {
        using var arcade = Play(score: 12, level: 25);
        Assert.True(arcade.Host.RunUntil(() => Part(arcade, "Ways").IsActive));
        // The 36 experience that 12 points bring at lower levels is missing, and only the apple
        // remains.
        Assert.Equal("Apple", Text(arcade, "Gifts"));
        Assert.False(Part(arcade, "Bonus").IsActive);
    }

    [Theory]
    [InlineData(false, false, "true", "Home Again")]
    [InlineData(true, false, "true", "Home Continue")]
    [InlineData(false, true, "true", "Home")]
    [InlineData(false, true, "false", "Home Again")]
    [InlineData(true, true, "false", "Home")]
    public void The_buttons_depend_on_the_first_round_and_on_whether_it_can_continue(bool canGoOn, bool isFirst, string quitsAtFirst, string expected)
    {
        using var arcade = Play(1, canGoOn, isFirst: isFirst, tuning: [("firstMiniGameQuitInsteadRestart", quitsAtFirst)]);
        // The type is tested first because Part would fail on a screen without "Blocks".
        Assert.True(arcade.Host.RunUntil(() => arcade.Screens.Current is MiniGameRewardScreen && Part(arcade, "Stage").IsActive));
        // "Continue" needs a round that can go on and isn't the first. "Again" needs one that
        // can't go on, and in a first round also the setting "false". In the remaining cases
        // "Home" stands alone.
        Assert.Equal(expected, string.Join(' ', Ways(arcade)));
        Assert.StartsWith(canGoOn || isFirst ? "Well done!" : "Good game!", Text(arcade, "Stage"));
        GoHome(arcade);
        Assert.True(arcade.Game.Resolve<ITutorialService>().IsStepCompleted(TutorialStep.MiniGameScreenShownAfterGameOpening));
    }

    /// <summary>Keeps tapping where the Home button will appear. "rhythm" is the time between taps in seconds.</summary>
    [Theory]
    [InlineData(0.05)]
    [InlineData(0.24)]
    [InlineData(0.7)]
    [InlineData(1.3)]
    public void Constant_tapping_skips_all_panels_and_gives_each_reward_once(double rhythm)
    {
        using var arcade = Play(score: 26);
        var before = Stock(arcade);
        Assert.True(arcade.Host.RunUntil(() =>
        {
            // The same spot is hit all the time, so one tap may skip a panel and the next may
            // already press the button that has appeared there.
            arcade.Host.Click(new Vector2(226, 500));
            arcade.Host.Run(rhythm);
            // The pattern excludes both the result screen and null, so a moment without a current
            // screen doesn't end the tapping.
            return arcade.Screens.Current is not MiniGameRewardScreen and not null || arcade.IsHome;
        }, mostSeconds: 12), "the player is stuck");
        arcade.TakeGifts();
        // The taps may have led home already, and then there is no Home button left to answer.
        if (!arcade.IsHome)
            GoHome(arcade);
        // 26 points are worth 78 experience, capped at 50, and pass the target of 25 for one egg.
        // A tap that triggered the rewards twice would show up as a higher count.
        Assert.Equal((before.Apples + 1, before.Experience + 50, before.Eggs + 1), Stock(arcade));
        Assert.Empty(arcade.Player.Errors);
    }

    [Fact]
    public void Continuing_gives_nothing_yet_and_a_score_of_zero_leads_straight_home()
    {
        using (var arcade = Play(score: 5, canGoOn: true))
        {
            var before = Stock(arcade);
            arcade.Answer("Continue");
            Assert.True(arcade.IsPlaying && !arcade.Play.IsPaused);
            // Stock and score are both unchanged: the round goes on with its 5 points, and nothing
            // has been paid for them.
            Assert.Equal((before, 5), (Stock(arcade), arcade.Score));
        }
        using var nothing = Play(score: 0);
        // The wait ends at whichever comes first, so the next check fails if the result screen
        // appears on the way.
        Assert.True(nothing.Host.RunUntil(() => nothing.Screens.Current is MiniGameRewardScreen || nothing.IsHome));
        Assert.True(nothing.IsHome);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Closing_the_window_before_answering_queues_the_rewards_for_the_next_start(bool isAskedToRest)
    {
        using var arcade = Play(score: 5);
        Assert.True(arcade.Host.RunUntil(() => arcade.Screens.Current is MiniGameRewardScreen));
        if (isAskedToRest)
        {
            // With so little energy "Again" opens a question instead of a round, and the game is
            // then closed while that question is unanswered.
            arcade.Game.Set(PropertyType.Energy, 0.2f);
            arcade.Answer("Again");
        }
        var rewards = arcade.Game.Resolve<ILevelsRewardsService>();
        // Shows that the rewards enter the queue through quitting and weren't there before.
        Assert.Empty(rewards.RewardConfigsQueue);
        arcade.Host.Game.Quit();
        Assert.Equal([RewardType.Food, RewardType.Experience], rewards.RewardConfigsQueue.Select(config => config.Type));
    }

    [Fact]
    public void A_screen_that_is_closed_while_it_counts_ends_quietly()
    {
        using var arcade = Play(score: 5);
        // After 0.3 s the screen is still busy presenting the score; the second that follows the
        // Pop gives its unfinished work time to end and to log an error if it trips over the
        // closed screen.
        arcade.Host.Run(0.3);
        arcade.Host.Do(arcade.Screens.Pop);
        arcade.Host.Run(1);
        Assert.Empty(arcade.Player.Errors);
    }

    /// <summary>An egg isn't among the result's pictures, but has its card like the others.</summary>
    [Theory]
    [InlineData("Home")]
    [InlineData("Again")]
    public void All_rewards_of_a_round_are_given_on_the_reward_screen(string answer)
    {
        // The egg here comes from the reward list, since 12 points stay below the target of 25 for
        // the total score.
        using var arcade = Play(score: 12, tuning: [("miniGamesRewards",
            """[{"minScore": 1, "configs": [{"rewards": [{"type": "Food", "value": "Apple"}]}, {"rewards": [{"type": "LootBox", "value": "Color"}]}]}]""")]);
        var (before, cards) = (Stock(arcade), new List<string>());
        Assert.True(arcade.Host.RunUntil(() => Part(arcade, "Ways").IsActive));
        Assert.Equal("36 EXP|Apple", Text(arcade, "Gifts"));
        arcade.Answer(answer);
        Assert.True(arcade.Host.RunUntil(() =>
        {
            // The cards are noted before TakeGift, which may remove them. A card can be seen in
            // several polls, therefore the names are made distinct before they are compared.
            if (arcade.Screens.Current is PresenterScreen screen)
                cards.AddRange(screen.Node.GetInChildren<CollectableObject>().Select(card => card.GetType().Name));
            arcade.Game.TakeGift();
            // The old round had 12 points, so a score of 0 while playing marks the new one.
            return answer == "Home" ? arcade.IsHome : arcade.IsPlaying && arcade.Score == 0;
        }));
        Assert.Equal([nameof(FoodCollectable), nameof(LootBoxCollectable), nameof(PlainCollectable)], cards.Distinct());
        Assert.Equal((before.Apples + 1, before.Experience + 36, before.Eggs + 1), Stock(arcade));
        Assert.Empty(arcade.Player.Errors);
    }

    [Fact]
    public void A_new_level_is_celebrated_before_the_next_round_and_on_the_way_home()
    {
        // The first 36 experience pass the 30 needed for level 2, and the 36 of the second round
        // lead to level 3, far below the 800 of the next step.
        using var arcade = Play(score: 12, tuning: ("levelsExperience", "[0, 30, 40, 800]"));
        arcade.Answer("Again");
        arcade.TakeGifts();
        Assert.True(arcade.Host.RunUntil(() => arcade.IsPlaying && arcade.Score == 0), "no new round");
        Assert.Equal(2, arcade.Game.Experience.Level);
        // Ends the second round in the same arcade, because Play would create a new one at level
        // 1.
        arcade.Host.Do(() =>
        {
            arcade.Resolve<IMiniGameProgressManager>().SetScore(12);
            arcade.Resolve<IMiniGameModalProcessor>().TryRaiseRewardScreen(interOnQuit: true, isContinue: false);
        });
        GoHome(arcade);
        Assert.Equal(3, arcade.Game.Experience.Level);
    }

    /// <summary>The player can gain a level during a round, by taking the reward of a finished task.</summary>
    [Fact]
    public void A_level_gained_during_the_round_is_celebrated_over_the_result_that_follows_an_advert()
    {
        // Keeps the advert open until the test completes the task, so the test decides when the
        // result may follow.
        var advert = new TaskCompletionSource<bool>();
        // Built without Play, because the experience has to arrive during the round, before the
        // result is requested.
        using var arcade = new Arcade(change: container => container.Instance(new Advertisements { Interstitial = advert.Task }), tuning: [.. Tuning, ("levelsExperience", "[0, 30, 800]")]);
        arcade.Enter();
        arcade.Host.Do(() =>
        {
            // Exactly the 30 needed for level 2. The 15 experience for the 5 points don't reach
            // another level, so the final check expects 2.
            arcade.Game.Experience.AddExperience(30);
            arcade.Resolve<IMiniGameProgressManager>().SetScore(5);
            arcade.Resolve<IMiniGameModalProcessor>().TryRaiseRewardScreen(interOnQuit: false, isContinue: false);
        });
        // The level is already gained while the advert is still pending for these two seconds;
        // only then does it end.
        arcade.Host.Run(2);
        arcade.Host.Do(() => advert.SetResult(true));
        GoHome(arcade);
        Assert.Equal(2, arcade.Game.Experience.Level);
    }

    /// <summary>Declining changes nothing, whether "Again" asks for a video or, with the play wall, leads to the energy offer.</summary>
    [Theory]
    [InlineData("false", new[] { "Close" }, new[] { "Play anyway" })]
    [InlineData("true", new[] { "Get energy", "Close" }, new[] { "Get energy", "Watch" })]
    public void A_tired_pet_plays_again_only_if_the_player_insists(string hasPlayWall, string[] decline, string[] insist)
    {
        using var arcade = Play(score: 5, isFirst: true, tuning: ("isPlayWallEnabled", hasPlayWall));
        // Has to follow Play, which fills the energy up.
        arcade.Game.Set(PropertyType.Energy, 0.2f);
        foreach (var button in decline.Prepend("Again"))
            arcade.Answer(button);
        Assert.IsType<MiniGameRewardScreen>(arcade.Screens.Current);
        // The step was reopened by isFirst and must still be open: declining doesn't count as
        // leaving the result.
        Assert.False(arcade.Game.Resolve<ITutorialService>().IsStepCompleted(TutorialStep.MiniGameScreenShownAfterGameOpening));
        // "Again" is pressed a second time, so the screen must still work after the refusal. With
        // the play wall the sequence is "Again", "Get energy", "Watch".
        foreach (var button in insist.Prepend("Again"))
            arcade.Answer(button);
        arcade.TakeGifts();
        Assert.True(arcade.Host.RunUntil(() => arcade.IsPlaying && arcade.Score == 0), "no new round");
    }

    [Fact]
    public void An_advertisement_pays_for_more_experience_once()
    {
        using var arcade = Play(score: 5, change: container => container.Instance(new Advertisements()));
        var before = Stock(arcade);
        arcade.Answer("Bonus");
        arcade.TakeGifts();
        arcade.Host.Run(1);
        Assert.False(Part(arcade, "Bonus").IsActive);
        // The video pays 30 experience at once, while the 15 for the 5 points are still
        // outstanding; they arrive on the way home and make 45.
        Assert.Equal(before.Experience + 30, Stock(arcade).Experience);
        GoHome(arcade);
        Assert.Equal(before.Experience + 45, Stock(arcade).Experience);
    }

    [Fact]
    public void Gifts_of_a_kind_share_a_picture()
    {
        using var arcade = Play(score: 1);
        var rewards = new LevelRewards();
        // The two cakes are apart in the list on purpose: equal foods are counted together even if
        // they aren't neighbours. The result is also sorted, with experience first and soap last.
        rewards.Rewards.AddRange([new SoapLevelReward { SoapType = SoapType.Cyan }, new FoodLevelReward { FoodType = FoodType.Cake }, new FoodLevelReward { FoodType = FoodType.Apple },
            new FoodLevelReward { FoodType = FoodType.Cake }, new SubstanceLevelReward { FoodType = FoodType.Worm }, new ExperienceLevelReward { Experience = 20 }]);
        var views = arcade.Resolve<Container>().Create<MiniGamePresentsBuilder>().GetCollectables(rewards);
        arcade.Host.Do(() => views.ToList().ForEach(view => arcade.Scene!.Root.Find("Play")!.Add(view)));
        Assert.Equal(["20 EXP", "Cake × 2", "Apple", "Worm", "Shell soap"], views.Select(view => view.GetInChildren<Label>().Single().Text));
    }

    [Fact]
    public void A_tap_in_the_pause_after_the_first_panel_skips_nothing()
    {
        var (first, last) = (new ButtonsPanel(), new ButtonsPanel());
        var blocks = new MiniGameRewardScreenBlocksContainer(new(0, first), new(0, last));
        using var host = TestScene.Play(scene => scene.Root.Add(new RectNode("Blocks", blocks, first.Template(0), last.Template(0))));
        host.Do(() => blocks.ShowAll(() => { }));
        // The first panel is visible by now and the container is in the pause before the second.
        // The skip at 0.2 s must not shorten it: at 0.7 s the second panel is still hidden, at 1.2
        // s it is visible.
        host.Run(0.2);
        host.Do(blocks.SkipStage);
        host.Run(0.5);
        Assert.Equal((true, false), (first.Node.IsActive, last.Node.IsActive));
        host.Run(0.5);
        Assert.True(last.Node.IsActive);
    }

    [Fact]
    public void A_panel_that_throws_is_completed_and_the_next_one_is_shown()
    {
        var (broken, last) = (new BrokenPanel(), new ButtonsPanel());
        var blocks = new MiniGameRewardScreenBlocksContainer(new(0, broken), new(50, last));
        using var host = TestScene.Play(scene => scene.Root.Add(new RectNode("Blocks", blocks, new RectNode("Broken", broken), last.Template(0))));
        host.Do(() => blocks.ShowAll(() => { }));
        host.Run(2);
        // One failing panel must not keep the player from the buttons. CompleteShow is still
        // called on it, the failure is logged exactly once, and the sequence goes on.
        Assert.True(broken.IsCompleted && last.Node.IsActive);
        Assert.Single(host.Log, entry => entry.Level == LogLevel.Error);
    }

    private sealed class BrokenPanel : MiniGameRewardBasePanel
    {
        public bool IsCompleted { get; private set; }
        /// <summary>
        /// Throws during the call itself, before there is a task, so the caller has to guard the
        /// call and not only the waiting.
        /// </summary>
        public override Task Show(Waits waits) => throw new InvalidOperationException("broken");

        public override Task CompleteShow()
        {
            IsCompleted = true;
            return base.CompleteShow();
        }
    }

    /// <summary>
    /// Stands in for the advert service through the container, so that tests control the outcome of
    /// adverts without showing any.
    /// </summary>
    private sealed class Advertisements : IAdsMonetizationService
    {
        /// <summary>
        /// Finished by default, so an interstitial ends at once; a test can pass an open task to
        /// hold it.
        /// </summary>
        public Task<bool> Interstitial { get; init; } = Task.FromResult(true);
        public bool IsAdsEnabled => true;
        public bool IsBannerActive => false;
        public void Bootstrap() { }
        public void SetAdsEnabled(bool isEnabled) { }
        public void DisableAdsTemp(int hours) { }
        public void HideBanner() { }
        public void ShowBanner() { }
        public Task<bool> TryShowInterstitial(string placement) => Interstitial;
        /// <summary>
        /// Only the video on the result screen succeeds; a request from elsewhere is answered with
        /// false.
        /// </summary>
        public Task<bool> TryShowRewarded(string placement) => Task.FromResult(placement == "snakeResultReward");
    }
}
