/*
 * Lines children up in two passes: Measure totals their sizes, RoomFor turns the total into the
 * content's lower left corner, and Arrange then walks the children with a moving corner. Both
 * passes must skip the same children, or positions would no longer match the measured content.
 */
using System.Numerics;

namespace Engine;

/// <summary>Arranges children from left to right.</summary>
public sealed class RowLayout : LineLayout
{
    public override void Arrange()
    {
        var content = Measure(Vector2.UnitX);
        var corner = RoomFor(content);
        foreach (var node in Node.ChildSpan)
        {
            if (node is not RectNode { IsActive: true } child)
                continue;
            Place(child, corner + new Vector2(0, (content.Y - child.Size.Y) * Align.Part().Y));
            corner.X += child.Size.X + Spacing;
        }
    }
}

/// <summary>Arranges children from top to bottom.</summary>
public sealed class ColumnLayout : LineLayout
{
    public override void Arrange()
    {
        var content = Measure(Vector2.UnitY);
        // As y points up, the column starts at the content's top edge.
        var corner = RoomFor(content) + new Vector2(0, content.Y);
        foreach (var node in Node.ChildSpan)
        {
            if (node is not RectNode { IsActive: true } child)
                continue;
            // Moves down first, because Place takes the child's lower left corner.
            corner.Y -= child.Size.Y;
            Place(child, corner + new Vector2((content.X - child.Size.X) * Align.Part().X, 0));
            corner.Y -= Spacing;
        }
    }
}

public abstract class LineLayout : Layout
{
    /// <summary>Returns the content size: the sum of the children and the spacing along the axis, and the largest child across it.</summary>
    protected Vector2 Measure(Vector2 along)
    {
        var (sum, most, count) = (Vector2.Zero, Vector2.Zero, 0);
        foreach (var node in Node.ChildSpan)
        {
            if (node is not RectNode { IsActive: true } child)
                continue;
            sum += child.Size;
            most = Vector2.Max(most, child.Size);
            count++;
        }
        sum += new Vector2(Spacing * Math.Max(0, count - 1));
        // Children of 100x40 and 60x50 with Spacing 10 along x: sum is (170, 100), most is (100,
        // 50), so the result is (170, 50).
        return sum * along + most * (Vector2.One - along);
    }
}
