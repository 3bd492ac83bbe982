using System.Numerics;

namespace Engine;

/// <summary>Where something sits in the room it has.</summary>
public enum Align { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

public static class Aligns
{
    /// <summary>The part of the spare room to the left and below.</summary>
    public static Vector2 Part(this Align align) => new((int)align % 3 / 2f, 1 - (int)align / 3 / 2f);
}
