using System.Numerics;

namespace Nubbix.UI;

/// <summary>A UI icon from pictures/icons, tinted with a colour.</summary>
public static class Icon
{
    public static RectNode Template(string name, Color color, float size) =>
        new("Icon", new Image { Picture = $"pictures/icons/{name}", Color = color, KeepsAspect = true }) { SizeDelta = new Vector2(size) };
}
