using System.Numerics;

namespace Engine;

/// <summary>Alignment of content within its rectangle.</summary>
public enum Align { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

public static class Aligns
{
    /// <summary>The fraction of the free space (0 to 1) that lies left of and below the content.</summary>
    public static Vector2 Part(this Align align) => new((int)align % 3 / 2f, 1 - (int)align / 3 / 2f);
}
