using System.Numerics;

namespace Engine;

/// <summary>
/// A picture for the interface. What lies in the border (left, bottom, right, top, in units) keeps its size when the rest is stretched.
/// The margin, measured likewise, reaches beyond the element: shadows lie there.
/// </summary>
public sealed record Sprite(Texture Texture, Vector4 Border = default, float TexelsPerUnit = 2, Vector4 Margin = default)
{
    public Vector2 Size => new Vector2(Texture.Width, Texture.Height) / TexelsPerUnit - new Vector2(Margin.X + Margin.Z, Margin.Y + Margin.W);
}
