using System.Numerics;

namespace Engine;

/// <summary>
/// A UI image. The nine-slice border (left, bottom, right, top, in UI units) keeps its size when the sprite is stretched. The margin, in the same order, is drawn
/// outside the element's rectangle, for shadows.
/// </summary>
public sealed record Sprite(Texture Texture, Vector4 Border = default, float TexelsPerUnit = 2, Vector4 Margin = default)
{
    public Vector2 Size => new Vector2(Texture.Width, Texture.Height) / TexelsPerUnit - new Vector2(Margin.X + Margin.Z, Margin.Y + Margin.W);
}
