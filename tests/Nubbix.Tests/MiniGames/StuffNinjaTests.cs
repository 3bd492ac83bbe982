/*
 * Plays slicing rounds with mouse and finger strokes, and checks scores, hit points, stages and
 * the speed of time. Enter loads the game, and Begin clicks the start card and waits until
 * something flies. Long rounds then go through Slice and Lose, which answer stage results with
 * GoOn. Tests of single cases start with EnterQuietly, which stops the game's own throws, clears
 * the air and refills the hit points, so that they know exactly which items fly. PlaceOf gives the
 * target of a stroke and must be asked just before use, because the items keep moving.
 */
using System.Numerics;
using Nubbix.Game.MiniGames;
using Nubbix.Game.MiniGames.StuffNinja;
using Nubbix.Game.MiniGames.StuffNinja.Items;
using Nubbix.Game.MiniGames.StuffNinja.Slicing;
using Nubbix.Game.MiniGames.StuffNinja.Stages;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Tutorial;
using Nubbix.UI.MiniGames;

namespace Nubbix.Tests.MiniGames;

/// <summary>Plays the slicing game with the mouse, slicing and missing items.</summary>
public sealed class StuffNinjaTests
{
    /// <summary>
    /// Swipe goes this far to both sides of its target, 260 pixels in all.
    /// </summary>
    private const float Reach = 130;

    /// <summary>
    /// The fixed seed repeats the same goals and directions in each run. xUnit creates a new
    /// instance for each test, so no test shifts the numbers of another.
    /// </summary>
    private readonly Random _random = new(7);

    [Fact]
    public void Slicing_advances_the_stages_and_not_slicing_loses_the_round()
    {
        // Slice and GoOn calculate with the same 60 points to a stage, so a change here must be
        // made there too.
        using var arcade = Enter(("stuffNinjaStageScoreCount", "60"));
        var rounds = RandomRun.IsLong ? 200 : 10;
        for (var round = 1; round <= rounds; round++)
        {
            // Must subscribe before the round begins, or the first cuts would be missing from the
            // sum. Each round gets a new counter that starts at zero.
            var count = new Count(arcade);
            Begin(arcade);
            // A goal of 130 passes the stage ends at 60 and 120. The other goals, 5 to 34, can be
            // reached within the first stage.
            var goal = round % 10 == 0 ? 130 : _random.Next(5, 35);
            Slice(arcade, goal);
            Lose(arcade);
            Assert.Equal(count.Points, arcade.Score);
            if (round % 2 == 0)
            {
                arcade.Answer("Go on");
                Begin(arcade);
                Assert.Equal(HitPointsManager.MaxHitPoints, arcade.Resolve<HitPointsManager>().HitPoints);
                // The score carries over when a lost round is continued, so the goal has to be set
                // relative to it.
                Slice(arcade, arcade.Score + 3);
                arcade.Exit();
                arcade.Answer("Leave");
            }
            arcade.PlayAgain();
        }
        Assert.Empty(arcade.Player.Errors);
    }

    [Fact]
    public void One_quick_stroke_cuts_all_on_its_way_but_a_burr_only_when_it_is_alone()
    {
        using var arcade = EnterQuietly();
        Throw(arcade, "ball", "sock", "mug");
        Stroke(arcade);
        // Each cut scores at once, which makes 3. The combo follows a little later and adds its
        // count of 3 again, hence 6 after the wait.
        Assert.Equal((3, 0), (arcade.Score, Whole(arcade).Count()));
        arcade.Host.Run(0.4);
        Assert.Equal(6, arcade.Score);

        var points = arcade.Resolve<HitPointsManager>();
        Throw(arcade, "ball", "burr", "mug");
        var burr = Whole(arcade).Single(item => item.Type == StuffItemType.Danger);
        // The burr is hit in the middle while ball and mug are still whole, so nothing is cut and
        // no hit point is lost.
        Swipe(arcade, PlaceOf(arcade, burr));
        Assert.Equal((3, 3), (points.HitPoints, Whole(arcade).Count()));
        // The stroke passes over all three and takes ball and mug. The burr is alone only
        // afterwards, so it needs a swipe of its own, which costs a hit point.
        Stroke(arcade);
        Assert.Equal((3, 1), (points.HitPoints, Whole(arcade).Count()));
        Swipe(arcade, PlaceOf(arcade, burr));
        Assert.Equal((2, 0), (points.HitPoints, Whole(arcade).Count()));

        // Both items fall uncut, but only one hit point goes, from 2 to 1: not every missed item
        // costs one.
        Throw(arcade, "burr", "die");
        Assert.True(arcade.Host.RunUntil(() => !Whole(arcade).Any()));
        Assert.Equal(1, points.HitPoints);
        Assert.Empty(arcade.Player.Errors);
    }

    /// <summary>The burr is alone from the moment in which the swipe slices the item in front of it.</summary>
    [Fact]
    public void A_swipe_over_an_item_spares_the_burr_behind_it_but_the_next_one_does_not()
    {
        using var arcade = EnterQuietly();
        var points = arcade.Resolve<HitPointsManager>();
        for (var swipe = 0; swipe < 20; swipe++)
        {
            // Both items take the same path, and the depth puts the burr behind the ball, so a
            // swipe through one goes through the other.
            var item = Launch(arcade, "ball", SpawnPoint.Center, TargetPoint.TopCenter);
            var burr = Launch(arcade, "burr", SpawnPoint.Center, TargetPoint.TopCenter, PreferredLayerDepth.Farthest);
            // Picks a moment between 1.1 and 1.7, on both sides of the 1.4 that Throw waits for
            // the apex. Direction and number of frames, 1 to 19, vary as well, so the rule can't
            // depend on one lucky stroke.
            arcade.Host.Run(1.1 + 0.6 * _random.NextDouble());
            var (sin, cos) = MathF.SinCos(_random.NextSingle() * MathF.Tau);
            var (place, way) = (PlaceOf(arcade, item), 200 * new Vector2(sin, cos));
            arcade.Player.Press(place - way);
            arcade.Player.Stroke(place - way, place + way, frames: _random.Next(1, 20));
            arcade.Player.Release(place + way);
            Assert.Equal((true, false, HitPointsManager.MaxHitPoints), (item.IsSliced, burr.IsSliced, points.HitPoints));

            Swipe(arcade, PlaceOf(arcade, burr));
            Assert.Equal((true, HitPointsManager.MaxHitPoints - 1), (burr.IsSliced, points.HitPoints));
            // Gives back the point that the burr took. Otherwise the hit points would run out
            // after a few of the twenty swipes, and the check for the maximum would fail in the
            // second.
            points.AddHitPoints(1);
        }
    }

    [Fact]
    public void A_slow_swipe_spares_a_burr_until_it_turns_back()
    {
        using var arcade = EnterQuietly();
        var points = arcade.Resolve<HitPointsManager>();
        // The ball gets a lead of 0.6, so the two items are at different heights when the stroke
        // begins.
        var ball = Launch(arcade, "ball", SpawnPoint.Left, TargetPoint.TopLeft);
        arcade.Host.Run(0.6);
        var burr = Launch(arcade, "burr", SpawnPoint.Right, TargetPoint.TopRight);
        arcade.Host.Run(0.4);
        var start = PlaceOf(arcade, ball) - new Vector2(80, 0);
        arcade.Player.Press(start);
        arcade.Player.Stroke(start, start + new Vector2(160, 0), frames: 4);
        Assert.True(ball.IsSliced);
        // The finger stays down and slows to 100 pixels in 60 frames, after 160 in 4. It is still
        // the same swipe when it then passes over the burr to the right, so the burr is spared
        // although it is alone.
        arcade.Player.Stroke(start + new Vector2(160, 0), start + new Vector2(260, 0), frames: 60);
        arcade.Player.Move(PlaceOf(arcade, burr));
        arcade.Player.Move(PlaceOf(arcade, burr) + new Vector2(100, 0));
        Assert.Equal((false, HitPointsManager.MaxHitPoints), (burr.IsSliced, points.HitPoints));

        // Goes back from 100 pixels right of the burr to 100 left of it. The reversal counts as a
        // new swipe without a release.
        arcade.Player.Move(PlaceOf(arcade, burr) - new Vector2(100, 0));
        Assert.Equal((true, HitPointsManager.MaxHitPoints - 1), (burr.IsSliced, points.HitPoints));
    }

    [Fact]
    public void A_pause_freezes_the_items_and_the_ringing_of_a_clock()
    {
        using var arcade = EnterQuietly();
        Throw(arcade, "ball", "clock");
        var (ball, pace) = (Whole(arcade).First(), arcade.Resolve<TimeScale>());
        // The clock was thrown last, so it is the last whole item. Time runs at a tenth of its
        // speed while it rings.
        Swipe(arcade, PlaceOf(arcade, Whole(arcade).Last()));
        Assert.Equal(0.1f, pace.Own);
        arcade.Host.Run(2);

        arcade.Exit();
        // The place is taken half a second into the pause and must be exactly the same after ten
        // more.
        arcade.Host.Run(0.5);
        var place = ball.WholeView.Node.WorldPosition;
        arcade.Host.Run(10);
        Assert.Equal(place, ball.WholeView.Node.WorldPosition);
        arcade.Answer("Stay");
        // The clock still counts as whole while it rings, hence 2. Had the ringing gone on during
        // the pause, the speed would be back at 1 by now.
        Assert.Equal((0.1f, 2), (pace.Own, Whole(arcade).Count()));
        Assert.True(arcade.Host.RunUntil(() => pace.Own == 1, 2), "the clock rings for ever");
        // The swipe touched only the clock, but the end of the ringing leaves no whole ball
        // either, and the score is 2.
        Assert.Equal((2, 0), (arcade.Score, Whole(arcade).Count()));
        Assert.Empty(arcade.Player.Errors);
    }

    [Fact]
    public void A_swipe_over_two_clocks_lets_only_one_ring()
    {
        using var arcade = EnterQuietly();
        // The array only makes the loop run twice. Both clocks take the same path, so one swipe
        // passes over both.
        foreach (var _ in new int[2])
            arcade.Host.Do(() => arcade.Resolve<SpawningManager>().Spawn("clock", SpawnPoint.Center, TargetPoint.TopCenter, PreferredLayerDepth.Closest));
        arcade.Host.Run(1.4);
        Swipe(arcade, PlaceOf(arcade, Whole(arcade).First()));
        Assert.True(arcade.Host.RunUntil(() => arcade.Resolve<TimeScale>().Own == 1, 5));
        // The second clock is still whole when the ringing is over, so it was neither set off nor
        // cut.
        Assert.Single(Whole(arcade));
        Assert.Empty(arcade.Player.Errors);
    }

    [Fact]
    public void Every_finger_that_passes_over_a_ringing_clock_scores()
    {
        using var arcade = EnterQuietly();
        Throw(arcade, "clock");
        var (place, aside, input) = (PlaceOf(arcade, Whole(arcade).Single()), new Vector2(360, 200), arcade.Host.Game.Input);
        Swipe(arcade, place);
        // The player's own pointer stays pressed beside the clock, while another finger is moved
        // directly through the input. The clock hardly moves in slowed time, so the place read
        // before the swipe still fits.
        arcade.Player.Press(aside);
        for (var pass = 0; pass < 2; pass++)
        {
            input.Down(0, aside);
            arcade.Host.Run(0.1);
            input.Move(0, place);
            arcade.Host.Run(0.1);
            input.Move(0, aside);
            input.Up(0, aside);
            arcade.Host.Run(0.1);
        }
        arcade.Player.Release(aside);
        Assert.True(arcade.Host.RunUntil(() => !Whole(arcade).Any(), 5));
        // One point for the swipe that set the clock off and one for each of the two passes.
        Assert.Equal(3, arcade.Score);
        Assert.Empty(arcade.Player.Errors);
    }

    /// <summary>Time nearly stops for each guided item, until any of them is sliced, also a dangerous one.</summary>
    [Fact]
    public void Slicing_any_guided_item_lets_time_run_again()
    {
        using var arcade = Enter(("stuffNinjaTutorialSteps", "20"));
        Begin(arcade);
        // Stops further throws after Begin has seen the first item, so that Single below finds
        // just that one.
        arcade.Resolve<StagesManager>().Pause();
        var pace = arcade.Resolve<TimeScale>();
        Assert.True(arcade.Host.RunUntil(() => pace.Own == 0.01f, 3), "time doesn't stop for the first item");
        Swipe(arcade, PlaceOf(arcade, Whole(arcade).Single()));
        Assert.Equal(1, pace.Own);

        // The burr alone shows that a dangerous item releases time too. With ball and mug, cutting
        // the ball is enough, and the mug stays whole: (1, 1).
        foreach (var ids in new[] { new[] { "burr" }, ["ball", "mug"] })
        {
            Throw(arcade, ids);
            Assert.Equal(0.01f, pace.Own);
            Swipe(arcade, PlaceOf(arcade, Whole(arcade).First(item => item.Id == ids[0])));
            Assert.Equal((1, ids.Length - 1), (pace.Own, Whole(arcade).Count()));
        }

        // The launch of another item also lets time run again, though nothing has been cut.
        Launch(arcade, "ball");
        Assert.True(arcade.Host.RunUntil(() => pace.Own < 1, 2));
        Launch(arcade, "die");
        Assert.Equal(1, pace.Own);
        Assert.Empty(arcade.Player.Errors);
    }

    [Theory]
    [InlineData(4, "ball", "mug", "burr")]
    [InlineData(2, "clock", "ball")]
    public void Points_earned_just_before_the_round_is_lost_still_count(int score, params string[] ids)
    {
        using var arcade = EnterQuietly();
        // Leaves a single hit point: with a maximum of 3 this adds -2.
        arcade.Resolve<HitPointsManager>().AddHitPoints(1 - HitPointsManager.MaxHitPoints);
        Throw(arcade, ids);
        if (ids.Contains("burr"))
        {
            // Ball and mug score 2, then the burr takes the last hit point before their combo is
            // paid. The combo still adds 2, which makes the expected 4.
            Stroke(arcade);
            Swipe(arcade, PlaceOf(arcade, Whole(arcade).Single()));
        }
        else
        {
            // The clock is set off and the last hit point is taken while it rings. The points of
            // the ringing must still arrive, and time must be back at full speed.
            Swipe(arcade, PlaceOf(arcade, Whole(arcade).First()));
            arcade.Host.Do(() => arcade.Resolve<HitPointsManager>().AddHitPoints(-1));
        }
        Assert.True(arcade.Host.RunUntil(() => arcade.Modals.Current is MinigameCompleteModal, 1));
        Assert.Equal((score, 1), (arcade.Score, arcade.Resolve<TimeScale>().Own));
        Assert.Empty(arcade.Player.Errors);
    }

    /// <summary>
    /// An injected -1 stands for no choice and gives the maximum.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(-1, HitPointsManager.MaxHitPoints)]
    public void A_round_can_start_with_fewer_hit_points(int injected, int expected)
    {
        using var arcade = new Arcade(MiniGameType.StuffNinja, container => container.Value(injected, HitPointsManager.InitialHitPointsId), tuning: ("stuffNinjaTutorialSteps", "0"));
        arcade.Load();
        Begin(arcade);
        Assert.Equal(expected, arcade.Resolve<HitPointsManager>().HitPoints);
        // Nothing is sliced, so a single hit point is soon lost and the round ends within the
        // limit. With the maximum it must still be running then.
        Assert.Equal(expected == 1, arcade.Host.RunUntil(() => arcade.Modals.Current is MinigameCompleteModal, 5));
    }

    /// <summary>Starts a round with the automatic throws stopped.</summary>
    private static Arcade EnterQuietly()
    {
        // Without tutorial steps no item is guided, so time keeps its normal speed until a test
        // changes it.
        var arcade = Enter(("stuffNinjaTutorialSteps", "0"));
        Begin(arcade);
        arcade.Resolve<StagesManager>().Pause();
        // Begin returns with an item already in the air, so the pause alone isn't enough: what
        // flies has to fall first.
        Assert.True(arcade.Host.RunUntil(() => !arcade.Resolve<SpawningManager>().SpawnedItems.Any()));
        // Makes up for items missed while the air cleared, which is why it comes last. Tests
        // expect exactly MaxHitPoints afterwards, so they rely on the sum being capped.
        arcade.Resolve<HitPointsManager>().AddHitPoints(HitPointsManager.MaxHitPoints);
        return arcade;
    }

    /// <summary>Throws the items from left to right, and waits until they are at the apex.</summary>
    private static void Throw(Arcade arcade, params IReadOnlyList<string> ids)
    {
        Launch(arcade, ids);
        arcade.Host.Run(1.4);
    }

    private static void Launch(Arcade arcade, params IReadOnlyList<string> ids)
    {
        // The position in the list is used as spawn point and as target, so the items rise side by
        // side and in the order given.
        foreach (var (number, id) in ids.Index())
            arcade.Host.Do(() => arcade.Resolve<SpawningManager>().Spawn(id, (SpawnPoint)number, (TargetPoint)number, PreferredLayerDepth.Closest));
    }

    private static StuffItem Launch(Arcade arcade, string id, SpawnPoint from, TargetPoint to, PreferredLayerDepth depth = PreferredLayerDepth.Closest)
    {
        StuffItem? item = null;
        // The item is assigned inside the callback, so Do must have run it before the method
        // returns.
        arcade.Host.Do(() => item = arcade.Resolve<SpawningManager>().Spawn(id, from, to, depth));
        return item!;
    }

    private static void Stroke(Arcade arcade)
    {
        // Takes the height of the first whole item, so it needs at least one, and it hits the
        // others only if they are level with it, as after Throw.
        var height = PlaceOf(arcade, Whole(arcade).First()).Y;
        arcade.Player.Press(new Vector2(20, height));
        arcade.Player.Move(new Vector2(700, height));
        arcade.Player.Release(new Vector2(700, height));
    }

    private static Arcade Enter(params (string Key, string Json)[] tuning)
    {
        var arcade = new Arcade(MiniGameType.StuffNinja, tuning: tuning);
        arcade.Game.Resolve<ITutorialService>().SetStepCompleted(TutorialStep.MiniGameScreenShownAfterGameOpening);
        arcade.Load();
        return arcade;
    }

    private static void Begin(Arcade arcade)
    {
        Node? start = null;
        // The card is looked up anew in each pass, because it may not exist or not be shown yet;
        // the last one found is clicked.
        Assert.True(arcade.Host.RunUntil(() => (start = arcade.Scene!.Root.Find("Start")) is { IsActiveInTree: true }, 5), "no card");
        arcade.Host.Run(0.5);
        arcade.Click(start!);
        // Callers rely on this wait: an item is in the air when Begin returns.
        Assert.True(arcade.Host.RunUntil(() => Whole(arcade).Any(), 10), "nothing flies");
    }

    /// <summary>
    /// Slices every visible item except burrs, and continues after each stage. Swipes over an alarm clock may score enough for several stages, which then end one after
    /// the other.
    /// </summary>
    private void Slice(Arcade arcade, int goal) => Assert.True(arcade.Host.RunUntil(() =>
    {
        // A stage result is answered before anything is swiped, and each pass swipes one item at
        // most, because the others have to be located again.
        if (arcade.Screens.Current is MiniGameRewardScreen)
            GoOn(arcade);
        else if (Whole(arcade).FirstOrDefault(item => item.Type != StuffItemType.Danger && PlaceOf(arcade, item).Y > 250) is { } item)
            Swipe(arcade, PlaceOf(arcade, item));
        // The score alone isn't enough, because it can pass 60 before the result has been
        // answered. A goal of 130 also asks for stage 2 at least.
        return arcade.Score >= goal && arcade.Resolve<ScoreStages>().Stage >= goal / 60;
    }, 20 + 4 * goal, frame: 1 / 20f), $"{arcade.Score} points of {goal}, in stage {arcade.Resolve<ScoreStages>().Stage}");

    private static void Lose(Arcade arcade) => Assert.True(arcade.Host.RunUntil(() =>
    {
        // Points from the last cuts may still end a stage here, and its result would keep the
        // round from going on to its loss.
        if (arcade.Screens.Current is MiniGameRewardScreen)
            GoOn(arcade);
        return arcade.Modals.Current is MinigameCompleteModal;
    }, 60, frame: 1 / 20f), "no game over");

    /// <summary>Continues after a stage. A stage ends every 60 points; several reached at once are shown one by one.</summary>
    private static void GoOn(Arcade arcade)
    {
        // Stage n ends at 60 * n points. With 130 points, the results of stages 1 and 2 may both
        // be waiting; each answer raises the stage by exactly one.
        var stage = arcade.Resolve<ScoreStages>().Stage;
        Assert.True(arcade.Score >= 60 * stage, $"stage {stage} ends at {arcade.Score} points");
        arcade.Answer("Continue");
        Assert.Equal(stage + 1, arcade.Resolve<ScoreStages>().Stage);
    }

    /// <summary>Swipes through a position in a single frame, like a fast swipe on a slow machine.</summary>
    private void Swipe(Arcade arcade, Vector2 place)
    {
        // A random angle gives a direction of length 1, so the swipe is equally long whichever way
        // it goes.
        var (sin, cos) = MathF.SinCos(_random.NextSingle() * MathF.Tau);
        var way = Reach * new Vector2(sin, cos);
        arcade.Player.Press(place - way);
        arcade.Player.Move(place + way);
        arcade.Player.Release(place + way);
    }

    /// <summary>
    /// The query runs again each time it is enumerated, so an item cut in the meantime drops out. A
    /// clock stays in it while it rings.
    /// </summary>
    private static IEnumerable<StuffItem> Whole(Arcade arcade) => arcade.Resolve<SpawningManager>().SpawnedItems.Where(item => !item.IsSliced);

    private static Vector2 PlaceOf(Arcade arcade, StuffItem item) => arcade.Resolve<Camera>().ToScreen(item.WholeView.Node.WorldPosition);

    /// <summary>Computes the expected score from the round's signals.</summary>
    private sealed class Count
    {
        public Count(Arcade arcade)
        {
            var signals = arcade.Resolve<SignalBus>();
            // An ordinary cut gives one point and a combo adds its count on top: three items in
            // one stroke make 3 + 3. A special item gives its number of hits, so a clock passed
            // over three times gives 3.
            signals.Subscribe<CommonItemSlicingSignal>(() => Points++);
            signals.Subscribe<ComboSignal>(combo => Points += combo.Count);
            signals.Subscribe<SpecialItemSlicingSignal>(cut => Points += cut.HitsCount);
        }

        public int Points { get; private set; }
    }
}
