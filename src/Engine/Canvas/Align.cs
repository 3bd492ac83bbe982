using System.Numerics;

namespace Engine;

/// Where something sits in the room it has.
public enum Align { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

public static class Aligns
{
    /// The part of the spare room to the left and below.
    public static Vector2 Part(this Align align) => new((int)align % 3 / 2f, 1 - (int)align / 3 / 2f);
}
