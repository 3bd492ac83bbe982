using System.Numerics;

namespace Nubbix.UI;

/// <summary>An untinted picture from pictures/things.</summary>
public static class Thing
{
    public static RectNode Template(string name, float size) =>
        new(name, new Image { Picture = $"pictures/things/{name}", KeepsAspect = true }) { SizeDelta = new Vector2(size) };
}
