/*
 * Drives the bubble game with simulated mouse input on a headless host and compares board, score
 * and timer with values the tests work out themselves. Enter opens the game with one control
 * scheme, and Move picks a move from the grid and turns it into clicks or a swipe. Pairs and
 * Triangles supply the candidate moves, and MakesLine predicts which of them puts three equal
 * bubbles in a row. Tests that play wait for the level to be idle before they rely on the bubbles
 * in its slots.
 */
using System.Numerics;
using Nubbix.Game.MiniGames.BubbleSmile;
using Nubbix.Game.MiniGames.BubbleSmile.Board;
using Nubbix.Game.MiniGames.BubbleSmile.Controls;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.UI.MiniGames;

namespace Nubbix.Tests.MiniGames;

/// <summary>Plays the bubble game with the mouse, in every control scheme.</summary>
public sealed class BubbleSmileTests
{
    /// <summary>
    /// Enter passes this to the game as a setting, and the scoring test divides by it, so both must
    /// use the same value.
    /// </summary>
    private const int StageScore = 40;

    [Theory]
    [InlineData(ControlType.GroupTap, 10, 200)]
    [InlineData(ControlType.QueueGeneration, 1, 20)]
    [InlineData(ControlType.GroupsSelection, 1, 20)]
    [InlineData(ControlType.Match3, 1, 20)]
    [InlineData(ControlType.SingleTap, 1, 20)]
    public void Every_match_scores_its_points_until_the_time_is_up(ControlType control, int rounds, int longRounds)
    {
        using var arcade = Enter(control);
        // The fixed seed gives the same sequence of round lengths on each run.
        var random = new Random(7);
        if (RandomRun.IsLong)
            rounds = longRounds;
        for (var round = 1; round <= rounds; round++)
        {
            arcade.Game.Set(PropertyType.Energy, 1);
            var level = arcade.Resolve<Level>();
            // These are new variables in each pass of the loop, so a listener added in one round
            // can't change the totals of another.
            var (points, stages) = (0, 0);
            // The expected points are worked out apart from the game: 1 bubble gives 1, 2 give 2,
            // 3 give 4 and 5 give 8.
            level.OnMatch.AddListener(slots => points += slots.Count == 1 ? 1 : 2 * slots.Count - 2);
            // Rounds 1, 11, 21 and so on get up to 30 moves, enough to demand a finished stage
            // below. The others get 3 to 14, as the upper bound of Next is exclusive.
            var moves = round % 10 == 1 ? 30 : random.Next(3, 15);
            for (var move = 0; move < moves && arcade.Modals.Current is null; move++)
            {
                Assert.True(arcade.Host.RunUntil(() => level.IsIdle, 10), "the board never becomes idle");
                Move(arcade, control, level.Grid);
                arcade.Host.Run(1.5, 1 / 30f);
                Assert.Equal(points, arcade.Score);
                if (arcade.Screens.Current is not MiniGameRewardScreen)
                    continue;
                // Integer division counts the full stages: a score of 44 must come with the first
                // reward screen, and 81 with the second.
                Assert.Equal(++stages, arcade.Score / StageScore);
                arcade.Answer("Continue");
            }
            if (round % 10 == 1)
                Assert.True(stages > 0, $"only {arcade.Score} points");

            Assert.True(arcade.Host.RunUntil(() => arcade.Modals.Current is MinigameCompleteModal, 200, 0.1f), $"the timer doesn't run out in round {round}");
            // Even rounds buy more time and then leave through the exit; odd ones go straight from
            // the result to a new round. With a single round this branch isn't reached, so a short
            // run covers it only for GroupTap.
            if (round % 2 == 0)
            {
                arcade.Answer("Go on");
                // Answer keeps the host running for 1.5 seconds after its click, so some of the 30
                // seconds may already be gone.
                Assert.InRange(arcade.Resolve<TimerManager>().Timer.TimeLeft, 27, 30);
                arcade.Exit();
                arcade.Answer("Leave");
            }
            arcade.PlayAgain();
        }
        Assert.Empty(arcade.Player.Errors);
    }

    [Fact]
    public void Slots_that_touch_are_neighbours_and_a_tap_hits_the_bubble_below_it()
    {
        var grid = new LevelGrid(new BubbleGameConfig(7, 10, ControlType.GroupTap));
        foreach (var slot in grid.PlayZone)
        {
            // Touching slots lie one slot width apart, and the extra 1% absorbs rounding. The
            // sequences are compared in order, so this also relies on PlayZone running row by row,
            // then by column.
            Assert.Equal(grid.PlayZone.Where(other => other != slot && Vector2.Distance(other.Place, slot.Place) < 1.01f * grid.SlotWidth), slot.Neighbors.OrderBy(other => other.Row).ThenBy(other => other.Column));
            foreach (var way in Enum.GetValues<OffsetDirection>().Where(way => slot.GetNeighbor(way) is not null))
            {
                var step = slot.GetNeighbor(way)!.Place - slot.Place;
                // The expected name comes from the geometry, with Y pointing up: a step up and to
                // the right is "TR", one straight to the left is "L". The margin of 1 keeps
                // rounding within a row from counting as up or down.
                Assert.Equal(way.ToString(), (step.Y > 1 ? "T" : step.Y < -1 ? "B" : "") + (step.X < 0 ? "L" : "R"));
                // A point 48% of the way to the neighbour is just short of the border, so it must
                // still belong to this slot.
                Assert.Equal(slot, grid.FindSlot(slot.Place + 0.48f * step));
            }
        }
        // Slots of the spawn zone can't be hit, and neither can a point far outside the board.
        Assert.Null(grid.FindSlot(grid.SpawnZone[3].Place));
        Assert.Null(grid.FindSlot(new Vector2(-10_000, 10_000)));
    }

    /// <summary>Pauses at different moments of a pop; the board must freeze and then continue.</summary>
    [Theory]
    [InlineData(0.1)]
    [InlineData(0.4)]
    [InlineData(0.8)]
    public void A_pause_freezes_bubbles_that_pop_or_fall(double after)
    {
        using var arcade = Enter(ControlType.GroupTap);
        var (level, timer) = (arcade.Resolve<Level>(), arcade.Resolve<TimerManager>().Timer);
        arcade.Host.RunUntil(() => level.IsIdle);
        arcade.Host.Click(OnScreen(level.Grid.PlayZone[^1]));
        arcade.Host.Run(after);
        arcade.Host.Game.SetFocus(false);
        // The pause gets a moment to take effect before the snapshot, which must then hold for
        // three seconds.
        arcade.Host.Run(0.1);
        var before = Look();
        arcade.Host.Run(3);
        Assert.Equal(before, Look());

        arcade.Host.Game.SetFocus(true);
        // Getting the focus back doesn't resume the game by itself; the modal has to be answered
        // first.
        arcade.Answer("Stay");
        Assert.True(arcade.Host.RunUntil(() => level.IsIdle, 5));
        Assert.True(arcade.Score > 0);
        Assert.Empty(arcade.Player.Errors);

        // The text holds each bubble's place, the time left and the score, so a moving bubble, a
        // running timer or a late point would change it. An empty slot gives an empty entry.
        string Look() => string.Join(' ', level.Grid.PlayZone.Select(slot => slot.Item?.Place).Append(new Vector2(timer.TimeLeft, arcade.Score)));
    }

    [Fact]
    public void A_tap_highlights_at_once_and_counts_even_at_the_last_moment()
    {
        using var arcade = Enter(ControlType.GroupTap);
        var (level, timer) = (arcade.Resolve<Level>(), arcade.Resolve<TimerManager>().Timer);
        arcade.Host.RunUntil(() => level.IsIdle);
        timer.SetupTime(1);
        // About 0.1 seconds are left when the tap comes.
        arcade.Host.Run(0.9);
        var group = level.Grid.PlayZone.Select(slot => slot.GetGroup()).MaxBy(group => group.Count)!;
        arcade.Host.Click(OnScreen(group[0]));
        Assert.All(group, slot => Assert.Equal(HighlightType.Yellow, slot.Item!.Highlight));

        // Without the tap the round would be over by now, but the match must keep it going.
        arcade.Host.Run(1);
        Assert.Null(arcade.Modals.Current);
        Assert.True(timer.IsRunning);
        // The wait grows with the group: after a match of 6 bubbles the round must end within 6
        // seconds.
        Assert.True(arcade.Host.RunUntil(() => arcade.Modals.Current is MinigameCompleteModal, group.Count));
    }

    [Fact]
    public void A_bubble_that_is_pressed_while_others_pop_flinches_and_stays()
    {
        using var arcade = Enter(ControlType.GroupTap);
        var level = arcade.Resolve<Level>();
        arcade.Host.RunUntil(() => level.IsIdle);
        var (popped, pressed) = (level.Grid.PlayZone[^1], level.Grid.PlayZone[0]);
        arcade.Host.Click(OnScreen(popped));
        // At 0.3 seconds the first group is still popping, so the second click lands on a busy
        // board.
        arcade.Host.Run(0.3);
        var bubble = pressed.Item!;
        arcade.Host.Click(OnScreen(pressed));
        Assert.InRange(bubble.Scale.X, 0.5f, 0.95f);
        arcade.Host.RunUntil(() => level.IsIdle);
        // The slot must hold the very same bubble, back at full size; a popped one would have been
        // replaced.
        Assert.Equal((bubble, 1), (pressed.Item, bubble.Scale.X));
    }

    [Fact]
    public void In_the_first_round_the_time_runs_from_the_first_points()
    {
        using var arcade = Enter(ControlType.GroupTap);
        var (level, timer) = (arcade.Resolve<Level>(), arcade.Resolve<TimerManager>().Timer);
        // A whole minute without a move must not cost any of the 30 seconds, and neither must
        // opening and dismissing the exit modal.
        arcade.Host.Run(60, 0.1f);
        Assert.Equal(30, timer.TimeLeft);
        arcade.Exit();
        arcade.Answer("Stay");
        Assert.False(timer.IsRunning);
        Move(arcade, ControlType.GroupTap, level.Grid);
        arcade.Host.Run(1);
        Assert.True(timer.IsRunning);

        arcade.Exit();
        arcade.Answer("Leave");
        arcade.PlayAgain();
        // From the second round on, the timer must start by itself, without any points.
        Assert.True(arcade.Host.RunUntil(() => arcade.Resolve<TimerManager>().Timer.IsRunning, 3), "the second round waits too");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_slow_swipe_rotates_the_selection_but_a_long_press_does_not(bool isSwipe)
    {
        using var arcade = Enter(ControlType.GroupsSelection);
        var level = arcade.Resolve<Level>();
        arcade.Host.RunUntil(() => level.IsIdle);
        var slots = Triangles(level.Grid.PlayZone[24]).First();
        // The average of the three places is the middle of the triangle, and a click there selects
        // it.
        arcade.Host.Click(slots.Aggregate(Vector2.Zero, (sum, slot) => sum + OnScreen(slot)) / slots.Length);
        var swaps = 0;
        level.OnSwap.AddListener(() => swaps++);

        // For the long press both ends are the same slot, so the pointer is held for just as many
        // frames but doesn't travel.
        var (from, to) = (OnScreen(slots[0]), OnScreen(slots[isSwipe ? 1 : 0]));
        arcade.Player.Press(from);
        arcade.Player.Stroke(from, to, frames: 60);
        arcade.Player.Release(to);
        arcade.Host.Run(0.5);
        Assert.Equal(isSwipe ? 1 : 0, swaps);
    }

    [Theory]
    [InlineData(ControlType.QueueGeneration)]
    [InlineData(ControlType.GroupTap)]
    public void A_touch_that_ends_in_a_pause_leaves_no_highlights(ControlType control)
    {
        using var arcade = Enter(control);
        var level = arcade.Resolve<Level>();
        arcade.Host.RunUntil(() => level.IsIdle);
        var place = OnScreen(level.Grid.PlayZone[24]);
        arcade.Player.Press(place);
        // The pause falls between press and release, so the release reaches a paused game and the
        // highlight must go all the same.
        arcade.Play.Pause(this);
        arcade.Player.Release(place);
        Assert.All(level.Grid.PlayZone, slot => Assert.Null(slot.Item!.Highlight));
    }

    /// <summary>
    /// Replaces the board's config before the game opens. The caller owns the returned arcade and
    /// must dispose it.
    /// </summary>
    private static Arcade Enter(ControlType control)
    {
        var arcade = new Arcade(MiniGameType.BubbleSmile, container => container.Value(new BubbleGameConfig(7, 10, control)), tuning: ("bubbleSmileStageScoreCount", $"{StageScore}"));
        arcade.Enter();
        return arcade;
    }

    /// <summary>
    /// Slot places are measured from the middle of the screen, so a slot at (0, 0) lies exactly
    /// there.
    /// </summary>
    private static Vector2 OnScreen(LevelGridSlot slot) => Camera.Screen / 2 + slot.Place;

    private static void Move(Arcade arcade, ControlType control, LevelGrid grid)
    {
        if (control == ControlType.GroupTap)
        {
            arcade.Host.Click(OnScreen(grid.PlayZone.MaxBy(slot => slot.GetGroup().Count)!));
            return;
        }
        var moves = grid.PlayZone.SelectMany(slot => control == ControlType.Match3 ? Pairs(slot) : Triangles(slot)).ToArray();
        // A move that makes a line is preferred. If there is none, the first candidate is played,
        // which may score nothing.
        var slots = moves.FirstOrDefault(MakesLine) ?? moves[0];
        var middle = Camera.Screen / 2 + slots.Aggregate(Vector2.Zero, (sum, slot) => sum + slot.Place) / slots.Length;
        switch (control)
        {
            case ControlType.SingleTap:
                arcade.Host.Click(middle);
                break;
            case ControlType.GroupsSelection:
                arcade.Host.Click(middle);
                // One click only selects the triangle; the second carries out the move.
                arcade.Host.Click(middle);
                break;
            default:
                // the fastest possible swipe: the whole path within one frame
                arcade.Player.Press(OnScreen(slots[0]));
                foreach (var slot in slots[1..])
                    arcade.Host.Game.Input.Move(Input.Mouse, OnScreen(slot));
                arcade.Host.Step();
                arcade.Player.Release(OnScreen(slots[^1]));
                break;
        }
    }

    private static IEnumerable<LevelGridSlot[]> Pairs(LevelGridSlot slot) => slot.Neighbors.Select(neighbor => new[] { slot, neighbor });

    /// <summary>Returns up to two triangles of adjacent board slots that include the given slot: one below it and one to its lower right, each in clockwise order.</summary>
    private static IEnumerable<LevelGridSlot[]> Triangles(LevelGridSlot slot)
    {
        var (right, left, below) = (slot.GetNeighbor(OffsetDirection.R), slot.GetNeighbor(OffsetDirection.BL), slot.GetNeighbor(OffsetDirection.BR));
        // Slots on the edge lack some neighbours, so they may give one triangle or none.
        if (below is not null && left is not null)
            yield return [slot, below, left];
        if (below is not null && right is not null)
            yield return [slot, right, below];
    }

    /// <summary>
    /// Tests each direction from each moved slot for three equal bubbles, using the types the slots
    /// would have after the move. The board itself isn't changed.
    /// </summary>
    private static bool MakesLine(LevelGridSlot[] slots)
    {
        return slots.Any(slot => Enum.GetValues<OffsetDirection>().Any(way => slot.GetNeighbor(way) is { } next && next.GetNeighbor(way) is { } last && After(slot) == After(next) && After(next) == After(last)));

        // Each moved slot takes the bubble of the one before it in the array, and the first takes
        // the last one's: for three slots, index 0 reads (0 + 3 - 1) % 3 = 2. For a pair this is a
        // plain swap. IndexOf gives -1 for a slot outside the move, which keeps its own type.
        BubbleType After(LevelGridSlot slot) => Array.IndexOf(slots, slot) is >= 0 and var place ? slots[(place + slots.Length - 1) % slots.Length].Item!.Type : slot.Item!.Type;
    }
}
