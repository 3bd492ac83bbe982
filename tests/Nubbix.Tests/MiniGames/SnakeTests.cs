/*
 * Plays snake rounds through clicks on the screen and checks the snake's cells, path and timing. A
 * long round goes through Begin, which starts it and collects the first box, Collect, which steers
 * to further boxes, and Collide, which makes the snake hit itself; Check confirms along the way
 * that field and segments agree. Other tests move the segments directly, to check pauses, the edge
 * and going back.
 */
using System.Numerics;
using Nubbix.Game.MiniGames.Snake;
using Nubbix.Game.MiniGames.Snake.Rules;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.UI.MiniGames;
using Direction = Nubbix.Game.MiniGames.Snake.Direction;

namespace Nubbix.Tests.MiniGames;

/// <summary>Plays the snake game with the mouse until the snake runs into itself.</summary>
public sealed class SnakeTests
{
    /// <summary>A screen position outside the field. A tap there starts the game but selects no cell.</summary>
    private static readonly Vector2 Meadow = new(20, 640);

    /// <summary>Frame time in seconds. A step of the snake takes five frames.</summary>
    private const float Frame = 0.1f;

    /// <summary>
    /// The fixed seed makes a failing run repeatable.
    /// </summary>
    private readonly Random _random = new(7);

    [Fact]
    public void Collecting_boxes_grows_the_snake_until_it_runs_into_itself()
    {
        using var arcade = Enter();
        var rounds = RandomRun.IsLong ? 200 : 10;
        for (var round = 1; round <= rounds; round++)
        {
            Begin(arcade);
            // Every fiftieth round grows a long snake of 60 points, which only the long run
            // reaches; the others aim at 8 to 13.
            Collect(arcade, goal: round % 50 == 0 ? 60 : _random.Next(8, 14));
            Collide(arcade);
            var (score, length) = (arcade.Score, Row(arcade).Count);
            // The snake starts as a single segment and gains one for each point.
            Assert.Equal(score + 1, length);
            if (round % 2 == 0)
            {
                // when the round continues, the snake may collect a new box at once; count the boxes through the event, because the snake grows a moment before the score rises
                var collected = 0;
                arcade.Resolve<GrowUpdateHandler>().OnBoxCollected.AddListener(() => collected++);
                arcade.Answer("Go on");
                Assert.InRange(arcade.Score, score, score + collected);
                // Going on may cost up to 5 segments, but at least one remains.
                Assert.InRange(Row(arcade).Count - collected, Math.Max(1, length - 5), length);
                Check(arcade);
                // without steering, the snake may have collided again already
                if (!arcade.Play.IsPaused)
                {
                    arcade.Exit();
                    arcade.Answer("Leave");
                }
            }
            arcade.PlayAgain();
        }
        Assert.Empty(arcade.Player.Errors);
    }

    [Fact]
    public void A_tap_counts_only_on_a_reachable_cell_and_a_pause_only_restarts_the_music()
    {
        using var arcade = Enter();
        Begin(arcade);
        var (field, path) = (arcade.Resolve<Field>(), arcade.Resolve<SnakePathfinding>());
        var head = arcade.Resolve<SnakeSegmentsManager>().Head.Cell;
        // Copied into an array, so that the later comparisons don't depend on a path that changes.
        GridPosition[] way = [.. path.PathOfCells.Select(cell => cell.GridPosition)];

        // Neither a cell occupied by the snake nor a spot outside the field may replace the chosen
        // path.
        Tap(arcade, Row(arcade)[0].Cell);
        arcade.Host.Click(Meadow);
        Assert.Equal(way, path.PathOfCells.Select(cell => cell.GridPosition));

        arcade.Exit();
        arcade.Host.Run(3);
        // While the question is open the tap is ignored and the snake stands still, even after
        // three seconds.
        Tap(arcade, field.StartCell);
        Assert.Equal(head, arcade.Resolve<SnakeSegmentsManager>().Head.Cell);
        Assert.Equal(way, path.PathOfCells.Select(cell => cell.GridPosition));
        arcade.Answer("Stay");
        // A position of at most 3 s shows that the music began anew after the answer.
        Assert.InRange(arcade.Scene!.Root.GetInChildren<AudioSource>().Single(source => source.Bus == AudioMixer.Music).Position, 0.1, 3);
        Assert.NotEqual(head, arcade.Resolve<SnakeSegmentsManager>().Head.Cell);

        Tap(arcade, field.StartCell);
        Assert.Equal(field.StartCell, path.PathOfCells.Last());
        // The head already stands on this cell, so the way there is empty and replaces the
        // previous one.
        Tap(arcade, arcade.Resolve<SnakeSegmentsManager>().Head.Cell);
        Assert.Empty(path.PathOfCells);
        Assert.Empty(arcade.Player.Errors);
    }

    [Fact]
    public void A_short_pause_does_not_bring_the_next_step_forward()
    {
        using var arcade = new Arcade(MiniGameType.Snake, tuning: ("snakeParams", """{"fieldDimensions": {"x": 7, "y": 15}, "iterationTime": 2, "respawnGoBackCount": 5}"""));
        arcade.Load();
        arcade.Host.Run(3);
        arcade.Host.Click(Meadow);
        var (start, segments) = (arcade.Resolve<Field>().StartCell, arcade.Resolve<SnakeSegmentsManager>());
        Assert.True(arcade.Host.RunUntil(() => segments.Head.Cell != start, 4), "the snake doesn't start");
        var first = segments.Head.Cell;
        arcade.Host.Run(0.3);
        arcade.Play.Pause(this);
        arcade.Host.Run(0.3);
        arcade.Play.Resume(this);
        // Together with the 0.3 s before and the 0.3 s of the pause this makes about 1.8 s since
        // the first step, less than the iteration time of 2 s. The last 0.4 s lead to about 2.2 s,
        // when the step is due.
        arcade.Host.Run(1.2);
        Assert.Equal(first, segments.Head.Cell);
        arcade.Host.Run(0.4);
        Assert.NotEqual(first, segments.Head.Cell);
    }

    /// <summary>The next step follows 0.2 s after a pause, and would start from wherever the friend stands.</summary>
    [Fact]
    public void A_step_over_the_edge_ends_in_a_pause()
    {
        using var arcade = Enter();
        arcade.Host.Run(3);
        var (field, head) = (arcade.Resolve<Field>(), arcade.Resolve<SnakeSegmentsManager>().Head);
        var edge = field[new(0, 0)];
        arcade.Host.Do(() => head.Put(edge, Direction.Left));
        // Left of column 0 lies the opposite edge, so the head has to cross the border during this
        // step.
        arcade.Host.Do(() => arcade.Resolve<SnakeSegmentsManager>().Move(field.GetNeighbourCell(edge, Direction.Left), Direction.Left));
        arcade.Play.Pause(this);
        arcade.Host.Run(1);
        Assert.Equal(head.Cell.Node.Position, head.Node.Position);
    }

    [Fact]
    public void Going_back_restores_the_earlier_positions_of_the_snake()
    {
        using var arcade = Enter();
        arcade.Host.Run(3);
        var (field, row) = (arcade.Resolve<Field>(), arcade.Resolve<SnakeSegmentsManager>());
        for (var round = 0; round < 20; round++)
        {
            List<(Cell, Direction)[]> past = [];
            for (var step = 0; step < 12; step++)
            {
                // Cells with a segment are left out, so the random walk never collides. If no
                // direction is left, the walk ends early and fewer steps are recorded.
                var free = Enum.GetValues<Direction>().Where(way => field.GetNeighbourCell(row.Head.Cell, way).Content is not SnakeSegment).ToArray();
                if (free.Length == 0)
                    break;
                // Stored before the step, so each entry is the state that undoing this step must
                // bring back.
                past.Add(Places());
                var direction = free[_random.Next(free.Length)];
                var next = field.GetNeighbourCell(row.Head.Cell, direction);
                arcade.Host.Do(() =>
                {
                    // Steps 4 and 9 of the twelve grow the snake, so going back also has to take
                    // segments away again.
                    if (step % 5 == 4)
                        row.Grow(next, direction);
                    else
                        row.Move(next, direction);
                });
            }
            // Goes back 3 to 12 steps depending on the round, but not further than the recorded
            // ones.
            var steps = Math.Min(past.Count, 3 + round % 10);
            arcade.Host.Do(() => row.GoBack(steps));
            arcade.Host.Run(3.5, Frame);
            // With 12 records and 3 steps back this is entry 9, the state before the first undone
            // step. Zero has to be excluded, because index ^0 lies behind the end of the list.
            if (steps > 0)
                Assert.Equal(past[^steps], Places());
            Check(arcade);
        }

        (Cell, Direction)[] Places() => [.. row.Segments.Select(friend => (friend.Cell, friend.Direction))];
    }

    private static Arcade Enter()
    {
        var arcade = new Arcade(MiniGameType.Snake);
        // With this step completed, the rounds don't count as the player's first, which has other
        // buttons on the result screen.
        arcade.Game.Resolve<ITutorialService>().SetStepCompleted(TutorialStep.MiniGameScreenShownAfterGameOpening);
        arcade.Enter();
        return arcade;
    }

    private static IReadOnlyList<SnakeSegment> Row(Arcade arcade) => arcade.Resolve<SnakeSegmentsManager>().Segments;

    private static void Tap(Arcade arcade, Cell cell) => arcade.Host.Click(arcade.Resolve<Camera>().ToScreen(cell.Node.WorldPosition));

    /// <summary>Taps to start, waits until the snake collects the first box on the field, and steers to the second.</summary>
    private static void Begin(Arcade arcade)
    {
        // Refilled for each round, so that a tired pet doesn't hold up the many restarts.
        arcade.Game.Set(PropertyType.Energy, 1);
        var path = arcade.Resolve<SnakePathfinding>();
        Assert.True(arcade.Host.RunUntil(() =>
        {
            // Clicks at each poll until cells can be selected, as the moment when the game accepts
            // the starting tap isn't known here.
            arcade.Host.Click(Meadow);
            return path.CanSelectCell;
        }, 12), "the first box isn't found");
        var head = arcade.Resolve<SnakeSegmentsManager>().Head.Cell;
        // After the first box the snake waits for the player: without a choice it stays where it
        // is for three seconds.
        arcade.Host.Run(3);
        Assert.Equal(head, arcade.Resolve<SnakeSegmentsManager>().Head.Cell);
        Tap(arcade, arcade.Resolve<Field>().SecondBoxCell);
        Assert.Equal(2, path.PathOfCells.Count);
    }

    /// <summary>Steers from box to box until the goal score is reached or the round is lost.</summary>
    private static void Collect(Arcade arcade, int goal) => Assert.True(arcade.Host.RunUntil(() =>
    {
        // The result screen can come up in between; continuing from it keeps the round going.
        if (arcade.Screens.Current is MiniGameRewardScreen)
            arcade.Answer("Continue");
        // A pause ends the wait only if the round is over. A lost round is accepted too, even
        // below the goal.
        if (arcade.Play.IsPaused)
            return arcade.Play.IsOver;
        Check(arcade);
        // Taps only once the last path is used up. If the box can't be reached, the path stays
        // empty and the next poll tries again.
        if (arcade.Resolve<SnakePathfinding>().PathOfCells.Count == 0)
            Tap(arcade, arcade.Resolve<Box>().Cell);
        return arcade.Score >= goal;
    }, 60 + 15 * goal, Frame), $"only {arcade.Score} of {goal} friends");

    /// <summary>Turns the snake sideways, so that it wraps around and hits its own tail.</summary>
    private static void Collide(Arcade arcade)
    {
        var (field, path, isTurned) = (arcade.Resolve<Field>(), arcade.Resolve<SnakePathfinding>(), false);
        Assert.True(arcade.Host.RunUntil(() =>
        {
            if (arcade.Screens.Current is MiniGameRewardScreen)
                arcade.Answer("Continue");
            // Turns only once, after the last chosen path is finished; from then on the snake runs
            // straight ahead without steering.
            if (!arcade.Play.IsPaused && path.PathOfCells.Count == 0 && !isTurned)
            {
                var head = arcade.Resolve<SnakeSegmentsManager>().Head.Cell;
                var aside = field.GetNeighbourCell(head, Direction.Left);
                Tap(arcade, aside.Content is null ? aside : field.GetNeighbourCell(head, Direction.Right));
                // A path of one cell proves that the tap was accepted; otherwise the turn is tried
                // again at the next poll.
                isTurned = path.PathOfCells.Count == 1;
            }
            return arcade.Modals.Current is MinigameCompleteModal;
        }, 60, Frame), "the snake never collides with itself");
    }

    /// <summary>Asserts that every segment occupies its own cell and that no other cell holds a segment.</summary>
    private static void Check(Arcade arcade)
    {
        var row = Row(arcade);
        Assert.All(row, friend => Assert.Same(friend, friend.Cell.Content));
        // The equal count reveals a cell that still holds a segment which has moved on, something
        // the check of the segments' own cells can't see.
        Assert.Equal(row.Count, arcade.Resolve<Field>().Cells.Count(cell => cell.Content is SnakeSegment));
    }
}
