using System.Numerics;

namespace Engine;

/// <summary>Shows a part of any texture. Regions beyond the texture's edges repeat it.</summary>
public class RawImage : Graphic
{
    public Texture? Texture { get; set; }

    /// <summary>Left, top, width and height, in parts of the texture.</summary>
    public Vector4 Region { get; set; } = new(0, 0, 1, 1);

    protected internal override void Draw(Brush brush)
    {
        var min = Node.Corner;
        brush.Rectangle(min, min + Node.Size, Texture, new Vector2(Region.X, Region.Y), new Vector2(Region.X + Region.Z, Region.Y + Region.W), Color, Material);
    }
}
