/*
 * Plays stair runs in a simulated arcade by clicks and swipes, and checks stages, steering,
 * pauses, losing and continuing. Nearly every test creates an arcade, enters the game and uses a
 * chain of helpers: ReachLesson taps until the stairs move and waits for the lesson, Begin adds
 * the swipe that the lesson wants, and Climb then steers by itself. The order matters, because the
 * ball takes no steering before the lesson. Objects of a run have to be resolved again after a
 * lost run is continued, because the reload brings a new progress manager. One test needs no
 * arcade and checks drawn lanes directly.
 */
using Nubbix.Game.MiniGames;
using Nubbix.Game.MiniGames.StairMaster;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;
using Nubbix.Tests.Services;
using Nubbix.UI.MiniGames;
using Barrier = Nubbix.Game.MiniGames.StairMaster.Barrier;

namespace Nubbix.Tests.MiniGames;

/// <summary>Plays the stair game with the mouse, avoiding and hitting barriers.</summary>
public sealed class StairMasterTests
{
    private readonly Random _random = new(5);

    [Fact]
    public void Steering_to_the_stars_reaches_new_friends_and_not_steering_loses_the_round()
    {
        using var arcade = new Arcade(Nubbix.Game.Services.MiniGames.MiniGameType.StairMaster, tuning: ("stairMasterStageStairsCount", "20"));
        arcade.Game.Resolve<ITutorialService>().SetStepCompleted(TutorialStep.MiniGameScreenShownAfterGameOpening);
        arcade.Enter();
        var rounds = RandomRun.IsLong ? 200 : 10;
        for (var round = 1; round <= rounds; round++)
        {
            Begin(arcade);
            // Every tenth round climbs 65 stairs and so passes three stage ends, at 20, 40 and 60.
            // The others stop at 6 to 29, since the upper bound of Next is exclusive, and pass one
            // end at most.
            var goal = round % 10 == 0 ? 65 : _random.Next(6, 30);
            Climb(arcade, goal);
            var progress = arcade.Resolve<StairMasterProgressManager>();
            // With 20 stairs to a stage, 65 / 20 gives 3, so the stage is 4 and the companion is
            // Names[3], Cube. A name missing from the list gives -1 and fails.
            Assert.Equal(1 + goal / 20, progress.Stage);
            Assert.Equal(goal / 20 % 10, Array.IndexOf(Names, arcade.Resolve<StairMasterBallControllerProvider>().Current.CompanionName));
            Assert.True(arcade.Score >= goal);

            // Nobody steers now, so a barrier must end the round. GoOn adds nothing to the
            // condition, as it returns false; it only gets the run past stage results met on the
            // way.
            Assert.True(arcade.Host.RunUntil(() => arcade.Modals.Current is MinigameCompleteModal || GoOn(arcade), 120), $"no game over in round {round}");
            if (round % 2 == 0)
            {
                // Both values are kept before the answer, because continuing replaces the progress
                // manager. The old instance in progress then serves to tell when the new one has
                // arrived.
                var (score, climbed) = (arcade.Score, progress.StairCounter);
                arcade.Answer("Go on");
                Assert.True(arcade.Host.RunUntil(() => arcade.IsPlaying && arcade.Resolve<StairMasterProgressManager>() != progress), "no new stairs");
                Assert.Equal((score, climbed), (arcade.Score, arcade.Resolve<StairMasterProgressManager>().StairCounter));
                // The continued run waits for a tap and stops at beat 4 again, so it needs the
                // whole of Begin.
                Begin(arcade);
                arcade.Exit();
                arcade.Answer("Leave");
            }
            arcade.PlayAgain();
        }
        Assert.Empty(arcade.Player.Errors);
    }

    [Fact]
    public void Every_stair_has_a_safe_lane_wherever_it_sways()
    {
        // Two barriers on each stair leave little room, and the frequency of 2 for swaying stairs
        // fits the even numbers that are passed as dynamic below.
        var most = new StairBarrierCount(LvlStair: 0, AmountOfBarrier: 2, FrequencyStair: 1, FrequencyDynamicStair: 2);
        for (var number = 0; number < 2000; number++)
        {
            var isDynamic = number % 2 == 0;
            var (star, barriers) = StairSpawner.DrawLanes(most, number, isDynamic, _random);
            Assert.DoesNotContain(star, barriers);
            // The stair is built by hand on a node of its own, so that the loop below can place it
            // at each sway without waiting for an animation.
            var stair = new Stair(new Material(Shader.Clay), isDynamic);
            var node = new Node("Stair", stair);
            foreach (var lane in barriers)
                stair.Put(new Node("Barrier", new Barrier("can", null!)), lane);
            // A swaying stair is tried from -1 to 1 in steps of 0.05, about 40 places. For a still
            // one both ends are 0, so the loop runs once. The lanes stay where they are while the
            // stair shifts, so a lane can be lost to the stair's edge as well as to a barrier.
            for (var sway = isDynamic ? -1 : 0f; sway <= (isDynamic ? 1 : 0); sway += 0.05f)
            {
                node.Position = new(Stair.Middle + sway, 0, 0);
                Assert.True(Stair.Lanes.Any(lane => IsSafe(stair, lane)), $"barriers in lanes {string.Join(" and ", barriers)} leave none free at {sway:0.00}");
            }
        }
    }

    [Fact]
    public void After_a_pause_a_tap_keeps_the_lane_but_the_swipe_of_the_lesson_changes_it()
    {
        using var arcade = new Arcade(Nubbix.Game.Services.MiniGames.MiniGameType.StairMaster);
        arcade.Enter();
        ReachLesson(arcade);
        var (start, ball) = (arcade.Resolve<StairMasterStartGameProvider>(), arcade.Resolve<StairMasterBallControllerProvider>().Current);
        arcade.Exit();
        arcade.Answer("Stay");
        // The lesson hasn't been answered yet, so this one swipe must do two things after the
        // pause: restart the stairs and take the ball from the middle to Lanes[2].
        SwipeRight(arcade);
        arcade.Host.Run(0.5);
        var lane = ball.Node.Position.X;
        Assert.Equal((false, Stair.Lanes[2]), (start.IsWaiting, lane));

        arcade.Exit();
        arcade.Answer("Stay");
        // Now the lesson is over. A click at x = 120 steers left in other tests, so a press at 100
        // would show a lane change if the restarting tap also counted as steering.
        arcade.Player.Press(new(100, 300));
        arcade.Host.Run(0.5);
        Assert.True(start.IsWaiting, "the stairs don't wait for the release");
        arcade.Player.Release(new(100, 300));
        arcade.Host.Run(0.3);
        Assert.Equal((false, lane), (start.IsWaiting, ball.Node.Position.X));
    }

    /// <summary>The player can steer only after the lesson, which comes at the fourth hop.</summary>
    [Fact]
    public void Frames_that_are_slower_than_the_hops_do_not_skip_the_lesson()
    {
        using var arcade = new Arcade(Nubbix.Game.Services.MiniGames.MiniGameType.StairMaster);
        arcade.Enter();
        var mover = arcade.Resolve<StairsMover>();
        while (arcade.Resolve<StairMasterStartGameProvider>().IsWaiting)
            arcade.Host.Click(Camera.Screen / 2);
        // The loop time is cut in the middle of the first hop, and the longest frames follow, so
        // one hop can end and the next begin within a frame. The beat must still stop at exactly
        // 4, not at a fraction beyond it, because no swipe answers the lesson.
        Assert.True(arcade.Host.RunUntil(() => mover.Beat > 0.6f));
        arcade.Host.Do(() => arcade.Resolve<SignalBus>().Fire(new UpdateLoopTimeSignal(0.1f)));
        arcade.Host.Run(2, frame: Clock.LongestFrame);
        Assert.Equal(4, mover.Beat);
    }

    [Fact]
    public void A_swipe_that_ends_on_a_button_keeps_the_lane()
    {
        using var arcade = new Arcade(Nubbix.Game.Services.MiniGames.MiniGameType.StairMaster);
        arcade.Enter();
        Begin(arcade);
        // Lets the swipe of Begin reach its lane before the click steers back.
        arcade.Host.Run(0.3);
        arcade.Host.Click(new(120, 300)); // back to the middle, because the exit is on the right
        var (ball, exit) = (arcade.Resolve<StairMasterBallControllerProvider>().Current, ((RectNode)arcade.Scene!.Root.Find("Play")!.Find("Exit")!).MiddleOnScreen);
        arcade.Player.Press(new(300, 300));
        arcade.Player.Move(exit);
        arcade.Player.Release(exit);
        arcade.Host.Run(0.3);
        // The same movement released on free ground would have taken the ball to Lanes[2], so the
        // middle shows that the swipe was dropped.
        Assert.Equal(Stair.Middle, ball.Node.Position.X);
    }

    [Fact]
    public void Stages_of_six_stairs_follow_each_other()
    {
        // After the start, stair 99 would be the first to sway, far beyond the 24 climbed. Leaving
        // out the first stage doesn't shift the numbering: 24 / 6 + 1 is still 5.
        using var arcade = BeginStages(length: 6, swayFrequency: 99);
        Climb(arcade, 24);
        // the first stage's last stair would already stand below the pet, so a run starts with the second stage
        Assert.Equal(5, arcade.Resolve<StairMasterProgressManager>().Stage);
    }

    [Fact]
    public void Losing_just_after_a_stages_last_stair_has_spawned_adds_no_second_friend()
    {
        using var arcade = new Arcade(Nubbix.Game.Services.MiniGames.MiniGameType.StairMaster, container => container.Value<ISplitwell>(new Experiments(("stairMasterStageStairsCount", "10"))));
        arcade.Enter();
        Begin(arcade);
        LoseAtFirstBarrier(arcade);
        // Fails for a second stage stair as well as for none, so it also proves that the last
        // stair had spawned before the run was lost.
        Assert.Single(arcade.Scene!.Root.GetInChildren<Stair>(), stair => stair.IsStageStair);
    }

    /// <summary>The scene is reloaded to continue, but the mood gain belongs to the whole run and is applied at home.</summary>
    [Fact]
    public void Continuing_a_lost_run_does_not_change_the_mood_yet()
    {
        // One positive action is enough to earn the mood gain. With a higher threshold an
        // unchanged mood could simply mean that too few actions were counted.
        using var arcade = new Arcade(Nubbix.Game.Services.MiniGames.MiniGameType.StairMaster, tuning: ("stairmasterImpact", """{"positiveActionsToApplyImpact": 1, "impact": [{"type": "Mood", "impact": 5}]}"""));
        arcade.Game.Set(PropertyType.Mood, 0.3f);
        arcade.Enter();
        Begin(arcade);
        LoseAtFirstBarrier(arcade);
        arcade.Answer("Go on");
        Assert.True(arcade.Host.RunUntil(() => arcade.IsPlaying && arcade.Resolve<StairMasterStartGameProvider>().IsWaiting), "no new stairs");
        Assert.Equal(0.3f, arcade.Game.Level(PropertyType.Mood), 0.02f);
    }

    [Fact]
    public void A_stair_sways_even_if_its_turn_comes_at_the_end_of_a_stage()
    {
        // With 8 for both numbers, the stairs whose turn it is to sway are the same ones that end
        // a stage.
        using var arcade = BeginStages(length: 8, swayFrequency: 8);
        Climb(arcade, 9);
        Assert.Contains(arcade.Scene!.Root.GetInChildren<Stair>(), stair => stair.Node.Position.X != Stair.Middle);
    }

    [Fact]
    public void An_unreadable_barrier_list_gives_two_barriers_and_an_unreadable_impact_changes_nothing()
    {
        // The value 5 is valid JSON but neither a list nor an object, so neither setting can be
        // read as what the game expects.
        using var arcade = new Arcade(Nubbix.Game.Services.MiniGames.MiniGameType.StairMaster,
            container => container.Value<ISplitwell>(new Experiments(("stairBarrierCount", "5"), ("stairmasterImpact", "5"))));
        arcade.Enter();
        Assert.Equal(2, arcade.Scene!.Root.GetInChildren<Stair>().Last().Barriers.Count());

        // Energy is read before twenty actions are reported and compared after they are collected,
        // so a change from either step would show.
        var (energy, impact) = (arcade.Game.Level(PropertyType.Energy), arcade.Resolve<MiniGameImpactAccumulator>());
        for (var hop = 0; hop < 20; hop++)
            impact.TriggerPositiveAction();
        impact.CollectTotalImpact();
        Assert.Equal(energy, arcade.Game.Level(PropertyType.Energy));
        Assert.Empty(impact.TotalImpact);
    }

    /// <summary>
    /// The order is part of the test: the index is the number of stages passed, modulo ten.
    /// </summary>
    private static readonly string[] Names = ["Peppy", "Bat", "Clower", "Cube", "Cucumber", "Dino", "Egg", "MrBlue", "Orange", "Plumbus"];

    /// <summary>Begins a round without barriers. Every stair whose number is a multiple of the frequency sways.</summary>
    private static Arcade BeginStages(int length, int swayFrequency)
    {
        // The doubled dollar sign makes only the double braces a placeholder, so the single ones
        // stay part of the JSON. The caller disposes the arcade.
        var arcade = new Arcade(Nubbix.Game.Services.MiniGames.MiniGameType.StairMaster, container => container.Value<ISplitwell>(new Experiments(
            ("stairMasterStageStairsCount", $"{length}"),
            ("stairBarrierCount", $$"""[{"LvlStair": 50, "AmountOfBarrier": 0, "FrequencyStair": 1, "FrequencyDynamicStair": {{swayFrequency}}}]"""))));
        arcade.Game.Resolve<ITutorialService>().SetStepCompleted(TutorialStep.MiniGameScreenShownAfterGameOpening);
        arcade.Enter();
        Begin(arcade);
        return arcade;
    }

    /// <summary>Taps to start, waits for four hops and does the tutorial's swipe.</summary>
    private static void Begin(Arcade arcade)
    {
        // After the swipe the ball is on its way to Lanes[2], not in the middle, which callers
        // have to allow for.
        ReachLesson(arcade);
        SwipeRight(arcade);
    }

    private static void ReachLesson(Arcade arcade)
    {
        var (start, ball) = (arcade.Resolve<StairMasterStartGameProvider>(), arcade.Resolve<StairMasterBallControllerProvider>().Current);
        while (start.IsWaiting)
            arcade.Host.Click(Camera.Screen / 2); // the loading screen may still block the click
        Assert.True(arcade.Host.RunUntil(() => ball.CanControl, 8), "no lesson");
        // Another second must not move the beat past 4, because the stairs stand still until the
        // swipe comes.
        arcade.Host.Run(1);
        Assert.Equal(4, arcade.Resolve<StairsMover>().Beat);
    }

    /// <summary>Moves back to the middle lane, where the first barrier is.</summary>
    private static void LoseAtFirstBarrier(Arcade arcade)
    {
        // Begin has just sent the ball to Lanes[2]. The wait lets it arrive, so that the click on
        // the left takes it one lane back.
        arcade.Host.Run(0.3);
        arcade.Host.Click(new(120, 300));
        arcade.Lose();
    }

    private static void SwipeRight(Arcade arcade)
    {
        arcade.Player.Press(new(300, 300));
        arcade.Player.Move(new(450, 300));
        arcade.Player.Release(new(450, 300));
    }

    /// <summary>Steers to the stars and around the barriers until this many stairs are climbed.</summary>
    private static void Climb(Arcade arcade, int stairs)
    {
        // The progress manager belongs to the present run, so Climb must be called anew after a
        // reload. Of the ball only the provider is kept, and Current is read on each pass, because
        // the companion differs from stage to stage.
        var (mover, progress, balls) = (arcade.Resolve<StairsMover>(), arcade.Resolve<StairMasterProgressManager>(), arcade.Resolve<StairMasterBallControllerProvider>());
        Assert.True(arcade.Host.RunUntil(() =>
        {
            GoOn(arcade);
            // aim for the safe lane nearest to the star, not for the star itself, because a swaying stair can carry the star beyond the outer lanes
            var starX = mover.Next.Node.GetInChildren<Star>().FirstOrDefault()?.Node.WorldPosition.X ?? Stair.Middle;
            // False sorts before true, so a safe lane wins however far it is: (false, 1.6) comes
            // before (true, 0.1). Among safe lanes the distance decides. The variable star holds
            // the x of the chosen lane, which is the safe one nearest to the middle if there is no
            // star.
            var (x, star) = (balls.Current.Node.Position.X, Stair.Lanes.MinBy(lane => (!IsSafe(mover.Next, lane), MathF.Abs(lane - starX))));
            // No click is sent once Part reaches 0.75, so a lane change isn't begun late in a hop.
            // A ball within 0.8 of the lane counts as being there.
            if (!mover.Pace.IsPaused && mover.Part < 0.75f && MathF.Abs(star - x) > 0.8f)
            {
                arcade.Host.Click(new(star > x ? 600 : 120, 300));
                // Lets the ball move before the next pass measures the distance again; otherwise
                // the same gap could bring a second click and one lane too many.
                arcade.Host.Run(0.15);
            }
            // The time limit grows with the goal, to 90 for 20 stairs. The message is put together
            // after the wait, so it shows the last count.
            return progress.StairCounter >= stairs;
        }, 10 + 4 * stairs), $"only {progress.StairCounter} stairs of {stairs}");
    }

    /// <summary>
    /// A place beyond the edge of a swayed stair is as unsafe as a barrier. An empty lane is safe,
    /// and so is one with a star, which has no Barrier.
    /// </summary>
    private static bool IsSafe(Stair stair, float x) => stair.IsUnder(x) && stair.ThingAt(x)?.Get<Barrier>() is null;

    /// <summary>Continues after a stage's result and taps to restart the stairs. Always returns false, for use in wait conditions.</summary>
    private static bool GoOn(Arcade arcade)
    {
        // The tap below is sent only when no screen is open, so the result is answered first and
        // the same call may then go on to the tap.
        if (arcade.Screens.Current is MiniGameRewardScreen)
            arcade.Answer("Continue");
        if (arcade.Screens.Current is null && arcade.Resolve<StairMasterStartGameProvider>().IsWaiting)
            arcade.Host.Click(Camera.Screen / 2);
        return false;
    }
}
