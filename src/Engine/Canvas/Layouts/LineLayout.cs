using System.Numerics;

namespace Engine;

/// <summary>Children side by side, from left to right.</summary>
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

/// <summary>Children one below the other.</summary>
public sealed class ColumnLayout : LineLayout
{
    public override void Arrange()
    {
        var content = Measure(Vector2.UnitY);
        var corner = RoomFor(content) + new Vector2(0, content.Y);
        foreach (var node in Node.ChildSpan)
        {
            if (node is not RectNode { IsActive: true } child)
                continue;
            corner.Y -= child.Size.Y;
            Place(child, corner + new Vector2((content.X - child.Size.X) * Align.Part().X, 0));
            corner.Y -= Spacing;
        }
    }
}

public abstract class LineLayout : Layout
{
    /// <summary>Sizes add up along the line; across it the largest counts.</summary>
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
        return sum * along + most * (Vector2.One - along);
    }
}
