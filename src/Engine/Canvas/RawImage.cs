using System.Numerics;

namespace Engine;

/// <summary>Shows a region of a texture. The texture repeats where the region extends beyond its edges.</summary>
public class RawImage : Graphic
{
    public Texture? Texture { get; set; }

    /// <summary>The region in texture coordinates (0 to 1): left, top, width and height.</summary>
    public Vector4 Region { get; set; } = new(0, 0, 1, 1);

    protected internal override void Draw(Brush brush)
    {
        var min = Node.Corner;
        brush.Rectangle(min, min + Node.Size, Texture, new Vector2(Region.X, Region.Y), new Vector2(Region.X + Region.Z, Region.Y + Region.W), Color, Material);
    }
}
