namespace Nubbix.Game.Vivarok.Customization;

/// <summary>
/// An iris pattern as a GLSL snippet, shared by the game and the workshop's baked pictures. The snippet sets "color" and may set "glow". Its inputs are "at"
/// (position on the iris: x to the screen's right, y up, 1 at the rim), "far" (distance from the centre), "turn" (radians clockwise from the top) and "seconds"
/// (elapsed time).
/// </summary>
public sealed record EyePaint(string Name, string Iris)
{
    /// <summary>The default eyes.</summary>
    public static readonly EyePaint Plum = new("plum", "");

    public static readonly EyePaint Honey = new("honey", """
        color = mix(vec3(1.0, 0.72, 0.2), vec3(0.72, 0.34, 0.08), smoothstep(-0.5, 0.9, at.y));
        color = mix(color, vec3(0.45, 0.18, 0.06), smoothstep(0.82, 0.95, far));
        color = mix(color, vec3(0.14, 0.08, 0.2), 1.0 - smoothstep(0.5, 0.54, far));
        """);

    public static readonly EyePaint Daisy = new("daisy", """
        float petal = abs(mod(turn + 0.3927, 0.7854) - 0.3927) / 0.3927;
        color = mix(vec3(0.3, 0.72, 0.3), vec3(0.12, 0.42, 0.24), smoothstep(0.6, 1.0, far));
        color = mix(color, vec3(1.0, 0.99, 0.95), 1.0 - smoothstep(-0.03, 0.03, far - 0.86 + 0.3 * petal * petal * petal));
        color = mix(color, vec3(1.0, 0.75, 0.2), 1.0 - smoothstep(0.42, 0.46, far));
        color = mix(color, vec3(0.2, 0.12, 0.24), 1.0 - smoothstep(0.28, 0.32, far));
        """);

    public static readonly EyePaint Star = new("star", """
        float ray = abs(mod(turn + 0.6283, 1.2566) - 0.6283) / 0.6283;
        color = mix(vec3(0.48, 0.31, 0.88), vec3(0.17, 0.11, 0.31), smoothstep(0.5, 1.0, far));
        color = mix(color, vec3(1.0, 0.83, 0.29), 1.0 - smoothstep(-0.03, 0.03, far - mix(0.74, 0.36, ray)));
        """);

    public static readonly EyePaint Moon = new("moon", """
        color = mix(vec3(0.2, 0.24, 0.6), vec3(0.08, 0.08, 0.26), smoothstep(-0.6, 0.7, at.y));
        float moon = (1.0 - smoothstep(0.6, 0.64, far)) * smoothstep(0.5, 0.54, length(at - vec2(0.26, 0.14)));
        color = mix(color, vec3(1.0, 0.86, 0.4), moon);
        glow = 0.5 * moon;
        """);

    public static readonly EyePaint Doughnut = new("doughnut", """
        float icing = 1.0 - smoothstep(-0.03, 0.03, far - 0.84 - 0.05 * sin(turn * 7.0));
        color = mix(vec3(0.86, 0.56, 0.26), vec3(1.0, 0.5, 0.72), icing);

        // ten sprinkles in a ring, with varying angle and colour
        float part = floor(turn / 0.6283);
        float lean = part * 2.0;
        vec2 way = vec2((fract(turn / 0.6283) - 0.5) * 0.6283 * far, far - 0.6 - 0.1 * sin(part * 2.4));
        way = vec2(cos(lean) * way.x + sin(lean) * way.y, cos(lean) * way.y - sin(lean) * way.x);
        vec3 sugar = mod(part, 3.0) < 0.5 ? vec3(1.0, 0.9, 0.4) : mod(part, 3.0) < 1.5 ? vec3(0.55, 0.9, 1.0) : vec3(1.0);
        color = mix(color, sugar, 1.0 - smoothstep(0.03, 0.06, length(vec2(max(abs(way.x) - 0.07, 0.0), way.y))));
        color = mix(color, vec3(0.25, 0.1, 0.2), 1.0 - smoothstep(0.34, 0.38, far));
        """);

    /// <summary>A porthole with animated waves.</summary>
    public static readonly EyePaint Porthole = new("porthole", """
        float wave = 0.08 + 0.07 * sin(at.x * 7.0 + seconds * 2.0);
        float sea = 1.0 - smoothstep(-0.03, 0.03, at.y - wave);
        vec3 water = mix(vec3(0.06, 0.14, 0.4), vec3(0.1, 0.42, 0.75), smoothstep(-0.6, 0.1, at.y));
        color = mix(vec3(0.62, 0.9, 1.0), water, sea);
        color = mix(color, vec3(1.0), sea * (1.0 - smoothstep(0.05, 0.09, wave - at.y)));

        vec3 brass = mix(vec3(0.8, 0.5, 0.14), vec3(1.0, 0.78, 0.3), smoothstep(-0.8, 0.5, at.y));
        color = mix(color, brass, smoothstep(0.72, 0.76, far));
        float rivet = length(vec2(mod(turn, 1.0472) - 0.5236, (far - 0.87) / 0.87));
        color = mix(color, vec3(0.55, 0.3, 0.1), 1.0 - smoothstep(0.06, 0.09, rivet));
        """);

    /// <summary>A slowly rotating spiral galaxy.</summary>
    public static readonly EyePaint Galaxy = new("galaxy", """
        float arm = 0.5 + 0.5 * cos(2.0 * (turn + seconds * 0.5) - 7.5 * sqrt(far));
        color = mix(vec3(0.1, 0.06, 0.3), mix(vec3(0.36, 0.4, 1.0), vec3(1.0, 0.5, 0.85), 1.0 - far), arm * (1.0 - smoothstep(0.6, 1.0, far)));
        color = mix(color, vec3(1.0, 0.95, 0.75), 1.0 - smoothstep(0.08, 0.3, far));
        glow = 0.5;
        """);

    /// <summary>GLSL source of paint(). The mask is the model's vertex colour, which is white only on the highlights; those are never painted over.</summary>
    public string Code => $$"""
        void paint(vec2 at, vec4 mask, float seconds, inout vec3 color, inout float gloss, inout float glow)
        {
            float far = length(at);
            float turn = atan(at.x, at.y);
            color = mask.rgb;
            {{Iris}}
            float spark = step(0.9, mask.r);
            color = mix(color, mask.rgb, spark);
            glow *= 1.0 - spark;
        }
        """;
}
