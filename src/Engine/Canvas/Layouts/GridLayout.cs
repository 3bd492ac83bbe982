/*
 * Counts the active RectNode children to size the grid, lets RoomFor position that block, then
 * sizes and places each child by its index.
 */
using System.Numerics;

namespace Engine;

/// <summary>Arranges children in equally sized cells, row by row from the top left.</summary>
public sealed class GridLayout : Layout
{
    public int Columns { get; set; } = 3;
    public Vector2 CellSize { get; set; } = new(100);

    public override void Arrange()
    {
        var count = 0;
        foreach (var node in Node.ChildSpan)
            count += node is RectNode { IsActive: true } ? 1 : 0;

        // Rounds up: 7 children in 3 columns give (7 + 2) / 3 = 3 rows.
        var rows = (count + Columns - 1) / Columns;
        var columns = Math.Min(count, Columns);
        var step = CellSize + new Vector2(Spacing);
        var content = Vector2.Max(Vector2.Zero, step * new Vector2(columns, rows) - new Vector2(Spacing));
        // The lower left corner of the first cell. As y points up, index 4 in 3 columns lands at
        // step * (1, -1) from here.
        var top = RoomFor(content) + new Vector2(0, content.Y - CellSize.Y);
        var index = 0;
        foreach (var node in Node.ChildSpan)
        {
            if (node is not RectNode { IsActive: true } child)
                continue;
            if (child.Size != CellSize)
                child.Size = CellSize;
            Place(child, top + step * new Vector2(index % Columns, -(index / Columns)));
            index++;
        }
    }
}
