namespace Nubbix.UI;

/// <summary>A rotating disc of golden light rays, to put behind a picture.</summary>
public static class Shines
{
    private static readonly Shader Light = new("shines", """
        void paint(inout vec4 color)
        {
            const float halfTurnIn6Seconds = 3.14159 / 6.0;
            vec2 way = 2.0 * uv - 1.0;
            float ray = smoothstep(-0.3, 0.3, sin((atan(way.x, way.y) + seconds * halfTurnIn6Seconds) * 10.0));
            color *= ray * (1.0 - smoothstep(0.55, 1.0, length(way)));
        }
        """);

    public static RectNode Template(float size) =>
        new RectNode("Shines", new Image { Material = new Material(Light), Color = Color.Hex("FFCF6B").WithAlpha(0.7f) }).Sized(size, size);
}
