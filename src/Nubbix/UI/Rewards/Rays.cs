namespace Nubbix.UI.Rewards;

/// <summary>The background of the reward screens: light rays that rotate slowly around a bright spot.</summary>
public static class Rays
{
    private static readonly Shader Light = new("rays", """
        uniform float Spot, Circle, Mist;

        void paint(inout vec4 color)
        {
            vec2 way = (uv - vec2(0.5, Spot)) * vec2(720.0, 1280.0) / 57.0;
            float far = length(way * vec2(1.0, 0.8));
            float angle = atan(way.x, way.y);
            float ray = smoothstep(-0.25, 0.25, sin((angle + seconds * 0.05) * 14.0));
            vec3 light = mix(vec3(1.0, 0.97, 0.86), vec3(1.0, 0.72, 0.69), smoothstep(0.5, 6.5, far));
            light = mix(light, vec3(0.61, 0.49, 0.95), smoothstep(5.0, 13.5, far));
            light += (0.1 - 0.15 * Mist) * ray * (1.0 - smoothstep(3.0, 15.0, far)) * smoothstep(0.8, 3.0, far);

            light = mix(light, vec3(1.0, 0.95, 0.87), Mist);

            // the ring around the gift
            float ring = 1.0 - smoothstep(0.05, 0.1, abs(length(way) - 3.2));
            ring += (1.0 - smoothstep(0.03, 0.07, abs(length(way) - 3.6))) * smoothstep(-0.1, 0.1, sin((angle - seconds * 0.2) * 24.0));
            light = mix(light, vec3(1.0, 0.82, 0.45), clamp(ring, 0.0, 1.0) * Circle);
            color = vec4(min(light, vec3(1.0)), 1.0) * color.a;
        }
        """);

    /// <summary>Creates the rays. spot is the bright spot's height above the screen's centre in UI units, hasCircle adds a ring around it, and mist (0 to 1) makes all paler.</summary>
    public static RectNode Template(float spot, bool hasCircle, float mist = 0)
    {
        var material = new Material(Light);
        material.Set("Circle", hasCircle ? 0.8f : 0);
        material.Set("Mist", mist);
        var rays = new RectNode("Rays", new Image { Material = material, IsTouchable = true }).Stretch();
        MoveSpot(rays, spot);
        return rays;
    }

    /// <summary>Moves the bright spot and its circle to this height above the screen's centre, in UI units.</summary>
    public static void MoveSpot(RectNode rays, float height) => rays.Get<Image>()!.Material!.Set("Spot", 0.5f - height / Camera.Screen.Y);
}
