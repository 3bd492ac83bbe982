namespace Nubbix.UI;

/// <summary>A full-screen background of light rays around a centre point.</summary>
public static class Sunburst
{
    private static readonly Shader Light = new("sunburst", """
        uniform vec4 Spot, Near, Middle, Far;

        void paint(inout vec4 color)
        {
            vec2 way = (uv - vec2(0.5, Spot.x)) * vec2(720.0, 1280.0) / 640.0;
            float far = length(way);
            float ray = smoothstep(-0.3, 0.3, sin((atan(way.x, way.y) + seconds * 0.03) * 13.0));
            vec3 light = mix(Near.rgb, Middle.rgb, smoothstep(0.1, 0.75, far));
            light = mix(light, Far.rgb, smoothstep(0.65, 1.7, far));
            light += Spot.y * ray * smoothstep(0.12, 0.4, far) * (1.0 - smoothstep(0.5, 1.6, far));
            color = vec4(min(light, vec3(1.0)), 1.0) * color.a;
        }
        """);

    /// <summary>Creates the background. spot is the centre's distance from the top in UI units; near, middle and far are hex colours; rays (0 to 1) is the rays' brightness.</summary>
    public static RectNode Template(float spot, string near, string middle, string far, float rays = 0.07f)
    {
        var material = new Material(Light);
        material.Set("Spot", new System.Numerics.Vector4(spot / Camera.Screen.Y, rays, 0, 0));
        material.Set("Near", Color.Hex(near));
        material.Set("Middle", Color.Hex(middle));
        material.Set("Far", Color.Hex(far));
        return new RectNode("Ground", new Image { Material = material, IsTouchable = true }).Stretch();
    }
}
