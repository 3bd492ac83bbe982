/*
 * Checks the snake's pathfinding on a grid whose edges are connected. Fixed cases give start, goal
 * and walls as text, which Cells turns into positions, and a random test compares AStar.Search
 * with PlainSearch on 2000 small grids. Both must agree on the exact cells, not only on the
 * length, so the order in which equal candidates are taken matters.
 */
using Nubbix.Game.MiniGames.Snake;

namespace Nubbix.Tests.MiniGames;

/// <summary>Tests which path the snake's pathfinding chooses, also among equally short ones.</summary>
public sealed class SnakeRouteTests
{
    [Theory]
    [InlineData("over the edge", "0,5", "9,5", "", "9,5")]
    [InlineData("not over the edge, because the heuristic ignores wrap-around", "1,5", "8,5", "", "2,5 3,5 4,5 5,5 6,5 7,5 8,5")]
    [InlineData("round the body on the left", "4,4", "4,2", "4,3", "3,4 3,3 3,2 4,2")]
    [InlineData("nowhere", "4,4", "4,4", "4,3", "")]
    [InlineData("not into the body", "4,4", "4,3", "4,3", null)]
    [InlineData("not out of a ring", "4,4", "0,0", "3,4 5,4 4,3 4,5", null)]
    public void The_search_finds_the_expected_path(string where, string start, string goal, string walls, string? way)
    {
        // A path leaves out the start and includes the goal. Start equal to goal therefore gives
        // an empty path, while null means that the goal can't be reached.
        var graph = new GridGraph(new(10, 12));
        graph.Walls.UnionWith(Cells(walls));
        var found = AStar.Search(graph, Cells(start).Single(), Cells(goal).Single());
        Assert.True(way is null ? found is null : found!.SequenceEqual(Cells(way)), $"{where}: {(found is null ? "no path" : string.Join(' ', found))}");
    }

    /// <summary>Compares with a naive A* that scans its whole open list in each step.</summary>
    [Fact]
    public void Every_path_equals_that_of_a_naive_search()
    {
        var random = new Random(11);
        for (var round = 0; round < 2000; round++)
        {
            var size = new GridPosition(random.Next(3, 9), random.Next(5, 16));
            GridPosition Any() => new(random.Next(size.X), random.Next(size.Y));
            var graph = new GridGraph(size);
            var (start, goal) = (Any(), Any());
            // The goal may be walled in or be a wall itself; then both searches have to return
            // null.
            graph.Walls.UnionWith(Enumerable.Range(0, random.Next(size.X * size.Y / 2)).Select(_ => Any()).Where(wall => wall != start));
            Assert.Equal(PlainSearch(graph, start, goal), AStar.Search(graph, start, goal));
        }
    }

    private static List<GridPosition>? PlainSearch(GridGraph graph, GridPosition start, GridPosition goal)
    {
        List<(GridPosition Cell, List<GridPosition> Way, int Length)> open = [(start, [], 0)];
        var costs = new Dictionary<GridPosition, int> { [start] = 0 };
        var ways = new Dictionary<GridPosition, List<GridPosition>> { [start] = [] };
        while (open.Count > 0)
        {
            // MinBy returns the first of equal entries, so ties go to the one added earliest.
            var best = open.MinBy(entry => entry.Length);
            open.Remove(best);
            if (best.Cell == goal)
                return ways[goal];
            foreach (var next in graph.Neighbours(best.Cell))
            {
                var cost = costs[best.Cell] + 1;
                // An equally long way found later is dropped, which keeps the first.
                if (costs.TryGetValue(next, out var known) && known <= cost)
                    continue;
                costs[next] = cost;
                ways[next] = [.. ways[best.Cell], next];
                // The distance ignores the connected edges. From 1,5 to 8,5 on width 10 the
                // straight way keeps an estimate of 7, but stepping to 0,5 gives 1 + 8 = 9, so the
                // 3 steps over the edge aren't found.
                open.Add((next, ways[next], cost + Math.Abs(next.X - goal.X) + Math.Abs(next.Y - goal.Y)));
            }
        }
        return null;
    }

    private static IEnumerable<GridPosition> Cells(string text) =>
        text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(cell => cell.Split(',')).Select(cell => new GridPosition(int.Parse(cell[0]), int.Parse(cell[1])));
}
