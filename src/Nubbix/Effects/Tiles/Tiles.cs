using System.Numerics;

namespace Nubbix.Effects.Tiles;

/// <summary>A procedural glazed tile material for flat walls and floors. The joints stay sharp at any scale and need no geometry.</summary>
public static class Tiles
{
    private static readonly Shader Shader = new("tiles", """
        uniform vec2 Size;
        uniform float IsFloor;
        uniform vec3 Glaze, Other, Joint;

        void surface(inout Surface s)
        {
            vec2 at = (IsFloor > 0.5 ? restPosition.xz : restPosition.xy) / Size;
            vec2 tile = floor(at);
            vec2 way = (fract(at) - 0.5) * Size;
            vec2 beside = abs(way) - 0.5 * Size + 0.3;
            float far = length(max(beside, 0.0)) + min(max(beside.x, beside.y), 0.0) - 0.24;
            float blur = fwidth(far) + 0.01;
            float inside = 1.0 - smoothstep(-blur, blur, far);
            float edge = smoothstep(-0.2, 0.0, far) * inside;
            vec2 lean = normalize(max(beside + 0.05, 0.0001)) * sign(way) * edge * 0.55;
            float shade = fract(sin(dot(tile, vec2(12.9, 78.2))) * 43758.5);
            vec3 glaze = mix(Glaze, Other, mod(tile.x + tile.y, 2.0));
            s.color.rgb = mix(Joint, glaze * (0.975 + 0.035 * shade), inside);
            s.normal += IsFloor > 0.5 ? vec3(lean.x, 0.0, lean.y) : vec3(lean, 0.0);
            s.gloss *= inside;
        }
        """);

    public static Material Wall(Vector2 size, Color glaze, Color other, Color joint) => Lay(size, glaze, other, joint, isFloor: false);
    public static Material Floor(Vector2 size, Color glaze, Color other, Color joint) => Lay(size, glaze, other, joint, isFloor: true);

    private static Material Lay(Vector2 size, Color glaze, Color other, Color joint, bool isFloor)
    {
        var material = new Material(Shader) { Gloss = 0.55f };
        material.Set("Size", new Vector4(size, 0, 0));
        material.Set("IsFloor", isFloor ? 1 : 0);
        material.Set("Glaze", glaze);
        material.Set("Other", other);
        material.Set("Joint", joint);
        return material;
    }
}
