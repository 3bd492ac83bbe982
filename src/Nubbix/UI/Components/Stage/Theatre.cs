using System.Numerics;

namespace Nubbix.UI;

/// <summary>A shader-drawn theatre curtain and stage: the background of the film and advert screens.</summary>
public static class Theatre
{
    private static readonly Shader Cloth = new("theatre", """
        uniform vec4 _Shape;
        uniform float Open, Radius, From;

        vec3 cloth(float at, float light)
        {
            float fold = 0.5 + 0.5 * cos(at * 6.2832);
            vec3 red = mix(vec3(0.85, 0.33, 0.40), vec3(1.0, 0.50, 0.47), smoothstep(0.0, 0.85, fold));
            red += vec3(0.07, 0.09, 0.08) * smoothstep(0.7, 1.0, fold);
            return red * light;
        }

        void paint(inout vec4 color)
        {
            vec2 p = uv * _Shape.xy;
            float width = _Shape.x / 2.0, side = abs(p.x - width);

            // behind the curtain: a violet wall with a spotlight, and floorboards below
            float boards = _Shape.z;
            vec2 way = (p - vec2(width, boards - 330.0)) / vec2(1.0, 1.15);
            vec3 back = mix(vec3(0.80, 0.70, 1.0), vec3(0.47, 0.33, 0.86), smoothstep(60.0, 430.0, length(way)));
            if (p.y > boards)
            {
                vec2 spot = (p - vec2(width, boards + 90.0)) / vec2(300.0, 86.0);
                back = mix(vec3(1.0, 0.93, 0.78), vec3(0.93, 0.66, 0.45), smoothstep(0.82, 1.0, length(spot)));
                back *= 1.0 - 0.10 * step(0.96, fract((p.x - width) / (90.0 + 0.12 * (p.y - boards)) + 0.5));
            }
            back *= 1.0 - 0.22 * smoothstep(26.0, 0.0, abs(p.y - boards)) * step(p.y, boards);

            // the curtain halves are tied back at the sides
            float down = p.y / _Shape.w;
            float tied = mix(0.30 * width, 0.86 * width, smoothstep(0.0, 1.0, down)) + 0.05 * width * smoothstep(1.0, 1.25, down);
            float edge = Open * tied;
            vec3 result = back;
            float shade = smoothstep(edge - 30.0, edge, side);
            result *= 1.0 - 0.25 * shade * step(0.001, Open);
            if (side > edge)
            {
                float folds = Open > 0.0 ? 3.5 * (side - edge) / (width - edge) : side / 90.0 + 0.03 * sin(p.y / 170.0);
                result = cloth(folds, 1.0 - 0.18 * smoothstep(0.0, 1.0, p.y / _Shape.y));
            }

            // the valance at the top, scalloped with a golden hem
            float hang = 70.0 + 34.0 * sqrt(abs(sin((p.x - width) / 120.0 * 3.14159 + 1.5708)));
            result *= 1.0 - 0.28 * (1.0 - smoothstep(hang + 12.0, hang + 44.0, p.y));
            if (p.y < hang + 14.0)
                result = p.y < hang ? cloth((p.x - width) / 40.0 + 0.5, 1.0) : vec3(1.0, 0.80, 0.36);
            color = vec4(min(result, vec3(1.0)), 1.0) * color.a;

            // with From set, draw only the valance and the part right of the seam, as an overlay that half hides a character
            float seam = From + 5.0 * sin(p.y / 46.0);
            if (From > 0.0 && p.y > hang + 14.0)
            {
                color.rgb *= 1.0 - 0.3 * smoothstep(seam + 26.0, seam, p.x);
                color *= smoothstep(seam - 1.0, seam + 1.0, p.x);
            }
            vec2 corner = abs(p - _Shape.xy / 2.0) - _Shape.xy / 2.0 + Radius;
            color *= Radius > 0.0 ? clamp(0.5 - length(max(corner, 0.0)) + Radius, 0.0, 1.0) : 1.0;
        }
        """);

    /// <summary>
    /// Creates the curtain image. boards and tie are the distances of the floor's edge and of the curtain's tiebacks from the top, in UI units. If from is set,
    /// the image is transparent to the left of that x (in UI units), except for the valance.
    /// </summary>
    public static Image Picture(Vector2 size, bool isOpen, float boards = 2000, float tie = 700, float radius = 0, float from = 0)
    {
        var material = new Material(Cloth);
        material.Set("_Shape", new Vector4(size, boards, tie));
        material.Set("Open", isOpen ? 1f : 0);
        material.Set("Radius", radius);
        material.Set("From", from);
        return new Image { Material = material, IsTouchable = true };
    }
}
