namespace Nubbix.Game.MiniGames.Snake;

/// <summary>
/// A* search on the wrapping grid. The heuristic ignores the wrap-around on purpose, so it prefers the path that the player sees on the field, even if one across
/// an edge would be shorter.
/// </summary>
public static class AStar
{
    /// <summary>Returns the path from the first cell after the start to the goal, or null if the goal is unreachable.</summary>
    public static IReadOnlyList<GridPosition>? Search(GridGraph graph, GridPosition start, GridPosition goal)
    {
        var reached = new Dictionary<GridPosition, (GridPosition From, int Cost)> { [start] = (start, 0) };
        // ties are broken by insertion order
        var open = new PriorityQueue<GridPosition, (int Length, int Number)>();
        var number = 0;
        open.Enqueue(start, default);
        while (open.TryDequeue(out var current, out _))
        {
            if (current == goal)
                return Path(reached, start, goal);
            var cost = reached[current].Cost + 1;
            foreach (var next in graph.Neighbours(current))
            {
                if (reached.TryGetValue(next, out var known) && known.Cost <= cost)
                    continue;
                reached[next] = (current, cost);
                open.Enqueue(next, (cost + Heuristic(next, goal), ++number));
            }
        }
        return null;
    }

    private static int Heuristic(GridPosition from, GridPosition to) => Math.Abs(from.X - to.X) + Math.Abs(from.Y - to.Y);

    private static List<GridPosition> Path(Dictionary<GridPosition, (GridPosition From, int Cost)> reached, GridPosition start, GridPosition goal)
    {
        var path = new List<GridPosition>();
        for (var position = goal; position != start; position = reached[position].From)
            path.Add(position);
        path.Reverse();
        return path;
    }
}
